import type { PictureSize } from '../making/picture-size'

const sides = new Map([
  ['2k', 1440],
  ['4k', 2160],
])

/** The size of a clip whose shorter side a resolution names, as in "720p". `auto` takes the shape of its first picture. */
export function clipSize(resolution: string, aspectRatio: string, source?: PictureSize): PictureSize {
  const side = sides.get(resolution.toLowerCase()) ?? (Number.parseInt(resolution, 10) || 720)
  const [across = 0, down = 0] = aspectRatio.split(':').map(Number)
  const ratio = across > 0 && down > 0 ? across / down : source ? source.width / source.height : 16 / 9
  // Nobody films wider than this, and a strip of one pixel could not be shown.
  const shape = Math.min(4, Math.max(1 / 4, ratio))
  return shape >= 1
    ? { width: even(side * shape), height: side }
    : { width: side, height: even(side / shape) }
}

/** Films have no odd sides. */
const even = (length: number) => 2 * Math.round(length / 2)
