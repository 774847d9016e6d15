import type { Timeline, TimelineClip, TimelineMedia, TimelineTrack } from '../cut-document/cut-types'
import { clipEnd } from '../cut-document/edit-result'
import { frameRoom, playedFrames, playedLength } from '../cut-document/film-content'
import { startsBeforeEnd } from '../cut-document/frame-edges'
import { normalizeFps, secondsToFrame } from '../cut-document/frame-times'
import type { CutEditorState, CutProject } from './cut-editor-state'

export interface ShownPicture {
  track: TimelineTrack
  clip: TimelineClip
  media: TimelineMedia
}

/**
 * What the film shows at a time: the first video track that has something covers the others. Clips may begin and end
 * between two frames, as those that follow one another do; a frame shows what lies at its middle.
 */
export function shownPictureAt(project: CutProject | undefined, time: number): ShownPicture | undefined {
  if (!project) return undefined
  const { fps, tracks } = project.timeline
  const middle = (secondsToFrame(time, fps) + 0.5) / normalizeFps(fps)
  for (const track of tracks) {
    if (track.kind !== 'video' || track.hidden) continue
    const clip = track.clips.find((clip) => !clip.hidden && clip.start < middle && middle <= clipEnd(clip))
    const media = clip && project.media.find(({ id }) => id === clip.mediaId)
    if (media) return { track, clip, media }
  }
  return undefined
}

/** The picture that follows the shown one at its end, or that comes next after a gap. */
export function nextPictureAfter(project: CutProject, time: number): ShownPicture | undefined {
  const shown = shownPictureAt(project, time)
  const from = shown ? clipEnd(shown.clip) : time
  const starts = project.timeline.tracks
    .filter(({ kind, hidden }) => kind === 'video' && !hidden)
    .flatMap(
      ({ clips }) => clips.find((clip) => !clip.hidden && !startsBeforeEnd(clip.start, from))?.start ?? [],
    )
  return starts.length > 0 ? shownPictureAt(project, Math.min(...starts)) : undefined
}

/**
 * The moment of its source that a clip shows, chosen as the film does: a source may have other frames than the Cut. A
 * clip that outlasts its source holds the last picture.
 */
export function sourceTimeAt(clip: TimelineClip, time: number, { fps }: Pick<Timeline, 'fps'>): number {
  const rate = normalizeFps(fps)
  const frame = Math.min(secondsToFrame(time - clip.start, rate), playedFrames(clip, rate) - 1)
  return clip.in + frame / rate + frameRoom
}

/** Whether the clip has come to the end of its source, and only its last picture stands. */
export const isHeld = (clip: TimelineClip, time: number) => time - clip.start >= playedLength(clip)

/** A video that the film shows and that may be changed. */
export function croppableClip(project: CutProject | undefined, clipId: string | undefined) {
  if (clipId === undefined) return undefined
  const track = project?.timeline.tracks.find(({ clips }) => clips.some(({ id }) => id === clipId))
  const clip = track?.clips.find(({ id }) => id === clipId)
  const media = project?.media.find(({ id }) => id === clip?.mediaId)
  const isSeen = track?.kind === 'video' && !track.hidden && !clip?.hidden
  const isLocked = track?.locked || clip?.locked
  return isSeen && !isLocked && clip && media?.type === 'video' ? { track, clip, media } : undefined
}

/** The one clip that is selected, else what is shown at the playhead. */
export function clipToCrop({
  project,
  selectedClips,
  currentTime,
}: Pick<CutEditorState, 'project' | 'selectedClips' | 'currentTime'>): string | undefined {
  const selected = selectedClips.length === 1 ? croppableClip(project, selectedClips[0]) : undefined
  return (selected ?? croppableClip(project, shownPictureAt(project, currentTime)?.clip.id))?.clip.id
}
