import { join } from 'node:path'
import { draw } from './artists'
import { finishOne, type Place } from './place'

export interface ModelOrder {
  /** Path of the picture that it shows. */
  picture: string
  /** Paths of further views. */
  back?: string
  left?: string
  right?: string
  /** About how many triangles it may have. */
  faces?: number
  /** Pixels of a side of its texture. */
  textureSize?: number
  /** Without a texture. */
  bare?: boolean
  seed: number
}

/** Path of a binary glTF file. */
export function makeModel(order: ModelOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    await draw('shapeModel', { ...order, path: join(folder, 'model.glb') }, place.signal)
    return 'model.glb'
  })
}
