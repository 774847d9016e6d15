import { draw } from './artists'
import type { DrawOrder } from './pictures/draw-picture'
import { finishIn, type Place } from './place'

export interface PictureOrder extends Omit<DrawOrder, 'take' | 'path'> {
  /** How many, each another picture of the same idea. One when left out. */
  count?: number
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
