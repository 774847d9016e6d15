import { text } from '@/frontend/lib/language/text'
import { between } from '@/frontend/lib/space/vector'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import { type CameraPreset, normalizeCameraPreset } from './stage-camera'

/** A move of the camera through a set. */
export interface CameraPath {
  id: string
  name: string
  /** Seconds. */
  duration: number
  /** Where it comes by, in that order. From one to the next it always takes as long. */
  keyframes: readonly CameraPathKeyframe[]
}

export type CameraPathKeyframe = CameraPreset

export const mostKeyframes = 32
export const mostPaths = 20
export const pathLengths = { shortest: 1, longest: 120 }

export function readCameraPath(stored: unknown): CameraPath | undefined {
  if (!isRecord(stored)) return undefined
  return {
    // What other clients keep there goes back with it.
    ...stored,
    id: textIn(stored.id) || crypto.randomUUID(),
    name: textIn(stored.name) ?? '',
    duration: numberIn(stored.duration) ?? newCameraPath().duration,
    keyframes: readEach(stored.keyframes, normalizeCameraPreset),
  }
}

export const newCameraPath = (name = 'Camera path'): CameraPath => ({
  id: crypto.randomUUID(),
  name,
  duration: 5,
  keyframes: [],
})

/** Whether the path can be played, saved and filmed. */
export const isWholePath = ({ name, duration, keyframes }: CameraPath): boolean =>
  keyframes.length >= 2 &&
  name.trim() !== '' &&
  duration >= pathLengths.shortest &&
  duration <= pathLengths.longest

/** Where the camera stands after so many seconds. */
export function interpolateCameraPath(
  { duration, keyframes }: Pick<CameraPath, 'duration' | 'keyframes'>,
  seconds: number,
): CameraPathKeyframe {
  const ways = keyframes.length - 1
  const progress = Math.min(Math.max(seconds / duration, 0), 1) * ways
  const index = Math.min(ways - 1, Math.floor(progress))
  const [from, to] = keyframes.slice(Math.max(index, 0))
  if (!from || !to || !(duration > 0 && duration < Infinity)) {
    throw new Error(text('A camera path needs two views and a duration.'))
  }
  const share = progress - index
  return {
    ...from,
    position: between(from.position, to.position, share),
    target: between(from.target, to.target, share),
    fov: from.fov + (to.fov - from.fov) * share,
  }
}

export function addKeyframe(path: CameraPath, view: CameraPathKeyframe): CameraPath {
  const { keyframes } = path
  if (keyframes.length >= mostKeyframes) return path
  return { ...path, keyframes: [...keyframes, { ...view, name: `Keyframe ${keyframes.length + 1}` }] }
}

export const removeKeyframe = (path: CameraPath, index: number): CameraPath => ({
  ...path,
  keyframes: path.keyframes.toSpliced(index, 1),
})

/** Swaps a keyframe with the next one. */
export function swapWithNext(path: CameraPath, index: number): CameraPath {
  const [keyframe, next] = path.keyframes.slice(index)
  return keyframe && next ? { ...path, keyframes: path.keyframes.toSpliced(index, 2, next, keyframe) } : path
}

/** The saved paths with this one, which comes last. The same list when there is no room for another. */
export function withSavedPath(paths: readonly CameraPath[], path: CameraPath): readonly CameraPath[] {
  const others = withoutPath(paths, path.id)
  return others.length < mostPaths ? [...others, { ...path, name: path.name.trim() }] : paths
}

export const withoutPath = (paths: readonly CameraPath[], pathId: string): readonly CameraPath[] =>
  paths.filter(({ id }) => id !== pathId)

/** A path as a file, for other programs. */
export function exportedPath({ id, name, duration, keyframes }: CameraPath, splatUrl?: string) {
  const stops = keyframes.map(({ id, name, position, target, fov, aspectRatio }) => ({
    id,
    name,
    position,
    target,
    fov,
    aspectRatio,
  }))
  const path = { version: 1, source_url: splatUrl || undefined, id, name, duration, keyframes: stops }
  const fileName = name.replace(/[^a-z\d]+/gi, '-').toLowerCase() || 'camera-path'
  return { fileName: `${fileName}.json`, content: JSON.stringify(path, undefined, 2) }
}
