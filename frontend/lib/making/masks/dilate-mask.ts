import { emptyMask, type Mask } from './mask'
import { eachStretchedLine } from './stretch-mask'

/** Widens every area of a mask by about a hundredth of the picture's shorter side. */
export function dilateMask(mask: Mask): Mask {
  const grown = emptyMask(mask.width, mask.height)
  eachGrownLine(mask, (line, start) => grown.strengths.set(line, start))
  return grown
}

/** Gives those lines of the widened mask that aren't empty. Works on a copy of a quarter's size. */
export function eachGrownLine(mask: Mask, take: (line: Uint8Array, start: number) => void) {
  const radius = Math.round((Math.min(mask.width, mask.height) * 0.012) / 4)
  const grown = spread(quarter(mask), Math.min(8, Math.max(2, radius)))
  eachStretchedLine(grown, mask, { x: 4, y: 4 }, take)
}

/** Every pixel is the mean of four by four. */
function quarter({ width, height, strengths }: Mask): Mask {
  const small = { width: Math.ceil(width / 4), height: Math.ceil(height / 4) }
  const means = new Uint8Array(small.width * small.height)
  const sums = new Uint16Array(small.width)
  for (let row = 0; row < small.height; row++) {
    sums.fill(0)
    const last = Math.min(height, row * 4 + 4)
    for (let y = row * 4; y < last; y++) {
      for (let x = 0, place = y * width; x < width; x++, place++) sums[x >> 2]! += strengths[place]!
    }
    const lines = last - row * 4
    for (let x = 0; x < small.width; x++) {
      means[row * small.width + x] = sums[x]! / (lines * Math.min(4, width - x * 4))
    }
  }
  return { ...small, strengths: means }
}

/** Beyond this, nothing of what lies behind shows any more. */
const opaque = 12 * 4096
const densities = Int32Array.from({ length: 256 }, (_, strength) =>
  Math.min(opaque, Math.round(-4096 * Math.log(1 - strength / 255))),
)

/**
 * Lays the mask over itself once at every place of a disc. What shines through several layers is the product of what each
 * lets through, so their logarithms add up, and those of a whole line of the disc are one difference of running sums.
 */
function spread({ width, height, strengths }: Mask, radius: number): Mask {
  const line = width + 1
  const running = new Int32Array(line * height)
  for (let y = 0; y < height; y++) {
    let sum = 0
    for (let x = 0; x < width; x++) running[y * line + x + 1] = sum += densities[strengths[y * width + x]!]!
  }
  const result = new Uint8Array(strengths.length)
  const sums = new Int32Array(width)
  for (let y = 0; y < height; y++) {
    sums.fill(0)
    for (let row = Math.max(0, y - radius); row <= Math.min(height - 1, y + radius); row++) {
      const start = row * line
      if (running[start + width] === 0) continue
      const reach = Math.floor(Math.sqrt(radius ** 2 - (row - y) ** 2))
      for (let x = 0; x < width; x++) {
        const to = x + reach < width ? x + reach + 1 : width
        const from = x > reach ? x - reach : 0
        sums[x]! += running[start + to]! - running[start + from]!
      }
    }
    for (let x = 0; x < width; x++) {
      const density = sums[x]!
      if (density > 0) {
        result[y * width + x] = density >= opaque ? 255 : Math.round(255 * (1 - Math.exp(-density / 4096)))
      }
    }
  }
  return { width, height, strengths: result }
}
