import type { Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { secondsToFrame, snapToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import {
  getMotionPoseKeyframes,
  motionPoseAt,
  posesPerClip,
} from '@/frontend/lib/films/cut-document/title-pose'

/** What the path of a title is at the playhead, and what can be done with it there. */
export function titleMoment(clip: TimelineClip, currentTime: number, { fps }: Pick<Timeline, 'fps'>) {
  const playhead = snapToFrame(currentTime, fps)
  /** In the title's own time, as its keys are. */
  const time = snapToFrame(clip.in + playhead - clip.start, fps)
  const keys = getMotionPoseKeyframes(clip)
  const frame = secondsToFrame(time, fps)
  const isInside = clip.start <= playhead && playhead < clip.start + clip.duration
  // Before its start, a title's own time would be that of its first frame.
  const here = isInside ? keys.find((key) => secondsToFrame(key.time, fps) === frame) : undefined
  const isFull = keys.length >= posesPerClip
  return {
    playhead,
    time,
    keys,
    here,
    isInside,
    isFull,
    canKey: isInside && (here !== undefined || !isFull),
    pose: motionPoseAt(clip, time),
  }
}

export type TitleMoment = ReturnType<typeof titleMoment>
