import sharp from 'sharp'
import type { Mask } from '@/frontend/lib/making/masks/mask'
import { isCutOut } from '../pictures/references/cut-out'

/** A small upright copy of a picture, in which things are looked for. */
export interface Look {
  width: number
  height: number
  /** Red, green and blue. */
  colours: Buffer
}

/** What of a picture isn't transparent, where that is the outline of something. */
export async function outlineOf(picture: string, { width, height }: Look): Promise<Mask | undefined> {
  const pixels = await sharp(picture)
    .autoOrient()
    .resize(width, height, { fit: 'fill' })
    .ensureAlpha()
    .raw()
    .toBuffer()
  if (!isCutOut(pixels)) return undefined
  return {
    width,
    height,
    strengths: Uint8Array.from({ length: width * height }, (_, at) => pixels[at * 4 + 3]!),
  }
}

/** `side` is the longest one of the copy. */
export async function lookAt(picture: string, side = 640): Promise<Look> {
  const { data, info } = await sharp(picture)
    .autoOrient()
    .flatten({ background: '#808080' })
    .resize(side, side, { fit: 'inside' })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true })
  return { width: info.width, height: info.height, colours: data }
}
