import { join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import { draw } from './artists'
import type { PictureFormat, PictureSize } from './picture-size'
import { readIdea } from './pictures/idea'
import { wantedChange } from './pictures/references/wanted-change'
import { finishIn, type Place } from './place'

export interface PartOrder {
  /** Paths of the picture and of a mask that is white where it may change. */
  picture: string
  mask: string
  prompt: string
  /** Paths of pictures of whoever or whatever comes in. */
  references?: readonly string[]
  count?: number
  seed: number
  format: PictureFormat
  /** The picture's own when left out. */
  size?: PictureSize
}

/** Refuses what can't be drawn or done within a painted area, before anybody pays for it. */
export function requireKnownChange(prompt: string, hasReference = false): void {
  if (wantedChange(readIdea(prompt, 0, 0), hasReference).change === 'unknown') throw unknownChange()
}

export const unknownChange = () =>
  new Refusal(422, text('The service doesn’t know how to make this change. Say it in other words.'))

/** The paths of the pictures, changed as the prompt says, though only where the mask is white. */
export function changePart(
  { count = 1, references = [], ...order }: PartOrder,
  place: Place,
): Promise<string[]> {
  return finishIn(place, async (folder) => {
    const names = Array.from({ length: count }, (_, take) => `${take}.${order.format}`)
    await Promise.all(
      names.map((name, take) =>
        draw('changeWithin', { ...order, references, take, path: join(folder, name) }, place.signal),
      ),
    )
    return names
  })
}
