import { playedTracks, visibleClips } from '../cut-document/film-content'
import { readCutEditor } from './cut-editor-store'
import { shownPictureAt } from './shown-picture'

/** Stops playing where there is something to see: in a gap, at the first picture of the film. */
export function pauseAtPicture(): void {
  const { project, currentTime, pause, setCurrentTime } = readCutEditor()
  pause()
  if (!project || shownPictureAt(project, currentTime)) return
  const pictures = playedTracks(project.timeline).filter(({ kind }) => kind === 'video')
  const starts = pictures.flatMap(visibleClips).map(({ start }) => start)
  if (starts.length > 0) setCurrentTime(Math.min(...starts))
}
