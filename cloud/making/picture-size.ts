import { isRecord } from '@/frontend/lib/api/json-record'
import { imageSizePresets } from '@/frontend/lib/models/image-sizes'
import { sentText } from '../records/sent-values'
import { Refusal } from '../refusal'

export interface PictureSize {
  width: number
  height: number
}

export type PictureFormat = 'png' | 'jpeg' | 'webp'

export const largestSide = 8192
const smallestSide = 64

/**
 * The size that picture models make for `image_size` (a preset or pixels), or for `resolution` ("1K" to "8K") with
 * `aspect_ratio`. Shapes are exact; `auto` takes the shape of `source`, or 16:9. Refuses what can't be drawn.
 */
export function pictureSize(
  settings: { image_size?: unknown; resolution?: unknown; aspect_ratio?: unknown },
  source?: PictureSize,
): PictureSize {
  const { image_size: size, resolution, aspect_ratio: ratio } = settings
  if (isRecord(size)) return drawable(size)
  if (size !== undefined && size !== '' && size !== 'auto') {
    const preset = typeof size === 'string' && imageSizePresets.get(size)
    if (preset) return preset
    throw new Refusal(typeof size === 'string' ? 422 : 400, 'Choose one of the offered picture sizes.')
  }
  const side = 1024 * (Number.parseInt(sentText(resolution), 10) || 1)
  const [across = 0, down = 0] = sentText(ratio).split(':').map(Number)
  if (across > 0 && down > 0) return drawable(sizeOf(side, across, down))
  return drawable(source ? fitted(side, source) : sizeOf(side, 16, 9))
}

/** As many pixels as a square of that side has. Both sides are even, as films need them. */
function sizeOf(side: number, across: number, down: number): PictureSize {
  const unit = 2 * Math.max(1, Math.round(side / Math.sqrt(across * down) / 2))
  return { width: across * unit, height: down * unit }
}

function fitted(side: number, { width, height }: PictureSize): PictureSize {
  const scale = side / Math.sqrt(width * height)
  return { width: 2 * Math.round((width * scale) / 2), height: 2 * Math.round((height * scale) / 2) }
}

function drawable({ width, height }: { width?: unknown; height?: unknown }): PictureSize {
  const fits = (side: unknown): side is number =>
    Number.isInteger(side) && Number(side) >= smallestSide && Number(side) <= largestSide
  if (fits(width) && fits(height)) return { width, height }
  throw new Refusal(422, `Choose a width and height between ${smallestSide} and ${largestSide} pixels.`)
}
