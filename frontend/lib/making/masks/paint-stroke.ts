import { product } from './combine-masks'
import type { Mask, Rectangle } from './mask'

export interface Point {
  x: number
  y: number
}

interface Stroke {
  from: Point
  to: Point
  /** In pixels of the picture. */
  width: number
  mode: 'add' | 'erase'
}

/** Paints a round-ended line into the mask itself, and gives the part of it that may have changed. */
export function paintStroke({ width, height, strengths }: Mask, stroke: Stroke): Rectangle {
  const { from, to, mode } = stroke
  const radius = stroke.width / 2
  const left = Math.max(0, Math.floor(Math.min(from.x, to.x) - radius - 1))
  const right = Math.min(width, Math.ceil(Math.max(from.x, to.x) + radius + 1))
  const top = Math.max(0, Math.floor(Math.min(from.y, to.y) - radius - 1))
  const bottom = Math.min(height, Math.ceil(Math.max(from.y, to.y) + radius + 1))
  const across = to.x - from.x
  const down = to.y - from.y
  const square = across ** 2 + down ** 2 || 1
  // What is added is taken from the emptiness around it.
  const turned = mode === 'add' ? 255 : 0

  for (let y = top; y < bottom; y++) {
    for (let x = left; x < right; x++) {
      const [fromX, fromY] = [x + 0.5 - from.x, y + 0.5 - from.y]
      const along = Math.min(1, Math.max(0, (fromX * across + fromY * down) / square))
      const distance = Math.hypot(fromX - along * across, fromY - along * down)
      const cover = Math.min(1, radius - distance + 0.5)
      if (cover <= 0) continue
      const place = y * width + x
      strengths[place] = product(strengths[place]! ^ turned, 255 - Math.round(cover * 255)) ^ turned
    }
  }
  return { x: left, y: top, width: Math.max(0, right - left), height: Math.max(0, bottom - top) }
}
