import { stat } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { text } from '@/frontend/lib/language/text'
import { largestPicture } from '@/settings/limits'
import { Refusal } from '../records/refusal'
import { draw } from './artists'
import { finishOne, type Place } from './place'

export const wouldBeTooLarge = () =>
  new Refusal(422, text('The picture would become too large. Choose a smaller factor.'))

/** Path of the same picture with sides as many times as long, sharp and without new content. */
export function upscalePicture(order: { picture: string; factor: number }, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { isOpaque } = await sharp(order.picture).stats()
    // As PNG, a large photo is more than the Studio can show.
    for (const name of isOpaque ? ['large.png', 'large.jpg'] : ['large.png']) {
      const path = join(folder, name)
      await draw('enlarge', { ...order, path }, place.signal)
      if ((await stat(path)).size <= largestPicture) return name
    }
    throw wouldBeTooLarge()
  })
}
