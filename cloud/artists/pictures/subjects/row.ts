import { plus, type Vector } from '@/frontend/lib/space/vector'
import type { Lamp } from '../render/light'
import { Mesh } from '../render/mesh'
import { boundsOf } from './subject'

/** Somebody or something that stands beside others. */
export interface Member {
  mesh: Mesh
  height: number
  lamps?: Lamp[]
  /** Metres above the ground. */
  at?: number
}

interface Row {
  mesh: Mesh
  wide: number
  tall: number
  lamps: Lamp[]
}

const mostInRow = 5

/** Side by side without touching, the first at the left. Whoever finds no room stands behind, in the gaps. */
export function inRow(members: readonly Member[], gap = 0.06): Row {
  const rows = Math.ceil(members.length / mostInRow)
  const inFront = Math.ceil(members.length / rows)
  const result: Row = { mesh: new Mesh(), wide: 0, tall: 0, lamps: [] }
  for (let row = 0; row < rows; row++) {
    const own = members.slice(row * inFront, (row + 1) * inFront)
    const sizes = own.map(({ mesh }) => boundsOf(mesh))
    const wide = sizes.reduce((sum, { left, right }) => sum + right - left, gap * (own.length - 1))
    const deep = Math.max(...sizes.map(({ front, back }) => front - back))
    let x = -wide / 2 + (row % 2 ? (wide / own.length) * 0.45 : 0)
    for (const [index, { mesh, lamps = [], height, at: lift = 0 }] of own.entries()) {
      const { left, right } = sizes[index]!
      // A straight line would look like a fence.
      const away = own.length > 2 && index % 2 ? -0.12 * deep : 0
      const at: Vector = [x - left, lift, away - row * deep * 0.95]
      const turn = own.length > 1 ? -(at[0] / Math.max(wide, 0.1)) * 0.5 : 0
      result.mesh.add(mesh, { at, turn })
      result.lamps.push(...lamps.map((lamp) => ({ ...lamp, at: plus(lamp.at, at) })))
      result.tall = Math.max(result.tall, height + lift)
      x += right - left + gap
    }
    result.wide = Math.max(result.wide, wide)
  }
  return result
}
