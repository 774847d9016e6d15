import type { Vector } from '@/frontend/lib/space/vector'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { AtlasCamera } from './atlas-camera'
import type { SceneLayoutDocument, SceneLayoutObject } from './layout-document'
import { buildRoomObjects, camerasForRoom, hasFloor } from './layout-objects'

export const mostObjects = 128
export const mostCameras = 16

/** How many edits can be undone. */
export const layoutSteps = 30

/** Adds objects where there is room for all of them. */
export function addObjects(
  document: SceneLayoutDocument,
  added: readonly SceneLayoutObject[],
): SceneLayoutDocument {
  const objects = [...document.objects, ...added]
  return objects.length > mostObjects ? document : { ...document, objects }
}

/** Whether a room fits in, with its floor or without. */
export const hasRoomForRoom = ({ objects }: SceneLayoutDocument): boolean => objects.length <= mostObjects - 4

export const addRoom = (document: SceneLayoutDocument): SceneLayoutDocument =>
  hasRoomForRoom(document)
    ? {
        ...addObjects(document, buildRoomObjects(!hasFloor(document))),
        cameras: camerasForRoom(document.cameras),
      }
    : document

/** Puts a copy beside an object, as the last one. */
export function duplicateObject(document: SceneLayoutDocument, id: string): SceneLayoutDocument {
  const original = document.objects.find((object) => object.id === id)
  if (!original) return document
  const [x, y, z] = original.position
  const copy: SceneLayoutObject = {
    ...original,
    id: crypto.randomUUID(),
    name: `${original.name.slice(0, 70)} copy`,
    position: [x + 1, y, z],
  }
  return addObjects(document, [copy])
}

export const removeObject = (document: SceneLayoutDocument, id: string): SceneLayoutDocument =>
  document.objects.some((object) => object.id === id)
    ? { ...document, objects: document.objects.filter((object) => object.id !== id) }
    : document

export const patchObject = (
  document: SceneLayoutDocument,
  id: string,
  patch: Partial<Omit<SceneLayoutObject, 'id' | 'color_explicit'>>,
): SceneLayoutDocument => {
  const fields = { ...patch, ...(patch.color !== undefined && { color_explicit: true }) }
  const change = (object: SceneLayoutObject): SceneLayoutObject =>
    object.id === id ? withFields(object, fields) : object
  return withFields(document, { objects: mapItems(document.objects, change) as SceneLayoutObject[] })
}

export type Measure = 'position' | 'rotation' | 'scale'

const degree = Math.PI / 180

/** The numbers of an object as people read them: turns in degrees. */
export const shownMeasure = (object: SceneLayoutObject, measure: Measure): Vector => {
  const unit = measure === 'rotation' ? degree : 1
  const [x, y, z] = object[measure]
  const shown = (value: number) => Math.round((value / unit) * 1000) / 1000
  return [shown(x), shown(y), shown(z)]
}

/** Changes one of these numbers. What can't be meant, such as an object without size, changes nothing. */
export function setMeasure(
  document: SceneLayoutDocument,
  id: string,
  measure: Measure,
  axis: 0 | 1 | 2,
  value: number,
): SceneLayoutDocument {
  const object = document.objects.find((object) => object.id === id)
  if (!object || !Number.isFinite(value) || (measure === 'scale' && value < 0.01)) return document
  const changed: [number, number, number] = [...object[measure]]
  changed[axis] = measure === 'rotation' ? value * degree : value
  return patchObject(document, id, { [measure]: changed })
}

export const addCamera = (document: SceneLayoutDocument, camera: AtlasCamera): SceneLayoutDocument =>
  document.cameras.length < mostCameras ? { ...document, cameras: [...document.cameras, camera] } : document

export const replaceCamera = (
  document: SceneLayoutDocument,
  index: number,
  camera: AtlasCamera,
): SceneLayoutDocument => ({ ...document, cameras: document.cameras.with(index, camera) })

/** One camera always stays. */
export const removeCamera = (document: SceneLayoutDocument, index: number): SceneLayoutDocument =>
  document.cameras.length > 1 ? { ...document, cameras: document.cameras.toSpliced(index, 1) } : document

/** Looks from where other views were taken, as far as there is room. */
export const takeCameras = (
  document: SceneLayoutDocument,
  cameras: readonly AtlasCamera[],
): SceneLayoutDocument => ({ ...document, cameras: cameras.slice(0, mostCameras) })
