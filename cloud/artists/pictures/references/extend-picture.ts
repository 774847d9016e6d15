import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { PictureFormat, PictureSize } from '@/cloud/artists/picture-size'
import type { Side } from '../words/edits'
import { fillGap } from './fill-gap'

export interface ExtendOrder extends PictureSize {
  /** Paths of the given picture and of the larger one. */
  picture: string
  path: string
  /** Where it grows; on all sides when none is named. */
  sides: readonly Side[]
  format: PictureFormat
  seed: number
  take: number
}

/** How much a picture grows, in parts of its own height or width. */
const growth = 0.4

/** The size of a picture after it has grown. */
export function extendedSize({ width, height }: PictureSize, sides: readonly Side[]): PictureSize {
  const grows = (one: Side, other: Side) =>
    1 + (sides.length === 0 ? growth : growth * [one, other].filter((side) => sides.includes(side)).length)
  return {
    width: Math.round(width * grows('left', 'right')),
    height: Math.round(height * grows('up', 'down')),
  }
}

/** Longest side of the copy on which the surroundings are continued, which takes long. */
const mostSide = 600

/** Shows more of what a picture shows a part of. The given part stays as it is. */
export async function extendPicture(order: ExtendOrder): Promise<void> {
  const { picture, path, sides, width, height, format, seed, take } = order
  const source = await sharp(picture)
    .autoOrient()
    .toColourspace('srgb')
    .png({ compressionLevel: 1 })
    .toBuffer()
  const { width: wide, height: high } = await sharp(source).metadata()
  const grown = extendedSize({ width: wide, height: high }, sides)
  const scale = Math.min(width / grown.width, height / grown.height)
  const own = { width: Math.round(wide * scale), height: Math.round(high * scale) }
  const free = { x: width - own.width, y: height - own.height }
  const share = (before: Side, behind: Side) =>
    sides.includes(before) === sides.includes(behind) ? 0.5 : sides.includes(before) ? 1 : 0
  const at = {
    left: Math.round(free.x * share('left', 'right')),
    top: Math.round(free.y * share('up', 'down')),
  }
  const inner = await sharp(source).resize(own.width, own.height, { fit: 'fill' }).png().toBuffer()
  const surroundings = await continued(inner, { ...at, ...own }, { width, height }, seed + take)
  const result = sharp(surroundings).composite([{ input: inner, ...at }])
  await writeFile(path, await result.toFormat(format, format === 'png' ? {} : { quality: 92 }).toBuffer())
}

interface Inner extends PictureSize {
  left: number
  top: number
}

async function continued(inner: Buffer, at: Inner, size: PictureSize, seed: number): Promise<Buffer> {
  const scale = Math.min(1, mostSide / Math.max(size.width, size.height))
  const small = { width: Math.round(size.width * scale), height: Math.round(size.height * scale) }
  const [left, top] = [Math.round(at.left * scale), Math.round(at.top * scale)]
  const wide = Math.min(small.width - left, Math.max(1, Math.round(at.width * scale)))
  const high = Math.min(small.height - top, Math.max(1, Math.round(at.height * scale)))
  const known = await sharp(inner)
    .flatten({ background: '#808080' })
    .resize(wide, high, { fit: 'fill' })
    .removeAlpha()
    .raw()
    .toBuffer()
  const colours = new Float32Array(small.width * small.height * 3)
  const gap = new Uint8Array(small.width * small.height).fill(1)
  for (let y = 0; y < high; y++) {
    for (let x = 0; x < wide; x++) {
      const to = (top + y) * small.width + left + x
      gap[to] = 0
      for (let part = 0; part < 3; part++) colours[to * 3 + part] = known[(y * wide + x) * 3 + part]!
    }
  }
  const inside = { left, top, width: wide, height: high }
  const { colours: filled } = fillGap({ ...small, colours, gap, against: farAway(inside, small) }, seed)
  joinEdges(filled, inside, small)
  return sharp(Uint8ClampedArray.from(filled), { raw: { ...small, channels: 3 } })
    .resize(size.width, size.height, { fit: 'fill', kernel: 'cubic' })
    .png()
    .toBuffer()
}

/** Horizons go on at their height, and what lies above a picture is like its upper end. */
function farAway(inner: Inner, { width, height }: PictureSize) {
  const [left, right] = [inner.left / width, (inner.left + inner.width) / width]
  const [top, bottom] = [inner.top / height, (inner.top + inner.height) / height]
  return (to: { x: number; y: number }, from: { x: number; y: number }): number => {
    const x = Math.max(left, Math.min(right, to.x))
    const y = Math.max(top, Math.min(bottom, to.y))
    const [across, down] = [from.x - x, from.y - y]
    // Beside the picture, its rows count; above and below it, how far from that edge something lies.
    const isBeside = x !== to.x
    const isBeyond = y !== to.y
    if (!isBeyond) return isBeside ? 9000 * down ** 2 : 0
    return (to.y < y ? 40_000 : 9000) * down ** 2 + (isBeside ? 0 : 900 * across ** 2)
  }
}

const mostStep = 18

/** Lets the light of the given part run out into what was added, so that no edge shows. */
function joinEdges(colours: Float32Array, inner: Inner, { width, height }: PictureSize): void {
  const [right, bottom] = [inner.left + inner.width - 1, inner.top + inner.height - 1]
  const reach = Math.max(width, height) * 0.09
  const added = colours.slice()
  const clamp = (value: number, from: number, to: number) => Math.max(from, Math.min(to, value))
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const [column, row] = [clamp(x, inner.left, right), clamp(y, inner.top, bottom)]
      const [across, down] = [Math.sign(x - column), Math.sign(y - row)]
      if (across === 0 && down === 0) continue
      const far = Math.hypot(x - column, y - row)
      const strength = Math.exp(-((far / reach) ** 2))
      if (strength < 0.01) continue
      const blur = Math.min(12, 2 + far / 3)
      for (let part = 0; part < 3; part++) {
        let [step, count] = [0, 0]
        for (let shift = -blur; shift <= blur; shift += Math.max(1, blur / 3)) {
          const px = clamp(Math.round(column + (across === 0 ? shift : 0)), inner.left, right)
          const py = clamp(Math.round(row + (down === 0 ? shift : 0)), inner.top, bottom)
          const [ox, oy] = [clamp(px + across, 0, width - 1), clamp(py + down, 0, height - 1)]
          step += added[(py * width + px) * 3 + part]! - added[(oy * width + ox) * 3 + part]!
          count++
        }
        // More than that is no other light, but another thing.
        colours[index * 3 + part]! += clamp(step / count, -mostStep, mostStep) * strength
      }
    }
  }
}
