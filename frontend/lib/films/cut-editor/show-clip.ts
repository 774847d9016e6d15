import { snapUpToFrame } from '../cut-document/frame-times'
import { readCutEditor } from './cut-editor-store'
import { locateClip } from './edit-timeline'
import { inspectClip } from './inspect-clip'

/** Leads to a clip that needs a look, with its settings. */
export function showClip(clipId: string, time: number): void {
  const { pause, selectClip, setCurrentTime } = readCutEditor()
  pause()
  selectClip(clipId)
  setCurrentTime(time)
  inspectClip()
}

/** A title has no words yet when it is new: they are written in the Inspector. Until then, no second one is added. */
export function addText(time: number, trackId?: string): void {
  const { project, selectedClips } = readCutEditor()
  const { clip } = locateClip(project?.timeline, selectedClips[0] ?? '') ?? {}
  const isWaiting = clip?.text?.content === '' && clip.start <= time && time < clip.start + clip.duration
  if (isWaiting || addTitle(time, '', trackId)) inspectClip()
}

/** Adds a title and shows it: on its first frame it only begins to fade in. Whether there was room. */
export function addTitle(...title: Parameters<ReturnType<typeof readCutEditor>['addTextClip']>): boolean {
  const before = readCutEditor().project
  readCutEditor().addTextClip(...title)
  const { project, selectedClips, isPlaying, setCurrentTime } = readCutEditor()
  if (!project || project === before) return false
  const { clip } = locateClip(project.timeline, selectedClips[0] ?? '') ?? {}
  const fadeIn = clip?.text?.animation?.fadeIn ?? 0
  if (clip && !isPlaying) setCurrentTime(snapUpToFrame(clip.start + fadeIn, project.timeline.fps))
  return true
}
