import { isRecord } from '@/frontend/lib/values/json-record'
import { sentText } from '@/frontend/lib/values/sent-values'

export interface PixelSize {
  width: number
  height: number
}

/** A preset's name, or pixels. */
export type ImageSize = string | PixelSize

export const imageSizePresets: ReadonlyMap<string, PixelSize> = new Map([
  ['square_hd', { width: 1024, height: 1024 }],
  ['square', { width: 768, height: 768 }],
  ['portrait_4_3', { width: 768, height: 1024 }],
  ['portrait_16_9', { width: 768, height: 1344 }],
  ['landscape_4_3', { width: 1024, height: 768 }],
  ['landscape_16_9', { width: 1344, height: 768 }],
  ['landscape_16_9_hd', { width: 1920, height: 1080 }],
  ['landscape_16_9_4k', { width: 3840, height: 2160 }],
])

/** `auto`, and a name that nobody knows, count as a small landscape picture. */
function measureImageSize(size: ImageSize): PixelSize {
  return typeof size === 'object' ? size : (imageSizePresets.get(size) ?? { width: 1024, height: 768 })
}

export function countMegapixels(size: ImageSize): number {
  const { width, height } = measureImageSize(size)
  return (width * height) / 1_000_000
}

export function measureLongestEdge(size: ImageSize): number {
  const { width, height } = measureImageSize(size)
  return Math.max(width, height)
}

/** The members of a request by which models of pictures tell the size. */
export interface WantedSize {
  image_size?: unknown
  resolution?: unknown
  aspect_ratio?: unknown
}

/**
 * The size that picture models make for `image_size` (a preset or pixels), or for `resolution` ("1K" to "8K") with
 * `aspect_ratio`. Shapes are exact; `auto` takes the shape of `source`, or 16:9. A preset that nobody knows has none.
 */
export function findWantedSize(wanted: WantedSize, source?: PixelSize): PixelSize | undefined {
  const { image_size: size, resolution, aspect_ratio: ratio } = wanted
  if (isRecord(size)) return size as unknown as PixelSize
  if (size !== undefined && size !== '' && size !== 'auto') {
    return typeof size === 'string' ? imageSizePresets.get(size) : undefined
  }
  const side = 1024 * (Number.parseInt(sentText(resolution), 10) || 1)
  const [across = 0, down = 0] = sentText(ratio).split(':').map(Number)
  if (across > 0 && down > 0) return sizeOf(side, across, down)
  return source ? fitted(side, source) : sizeOf(side, 16, 9)
}

/** As many pixels as a square of that side has. Both sides are even, as films need them. */
function sizeOf(side: number, across: number, down: number): PixelSize {
  const unit = 2 * Math.max(1, Math.round(side / Math.sqrt(across * down) / 2))
  return { width: across * unit, height: down * unit }
}

function fitted(side: number, { width, height }: PixelSize): PixelSize {
  const scale = side / Math.sqrt(width * height)
  return { width: 2 * Math.round((width * scale) / 2), height: 2 * Math.round((height * scale) / 2) }
}
