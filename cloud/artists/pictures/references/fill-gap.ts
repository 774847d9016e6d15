import type { PictureSize } from '@/cloud/artists/picture-size'
import { type Random, randomFrom } from '@/cloud/artists/random'

/** Colours from 0 to 255, three for each pixel. */
interface Picture extends PictureSize {
  colours: Float32Array
  /** 1 where something is to be put in. */
  gap: Uint8Array
  /** What speaks against taking a pixel's colour from another one, in squares of colours. Places are parts of the sides. */
  against?: (to: { x: number; y: number }, from: { x: number; y: number }) => number
}

/** Pixels from the middle of a patch to its sides. */
const reach = 3
/** Longest side of the smallest copy, where the gap is a few patches wide. */
const smallest = 48

/** The filled picture, and from which pixel each pixel of the gap was taken. */
export interface Filled {
  colours: Float32Array
  sources: Int32Array
}

/**
 * Continues what lies around a gap into it. Patches from elsewhere in the picture are laid into the gap so that they fit
 * their neighbours: first on a tiny copy, where only large shapes show, then on ever larger ones.
 */
export function fillGap(picture: Picture, seed: number): Filled {
  const random = randomFrom(`gap ${seed}`)
  const copies = [picture]
  while (Math.max(copies[0]!.width, copies[0]!.height) > smallest * 2) copies.unshift(halved(copies[0]!))
  let filled: Filled | undefined
  copies.forEach((copy, index) => {
    const smaller = copies[index - 1]
    const colours = copy.colours.slice()
    if (smaller && filled) enlarge(colours, copy, smaller, filled)
    else spread(colours, copy)
    const sources = firstSources(copy, random, smaller && filled && { ...smaller, sources: filled.sources })
    const rounds = index === copies.length - 1 ? 3 : 8
    for (let round = 0; round < rounds; round++) {
      match({ ...copy, colours }, sources, random, round % 2 === 1)
      blend({ ...copy, colours }, sources)
    }
    filled = { colours, sources }
  })
  return filled!
}

function halved({ width, height, colours, gap, against }: Picture): Picture {
  const size = { width: Math.ceil(width / 2), height: Math.ceil(height / 2) }
  const half = {
    ...size,
    against,
    colours: new Float32Array(size.width * size.height * 3),
    gap: new Uint8Array(size.width * size.height),
  }
  for (let y = 0, place = 0; y < size.height; y++) {
    for (let x = 0; x < size.width; x++, place++) {
      let count = 0
      for (const index of fourOf(x, y, width, height)) {
        // What the gap holds must not shine through at its edge.
        if (gap[index]) {
          half.gap[place] = 1
          continue
        }
        count++
        for (let part = 0; part < 3; part++) half.colours[place * 3 + part]! += colours[index * 3 + part]!
      }
      for (let part = 0; part < 3; part++) half.colours[place * 3 + part]! /= Math.max(1, count)
    }
  }
  return half
}

function fourOf(x: number, y: number, width: number, height: number): number[] {
  const [right, below] = [Math.min(width - 1, x * 2 + 1), Math.min(height - 1, y * 2 + 1)]
  return [y * 2 * width + x * 2, y * 2 * width + right, below * width + x * 2, below * width + right]
}

/** Lets the colours around the gap run into it. */
function spread(colours: Float32Array, { width, height, gap }: Picture): void {
  let open = [...gap.keys()].filter((index) => gap[index])
  const known = Uint8Array.from(gap, (value) => 1 - value)
  while (open.length > 0) {
    const reached = open.filter((index) => neighbours(index, width, height).some((other) => known[other]))
    if (reached.length === 0) return
    for (const index of reached) {
      const near = neighbours(index, width, height).filter((other) => known[other])
      for (let part = 0; part < 3; part++) {
        colours[index * 3 + part] =
          near.reduce((sum, other) => sum + colours[other * 3 + part]!, 0) / near.length
      }
    }
    for (const index of reached) known[index] = 1
    open = open.filter((index) => !known[index])
  }
}

function neighbours(index: number, width: number, height: number): number[] {
  const [x, y] = [index % width, Math.floor(index / width)]
  return [
    ...(x > 0 ? [index - 1] : []),
    ...(x < width - 1 ? [index + 1] : []),
    ...(y > 0 ? [index - width] : []),
    ...(y < height - 1 ? [index + width] : []),
  ]
}

function enlarge(colours: Float32Array, { width, gap }: Picture, small: Picture, filled: Filled): void {
  for (const [index, value] of gap.entries()) {
    if (!value) continue
    const from = Math.floor(index / width / 2) * small.width + Math.floor((index % width) / 2)
    for (let part = 0; part < 3; part++) colours[index * 3 + part] = filled.colours[from * 3 + part]!
  }
}

/** Whether a whole patch around a pixel is known. */
function knownPatches({ width, height, gap }: Picture): Uint8Array {
  const known = new Uint8Array(gap.length)
  for (let y = reach; y < height - reach; y++) {
    for (let x = reach; x < width - reach; x++) {
      let isKnown = 1
      for (let row = -reach; row <= reach && isKnown; row++) {
        for (let column = -reach; column <= reach; column++) {
          if (gap[(y + row) * width + x + column]) isKnown = 0
        }
      }
      known[y * width + x] = isKnown
    }
  }
  return known
}

function firstSources(
  picture: Picture,
  random: Random,
  smaller?: PictureSize & { sources: Int32Array },
): Int32Array {
  const { width, gap } = picture
  const known = knownPatches(picture)
  const places = [...known.keys()].filter((index) => known[index])
  return Int32Array.from(gap, (value, index) => {
    if (!value || places.length === 0) return -1
    const [x, y] = [index % width, Math.floor(index / width)]
    const before = smaller?.sources[Math.floor(y / 2) * smaller.width + Math.floor(x / 2)] ?? -1
    if (smaller && before >= 0) {
      const from =
        (Math.floor(before / smaller.width) * 2 + (y % 2)) * width + (before % smaller.width) * 2 + (x % 2)
      if (known[from]) return from
    }
    return places[Math.floor(random() * places.length)]!
  })
}

/** Looks for patches that fit better: those next to what fitted the neighbours, and others nearer and nearer by. */
function match(picture: Picture, sources: Int32Array, random: Random, backwards: boolean): void {
  const { width, height, gap, against } = picture
  const known = knownPatches(picture)
  const partsOf = (index: number) => ({ x: (index % width) / width, y: Math.floor(index / width) / height })
  const step = backwards ? 1 : -1
  for (let turn = 0; turn < gap.length; turn++) {
    const index = backwards ? gap.length - 1 - turn : turn
    if (!gap[index] || sources[index]! < 0) continue
    let best = sources[index]!
    const place = partsOf(index)
    const unfit = (from: number) => against?.(place, partsOf(from)) ?? 0
    let least = difference(picture, index, best, Infinity) + unfit(best)
    const attempt = (from: number) => {
      if (from < 0 || from >= gap.length || !known[from]) return
      const unlike = difference(picture, index, from, least) + unfit(from)
      if (unlike < least) [best, least] = [from, unlike]
    }
    for (const shift of [step, step * width]) {
      const next = sources[index + shift]
      if (next !== undefined && next >= 0) attempt(next - shift)
    }
    for (let far = Math.max(width, height); far >= 1; far /= 2) {
      const x = Math.round((best % width) + (random() * 2 - 1) * far)
      const y = Math.round(Math.floor(best / width) + (random() * 2 - 1) * far)
      if (x >= 0 && y >= 0 && x < width && y < height) attempt(y * width + x)
    }
    sources[index] = best
  }
}

function difference({ width, height, colours }: Picture, one: number, other: number, most: number): number {
  const [x, y] = [one % width, Math.floor(one / width)]
  let sum = 0
  let count = 0
  for (let row = -reach; row <= reach; row++) {
    if (y + row < 0 || y + row >= height) continue
    for (let column = -reach; column <= reach; column++) {
      if (x + column < 0 || x + column >= width) continue
      const shift = (row * width + column) * 3
      for (let part = 0; part < 3; part++) {
        sum += (colours[one * 3 + shift + part]! - colours[other * 3 + shift + part]!) ** 2
      }
      count++
    }
    if (sum > most * (2 * reach + 1) ** 2) return Infinity
  }
  return sum / count
}

/** Each pixel takes the mean of what the patches over it have there. */
function blend({ width, height, colours, gap }: Picture, sources: Int32Array): void {
  const sums = new Float32Array(colours.length)
  const weights = new Float32Array(gap.length)
  for (const [index, from] of sources.entries()) {
    if (from < 0) continue
    const [x, y] = [index % width, Math.floor(index / width)]
    for (let row = -reach; row <= reach; row++) {
      for (let column = -reach; column <= reach; column++) {
        if (x + column < 0 || y + row < 0 || x + column >= width || y + row >= height) continue
        const shift = row * width + column
        if (!gap[index + shift]) continue
        const weight = 1 / (1 + row * row + column * column)
        weights[index + shift]! += weight
        for (let part = 0; part < 3; part++) {
          sums[(index + shift) * 3 + part]! += colours[(from + shift) * 3 + part]! * weight
        }
      }
    }
  }
  for (const [index, weight] of weights.entries()) {
    if (weight === 0) continue
    for (let part = 0; part < 3; part++) colours[index * 3 + part] = sums[index * 3 + part]! / weight
  }
}
