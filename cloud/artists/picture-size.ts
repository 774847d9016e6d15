/*
 * Turns what the settings say about size into whole pixels: a lookup finds the size, then the
 * limits for both sides decide whether it may be drawn.
 */
import { findWantedSize, type WantedSize } from '@/frontend/lib/making/models/image-sizes'
import { Refusal } from '../records/refusal'

export interface PictureSize {
  width: number
  height: number
}

export type PictureFormat = 'png' | 'jpeg' | 'webp'

export const largestSide = 8192
const smallestSide = 64

/** The size that is asked for. Refuses what can't be drawn. */
export function pictureSize(settings: WantedSize, source?: PictureSize): PictureSize {
  const size = findWantedSize(settings, source)
  if (size) return drawable(size)
  const isName = typeof settings.image_size === 'string'
  // A name that isn't found gives 422, null or a value of another type 400.
  throw new Refusal(isName ? 422 : 400, 'Choose one of the offered picture sizes.')
}

function drawable({ width, height }: { width?: unknown; height?: unknown }): PictureSize {
  // Both limits themselves still fit. Text such as "600" doesn't.
  const fits = (side: unknown): side is number =>
    Number.isInteger(side) && Number(side) >= smallestSide && Number(side) <= largestSide
  if (fits(width) && fits(height)) return { width, height }
  throw new Refusal(422, `Choose a width and height between ${smallestSide} and ${largestSide} pixels.`)
}
