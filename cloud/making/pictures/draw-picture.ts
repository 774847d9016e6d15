/*
 * Draws one picture from a prompt and writes it to a path. The prompt becomes an idea, the idea a
 * scene, and the scene is rendered, developed and encoded by sharp at the ordered size.
 */
import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { PictureOrder } from '../make-pictures'
import { compose } from './compose'
import { readIdea } from './idea'
import { develop } from './render/develop'
import { render } from './render/render'

export interface DrawOrder extends Omit<PictureOrder, 'count'> {
  take: number
  path: string
}

/** Larger pictures are drawn at this many pixels and enlarged: more would take minutes and show nothing new. */
const mostPixels = 2_200_000

export async function drawPicture(order: DrawOrder): Promise<void> {
  const { width, height, path, format, prompt, seed, take } = order
  // Smaller orders keep their size, since the scale stops at 1. An order of 4096 by 4096 gets
  // 0.362 and is drawn at 1483 by 1483.
  const scale = Math.min(1, Math.sqrt(mostPixels / (width * height)))
  const [across, down] = [Math.round(width * scale), Math.round(height * scale)]
  const idea = readIdea(prompt, seed, take)
  const { scene, development } = compose(idea, width / height)
  const picture = develop(render(scene, across, down), development)
  await writeFile(
    path,
    await sharp(picture, { raw: { width: across, height: down, channels: 3 } })
      .resize(width, height, { fit: 'fill' })
      .toFormat(format, { quality: 92 })
      .toBuffer(),
  )
}
