import { vectorIn } from '@/frontend/lib/space/stored-vector'
import type { Vector } from '@/frontend/lib/space/vector'
import { givenFields } from '@/frontend/lib/values/document-values'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import { type AtlasCamera, readAtlasCamera } from './atlas-camera'

/** Rooms, shapes and models from which a set is to be generated, and the cameras that look at them. */
export interface SceneLayoutDocument {
  objects: SceneLayoutObject[]
  cameras: AtlasCamera[]
  /** What the finished scene is to look like. */
  prompt: string
  /** The picture whose style it takes. */
  style_image_id?: string
}

export type LayoutShape = (typeof layoutShapes)[number]

export const layoutShapes = [
  'box',
  'sphere',
  'cylinder',
  'cauldron',
  'fireplace',
  'shelf',
  'workbench',
] as const

export interface SceneLayoutObject {
  id: string
  name: string
  /** Other clients may know further shapes; these are shown as boxes. */
  kind: LayoutShape | 'model'
  /** What it is made of, its purpose and finish. */
  appearance?: string
  /** The centre of its unit box. */
  position: Vector
  /** Radians, around x, then y, then z of the object itself. */
  rotation: Vector
  /** The extent along its own axes. */
  scale: Vector
  /** As in #999999. */
  color: string
  /** Somebody has chosen the colour. */
  color_explicit?: boolean
  /** The file of a model. */
  url?: string
}

/** What the service holds of a layout. */
export interface SceneLayoutRevision {
  /** Empty before the first save. */
  id: string
  version: number
  document?: SceneLayoutDocument
}

export const plainColor = '#999999'
export const isColor = (value: unknown): value is string =>
  typeof value === 'string' && /^#[\da-f]{6}$/i.test(value)

export function readLayoutRevision(stored: unknown): SceneLayoutRevision {
  const { id, version, document } = isRecord(stored) ? stored : {}
  return {
    id: textIn(id) ?? '',
    version: numberIn(version) ?? 0,
    document: isRecord(document) ? readLayoutDocument(document) : undefined,
  }
}

/** Whatever isn't known here is kept for those who stored it. */
const readLayoutDocument = (stored: Record<string, unknown>): SceneLayoutDocument =>
  givenFields({
    ...stored,
    objects: readEach(stored.objects, readObject),
    cameras: readEach(stored.cameras, readAtlasCamera),
    prompt: textIn(stored.prompt) ?? '',
    style_image_id: textIn(stored.style_image_id) || undefined,
  })

const readObject = (stored: unknown): SceneLayoutObject | undefined =>
  isRecord(stored)
    ? givenFields({
        ...stored,
        id: textIn(stored.id) || crypto.randomUUID(),
        name: textIn(stored.name) ?? '',
        kind: (textIn(stored.kind) || 'box') as SceneLayoutObject['kind'],
        appearance: textIn(stored.appearance),
        position: vectorIn(stored.position, [0, 0, 0]),
        rotation: vectorIn(stored.rotation, [0, 0, 0]),
        scale: vectorIn(stored.scale, [1, 1, 1]),
        color: isColor(stored.color) ? stored.color : plainColor,
        color_explicit: stored.color_explicit === true || undefined,
        url: textIn(stored.url) || undefined,
      })
    : undefined
