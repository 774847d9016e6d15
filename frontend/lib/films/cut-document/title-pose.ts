import type { ClipKeyframe, ClipTransform, MotionPoseKeyframe, TimelineClip, TitlePose } from './cut-types'
import { secondsToFrame } from './frame-times'
import { randomId } from './text-clips'

export const posesPerClip = 24

type PosedClip = Pick<TimelineClip, 'keyframes'> & { transform?: Partial<ClipTransform> }

function isMotionPose(key: ClipKeyframe): key is MotionPoseKeyframe {
  if (key.property !== 'motion.pose' || !Number.isFinite(key.time) || (key.time ?? 0) < 0) return false
  const value = key.value as TitlePose | null | undefined
  return Number.isFinite(value?.x) && Number.isFinite(value?.y) && Number.isFinite(value?.opacity)
}

/** The pose keys that count, in the order of their times. */
export function getMotionPoseKeyframes(clip: PosedClip): MotionPoseKeyframe[] {
  return clip.keyframes.filter(isMotionPose).sort((a, b) => a.time - b.time)
}

/** On a path, the keys decide where a title stands and how opaque it is, whatever its own place. */
export const isOnPath = (clip: PosedClip) => getMotionPoseKeyframes(clip).length > 0

/** Where a title stands, and how opaque it is, at a time of its own. */
export function motionPoseAt(clip: PosedClip, time: number): TitlePose {
  const keys = getMotionPoseKeyframes(clip)
  const [first] = keys
  const last = keys.at(-1)
  if (!first || !last) {
    const { transform } = clip
    return { x: transform?.x ?? 50, y: transform?.y ?? 50, opacity: transform?.opacity ?? 1 }
  }
  if (time < first.time) return first.value
  const next = keys.findIndex((key) => key.time > time)
  const from = keys[next - 1]
  const to = keys[next]
  if (!from || !to) return last.value
  const linear = (time - from.time) / (to.time - from.time)
  const progress = from.easing === 'easeInOut' ? linear * linear * (3 - 2 * linear) : linear
  const between = (a: number, b: number) => a + (b - a) * progress
  return {
    x: between(from.value.x, to.value.x),
    y: between(from.value.y, to.value.y),
    opacity: between(from.value.opacity, to.value.opacity),
  }
}

/** "clear" and "remove" take keys away, "ease" switches the easing, values set the key at this frame. */
export type TitlePoseEdit = 'clear' | 'remove' | 'ease' | Partial<TitlePose>

export interface TitlePosePatch {
  keyframes: readonly ClipKeyframe[]
  transform?: TitlePose
}

/** The patch that edits a title's pose at a time of its own; nothing when there is nothing to edit. */
export function applyTitlePoseEdit(
  clip: PosedClip,
  time: number,
  fps: number,
  edit: TitlePoseEdit,
): TitlePosePatch | undefined {
  const others = clip.keyframes.filter((key) => key.property !== 'motion.pose')
  if (edit === 'clear') return { keyframes: others, transform: motionPoseAt(clip, time) }

  const poses = getMotionPoseKeyframes(clip)
  const frame = secondsToFrame(time, fps)
  const here = poses.find((key) => secondsToFrame(key.time, fps) === frame)
  const rest = poses.filter((key) => key !== here)
  if (edit === 'remove') {
    if (!here) return undefined
    return { keyframes: [...others, ...rest], ...(rest.length === 0 && { transform: here.value }) }
  }
  if (!here && (edit === 'ease' || poses.length >= posesPerClip)) return undefined

  const easing = here?.easing ?? 'linear'
  const otherEasing = easing === 'easeInOut' ? 'linear' : 'easeInOut'
  const key: MotionPoseKeyframe = {
    ...here,
    id: here?.id ?? randomId(),
    property: 'motion.pose',
    time: here?.time ?? time,
    value: { ...motionPoseAt(clip, time), ...(edit !== 'ease' && edit) },
    easing: edit === 'ease' ? otherEasing : easing,
  }
  return { keyframes: [...others, ...rest, key] }
}
