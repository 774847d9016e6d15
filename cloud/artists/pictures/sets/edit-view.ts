import sharp from 'sharp'
import type { PictureSize } from '@/cloud/artists/picture-size'
import type { Rectangle } from '@/frontend/lib/making/masks/mask'
import { readIdea } from '../idea'
import { fill } from '../moving/layers'
import { changeWithin } from '../references/change-within'
import { wantedChange } from '../references/wanted-change'
import { type Depth, readDepth, writeDepth } from './depth-picture'

export interface EditOrder {
  /** Paths of a view and, where they are known and wanted, of the distances in it. */
  picture: string
  depth?: string
  size: PictureSize
  /** Only this may change. */
  region: Rectangle
  prompt: string
  seed: number
  /** Whatever stands there keeps its shape. */
  keepsGeometry: boolean
  /** Paths of the results. */
  path: string
  depthPath: string
}

/** Changes a part of a view. What is taken away leaves the distances behind it. */
export async function editView(order: EditOrder): Promise<void> {
  const { picture, depth, size, region, prompt, seed, keepsGeometry, path, depthPath } = order
  const { x: left, y: top, width, height } = region
  const mask = `${path}.mask.png`
  await sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite([{ input: { create: { width, height, channels: 3, background: '#fff' } }, left, top }])
    .png()
    .toFile(mask)
  await changeWithin({ picture, mask, references: [], prompt, seed, take: 0, path, format: 'png' })
  if (!depth) return
  const distances = await readDepth(depth)
  const { change } = wantedChange(readIdea(prompt, seed, 0), false)
  const isGap = change === 'remove' || change === 'replace'
  await writeDepth(depthPath, isGap && !keepsGeometry ? levelled(distances, size, region) : distances, size)
}

/** Within the region, distances go on from its edges. */
function levelled(depth: Depth, { width, height }: PictureSize, region: Rectangle): Depth {
  const layer = new Float32Array(depth.length * 5)
  for (const [index, distance] of depth.entries()) {
    const [x, y] = [(index % width) - region.x, Math.floor(index / width) - region.y]
    const isKnown = x < 0 || y < 0 || x >= region.width || y >= region.height
    layer[index * 5 + 3] = isKnown ? 1 / distance : 0
    layer[index * 5 + 4] = isKnown ? 1 : 0
  }
  const whole = fill(layer, width, height)
  return depth.map((_, index) => 1 / whole[index * 5 + 3]!)
}
