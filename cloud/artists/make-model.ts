/*
 * Has a 3D model drawn into the folder that finishOne hands over.
 */
import { join } from 'node:path'
import { draw } from './artists'
import type { ShapeOrder } from './pictures/models/shape-model'
import { finishOne, type Place } from './place'

export type ModelOrder = Omit<ShapeOrder, 'path'>

/** Path of a binary glTF file. */
export function makeModel(order: ModelOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    await draw('shapeModel', { ...order, path: join(folder, 'model.glb') }, place.signal)
    // Must be the same name that the path above ends with.
    return 'model.glb'
  })
}
