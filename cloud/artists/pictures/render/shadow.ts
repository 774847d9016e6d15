import { plus, times, type Vector } from '@/frontend/lib/space/vector'
import { cameraOf } from './camera'
import type { Mesh } from './mesh'
import { farthest, findVisible } from './visibility'

const size = 2048
const taps = 10
/** Points spread evenly over a disc, across and down in turn. */
const disc = Float32Array.from({ length: taps * 2 }, (_, index) => {
  const point = index >> 1
  const angle = point * 2.399_963
  return (index & 1 ? Math.sin(angle) : Math.cos(angle)) * Math.sqrt((point + 0.5) / taps)
})

/** How much of the sun reaches a place, from 0 to 1. `dither` turns the samples, so that few of them suffice. */
export type Sunlight = (x: number, y: number, z: number, dither: number) => number

/** Looks at everything within `radius` of the middle from where the light comes. Further away all is lit. */
export function castShadows(
  mesh: Mesh,
  direction: Vector,
  middle: Vector,
  radius: number,
  softness: number,
): Sunlight {
  const eye = plus(middle, times(direction, farthest / 4))
  const camera = { ...cameraOf({ eye, target: middle, angle: 1 }), reach: radius }
  const { nearness } = findVisible(mesh, camera, size, size, true)
  const { right, up, forward } = camera
  const unit = size / 2 / radius
  const texel = (2 * radius) / size
  const spread = Math.max(1.2, (softness * radius * 0.035 + 0.012) * unit)
  const bias = (texel * 2.2 + 0.012) / farthest

  return (x, y, z, dither) => {
    const wx = x - eye[0]
    const wy = y - eye[1]
    const wz = z - eye[2]
    const across = size / 2 + (wx * right[0] + wy * right[1] + wz * right[2]) * unit
    const down = size / 2 - (wx * up[0] + wy * up[1] + wz * up[2]) * unit
    const edge = Math.min(across, down, size - across, size - down)
    if (edge < spread + 1) return 1
    const near = 1 - (wx * forward[0] + wy * forward[1] + wz * forward[2]) / farthest + bias
    const cos = Math.cos(dither * 6.283)
    const sin = Math.sin(dither * 6.283)
    let lit = 0
    for (let tap = 0; tap < taps; tap++) {
      const dx = disc[tap * 2]!
      const dy = disc[tap * 2 + 1]!
      const column = (across + (dx * cos - dy * sin) * spread) | 0
      const row = (down + (dx * sin + dy * cos) * spread) | 0
      const gap = nearness[row * size + column]! - near
      // Samples further out lie on slopes of the same surface: allow them more.
      if (gap <= bias * spread * 0.35) lit++
    }
    const share = lit / taps
    return edge < 60 ? 1 - (1 - share) * (edge / 60) : share
  }
}
