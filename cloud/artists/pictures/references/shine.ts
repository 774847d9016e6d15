import { boundsOf, type Mask } from '@/frontend/lib/making/masks/mask'
import type { Colour } from '../render/mesh'
import { repaint, type Sheet } from '../styles/sheet'
import { type LampLight, lampLights, retouches, sides } from '../words/edits'
import { findAll, findFirst } from '../words/find-words'

const lights: Record<LampLight, Colour> = {
  golden: [1, 0.66, 0.28],
  moon: [0.42, 0.66, 1],
  tungsten: [1, 0.74, 0.42],
  white: [1, 0.97, 0.92],
}

/** Lets a lamp shine on a part of a picture, from the side that the wish names. */
export function shine(sheet: Sheet, mask: Mask, wish: string): void {
  const bounds = boundsOf(mask, 0)
  if (!bounds) return
  const light = lights[findFirst(lampLights, wish) ?? 'white']
  const wanted = findAll(retouches, wish).map(({ meaning }) => meaning)
  const strength = wanted.includes('highlight') ? 0.5 : wanted.includes('dramatic') ? 1.5 : 1
  const from = findFirst(sides, wish)
  repaint(sheet, (colour, x, y) => {
    const across = (x - bounds.x) / bounds.width
    const down = (y - bounds.y) / bounds.height
    const way = from === 'up' ? down : from === 'down' ? 1 - down : from === 'right' ? 1 - across : across
    const near = strength * (1.25 - 0.7 * Math.max(0, Math.min(1, way)))
    // What the lamp doesn't reach gets darker beside it.
    const dim = wanted.includes('dramatic') ? 0.55 + 0.45 * Math.min(1, near) : 1
    for (let part = 0; part < 3; part++) {
      const own = Math.max(0, Math.min(1, colour[part]! * dim))
      const tinted = own * (1 - (1 - light[part]!) * 0.4 * Math.min(1, near))
      // Whatever is bright already hardly gets brighter.
      colour[part] = tinted + (1 - tinted) * (tinted * 0.85 + 0.06) * light[part]! * near
    }
  })
}
