import { boundsOf, emptyMask, type Mask } from './mask'

/** Widens every area by some pixels on all sides; each takes the greatest strength around it. */
export function widenMask(mask: Mask, by: number): Mask {
  const wide = emptyMask(mask.width, mask.height)
  const bounds = boundsOf(mask, 0)
  if (!bounds) return wide
  const left = Math.max(0, bounds.x - by)
  const right = Math.min(mask.width, bounds.x + bounds.width + by)
  const top = Math.max(0, bounds.y - by)
  const bottom = Math.min(mask.height, bounds.y + bounds.height + by)

  const lines = emptyMask(mask.width, mask.height).strengths
  for (let y = bounds.y; y < bounds.y + bounds.height; y++) {
    const row = y * mask.width
    for (let x = left; x < right; x++) {
      const to = Math.min(right, x + by + 1)
      let greatest = 0
      for (let near = Math.max(left, x - by); near < to; near++) {
        if (mask.strengths[row + near]! > greatest) greatest = mask.strengths[row + near]!
      }
      lines[row + x] = greatest
    }
  }
  for (let y = top; y < bottom; y++) {
    const row = y * mask.width
    for (let near = Math.max(top, y - by); near < Math.min(bottom, y + by + 1); near++) {
      for (let x = left; x < right; x++) {
        const strength = lines[near * mask.width + x]!
        if (strength > wide.strengths[row + x]!) wide.strengths[row + x] = strength
      }
    }
  }
  return wide
}

/** Whatever an object touches, its soft edge too, with some pixels around: so nothing stays when it is taken away. */
export function footprintOf(mask: Mask): Mask {
  const touched = mask.strengths.map((strength) => (strength > 8 ? 255 : 0))
  return widenMask({ ...mask, strengths: touched }, 3)
}
