/*
 * Reads stored cameras, views and modes into values of a known shape. Anything that is no record
 * gives undefined, which leaves the caller to drop it or use usualStageCamera, while single bad
 * fields take defaults. Both readers share the usual position and target and the same limits for
 * fov.
 */
import { vectorIn } from '@/frontend/lib/space/stored-vector'
import type { Vector } from '@/frontend/lib/space/vector'
import { isRecord } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'

/** From where a stage is looked at, or a picture of it was taken. */
export interface StageCamera {
  position: Vector
  /** The point that it looks at. */
  target: Vector
  mode: StageMode | 'x' | 'y' | 'z' | 'free'
  /** Degrees from top to bottom. */
  fov?: number
}

/** Looking around in a set, or working on what stands in it. */
export type StageMode = 'navigate' | 'direct'

/** A view that was given a name. */
export interface CameraPreset {
  id: string
  name: string
  position: Vector
  target: Vector
  fov: number
  aspectRatio: ViewAspect
}

export type ViewAspect = keyof typeof viewAspects

export const viewAspects = { '16:9': 16 / 9, '9:16': 9 / 16, '1:1': 1, '4:3': 4 / 3 } as const

const usualPosition: Vector = [0, 1.6, 4]
const usualTarget: Vector = [0, 1, 0]
/**
 * Typed as unknown so that includes takes any stored value; satisfies still rejects an entry that
 * is no mode.
 */
const cameraModes: readonly unknown[] = [
  'x',
  'y',
  'z',
  'free',
  'navigate',
  'direct',
] satisfies StageCamera['mode'][]

export const usualStageCamera: StageCamera = { position: usualPosition, target: usualTarget, mode: 'direct' }

/**
 * Both ends are excluded, and NaN fails the comparisons too.
 */
const isFov = (value: unknown): value is number => typeof value === 'number' && value > 0 && value < 180

export const normalizeStageMode = (stored: unknown): StageMode =>
  stored === 'navigate' ? 'navigate' : 'direct'

/**
 * A bad fov is left out here rather than replaced; a saved view takes 50 instead.
 */
export function parseStageCamera(stored: unknown): StageCamera | undefined {
  if (!isRecord(stored)) return undefined
  const fov = numberIn(stored.fov)
  return {
    position: vectorIn(stored.position, usualPosition),
    target: vectorIn(stored.target, usualTarget),
    mode: cameraModes.includes(stored.mode) ? (stored.mode as StageCamera['mode']) : 'direct',
    ...(isFov(fov) && { fov }),
  }
}

/**
 * The index only fills in a missing id or name: at index 2 they become camera-3 and View 3.
 */
export function normalizeCameraPreset(stored: unknown, index: number): CameraPreset | undefined {
  if (!isRecord(stored)) return undefined
  const { fov, aspectRatio } = stored
  return {
    id: textIn(stored.id) || `camera-${index + 1}`,
    name: textIn(stored.name) || `View ${index + 1}`,
    position: vectorIn(stored.position, usualPosition),
    target: vectorIn(stored.target, usualTarget),
    fov: isFov(fov) ? fov : 50,
    aspectRatio: readViewAspect(aspectRatio),
  }
}

/**
 * Object.hasOwn keeps inherited names such as toString from passing as an aspect.
 */
export const readViewAspect = (stored: unknown): ViewAspect =>
  typeof stored === 'string' && Object.hasOwn(viewAspects, stored) ? (stored as ViewAspect) : '16:9'
