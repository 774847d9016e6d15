import sharp from 'sharp'
import type { PictureSize } from '@/cloud/artists/picture-size'

/** Distances in metres, one for each pixel. Infinity is the sky. */
export type Depth = Float32Array

const [nearest, farthest] = [0.05, 10_000]
const range = Math.log(farthest / nearest)
const steps = 65_534

/** Keeps distances as a grey picture of 16 bits, by their logarithm. Black is the sky. */
export async function writeDepth(path: string, depth: Depth, { width, height }: PictureSize): Promise<void> {
  const levels = Uint16Array.from(depth, (distance) => {
    if (distance === Infinity) return 0
    const share = Math.log(distance / nearest) / range
    return 1 + Math.round(Math.max(0, Math.min(1, share)) * steps)
  })
  await sharp(levels, { raw: { width, height, channels: 1 } })
    .toColourspace('grey16')
    .png()
    .toFile(path)
}

export async function readDepth(path: string): Promise<Depth> {
  const data = await sharp(path).toColourspace('grey16').raw({ depth: 'ushort' }).toBuffer()
  const levels = new Uint16Array(data.buffer, data.byteOffset, data.byteLength / 2)
  return Float32Array.from(levels, (level) =>
    level === 0 ? Infinity : nearest * Math.exp(((level - 1) / steps) * range),
  )
}
