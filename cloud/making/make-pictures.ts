import { draw } from './artists'
import type { PictureSize } from './picture-size'
import { finishIn, type Place } from './place'

export type PictureFormat = 'png' | 'jpeg' | 'webp'

export interface PictureOrder extends PictureSize {
  /** May be empty when there are references. */
  prompt: string
  /** How many, each another picture of the same idea. One when left out. */
  count?: number
  format: PictureFormat
  /** The subject alone, cut out. JPEG can't hold that. */
  transparent?: boolean
  /** Paths of pictures. The first is what an edit changes, the others take part in it. */
  references?: readonly string[]
  /** The same order with the same seed gives the same pictures. */
  seed: number
}

/** The paths of the finished pictures, as many as were ordered. */
export function makePictures({ count = 1, ...order }: PictureOrder, place: Place): Promise<string[]> {
  return finishIn(place, async (folder) => {
    let finished = 0
    const names = Array.from({ length: count }, (_, take) => `${take}.${order.format}`)
    await Promise.all(
      names.map(async (name, take) => {
        await draw('drawPicture', { ...order, take, path: `${folder}/${name}` }, place.signal)
        place.onProgress?.(++finished / count)
      }),
    )
    return names
  })
}
