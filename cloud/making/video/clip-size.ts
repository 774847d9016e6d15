import type { PictureSize } from '@/cloud/artists/picture-size'

const sides = new Map([
  ['2k', 1440],
  ['4k', 2160],
])

/** The size of a clip whose shorter side a resolution names, as in "720p". `auto` takes the shape of its first picture. */
export function clipSize(resolution: string, aspectRatio: string, source?: PictureSize): PictureSize {
  const side = sides.get(resolution.toLowerCase()) ?? (Number.parseInt(resolution, 10) || 720)
  const [across = 0, down = 0] = aspectRatio.split(':').map(Number)
  const ratio =
    across > 0 && down > 0 ? across / down : source ? usualShape(source.width / source.height) : 16 / 9
  // Nobody films wider than this, and a strip of one pixel could not be shown.
  const shape = Math.min(4, Math.max(1 / 4, ratio))
  return shape >= 1
    ? { width: even(side * shape), height: side }
    : { width: side, height: even(side / shape) }
}

/** Models draw "16:9" as 7:4, and a film of it would have bars at its sides. */
const usualShape = (ratio: number) =>
  [16 / 9, 9 / 16].find((usual) => Math.abs(ratio / usual - 1) < 0.03) ?? ratio

/** Films have no odd sides. */
const even = (length: number) => 2 * Math.round(length / 2)
