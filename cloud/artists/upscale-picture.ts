import { join } from 'node:path'
import { draw } from './artists'
import { finishOne, type Place } from './place'

/** Path of the same picture with sides as many times as long, sharp and without new content. */
export function upscalePicture(order: { picture: string; factor: number }, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    await draw('enlarge', { ...order, path: join(folder, 'large.png') }, place.signal)
    return 'large.png'
  })
}
