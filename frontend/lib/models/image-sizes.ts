/**
 * Turns an image size, given as a preset's name or as pixels, into megapixels or a longest edge.
 * Both measures start from the same lookup, so they agree on what an unknown name stands for.
 */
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

/**
 * Counts in decimal millions, not in units of 1024 × 1024: `square_hd` gives 1.048576 and
 * `landscape_16_9_4k` gives 8.2944.
 */
export function countMegapixels(size: ImageSize): number {
  const { width, height } = measureImageSize(size)
  return (width * height) / 1_000_000
}

export function measureLongestEdge(size: ImageSize): number {
  const { width, height } = measureImageSize(size)
  return Math.max(width, height)
}
