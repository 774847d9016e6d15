import { up } from '@/frontend/lib/space/rotation'
import { minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { type Pixel, pixelShowing } from '@/frontend/lib/space/view-ray'
import { clamp } from '@/frontend/lib/values/clamp'
import type { StagePicker } from './stage-picker'
import { modelHeight } from './stage-placement'

interface Figure {
  /** Where it stands in the set. */
  foot: Vector
  /** In the picker's view. */
  footPixel: Pixel
  headPixel?: Pixel
  /** What the suggestion says. */
  suggested?: number
}

const withinLimits = (scale: number) => clamp(scale, 0.12, 1.05)

/** Characters turn out smaller than what stands around them tells: sets seldom have their true size. */
const finalScale = (scale: number) => withinLimits(scale * 0.68)

/** How large a character is to be, by the picture and by what stands around it. */
export function estimateCharacterScale(figure: Figure, picker: StagePicker): number {
  const { foot, footPixel, headPixel, suggested = 0 } = figure
  const { position, height } = picker.view
  const distance = Math.hypot(...minus(foot, position))
  const head = pixelShowing(picker.view, plus(foot, times(up, modelHeight)))
  /** In pixels, at scale 1. */
  const expected = head ? footPixel.y - head.y : 0

  const drawn = headPixel ? footPixel.y - headPixel.y : 0
  if (drawn >= 16 && drawn <= 0.72 * height && expected >= 8) {
    const scale = drawn / expected
    return withinLimits(suggested > 0 ? 0.88 * scale + 0.12 * suggested : scale)
  }

  const byDistance = clamp(2.65 / Math.max(distance, 2.2), 0.32, 0.72)
  const above = [0.75, 0.9, 1, 1.1].map((share) => ({ x: footPixel.x, y: footPixel.y - share * expected }))
  const probes = headPixel && drawn > 8 ? [headPixel, ...above] : above
  const bySurroundings = probes
    .map((pixel) => heightBetween(foot, picker.splat(pixel) ?? picker.floor(pixel)))
    .filter((height) => height > 0 && height <= 3.5)
    .map((height) => modelHeight / Math.max(height, 0.35))
    .sort((a, b) => a - b)
  const middle = bySurroundings[Math.floor(bySurroundings.length / 2)]

  if (suggested >= 0.5 && suggested <= 1.5) {
    return finalScale(clamp(0.62 * (middle ?? byDistance) + 0.38 * suggested, 0.22, 0.9))
  }
  const guess = middle === undefined ? byDistance : 0.82 * middle + 0.18 * byDistance
  return finalScale(clamp(guess * (suggested > 0 ? clamp(suggested, 0.65, 1.15) : 1), 0.22, 0.9))
}

/** 0 where the point belongs to something else than what stands on the foot. */
function heightBetween(foot: Vector, point: Vector | undefined): number {
  if (!point) return 0
  const [x, y, z] = minus(point, foot)
  const height = Math.abs(y)
  return height >= 0.25 && Math.hypot(x, z) <= 1.25 * height ? height : 0
}
