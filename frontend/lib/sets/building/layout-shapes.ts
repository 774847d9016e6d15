import type { Vector } from '@/frontend/lib/space/vector'
import type { LayoutShape } from './layout-document'

/** A piece of a shape, within a box that reaches from −0.5 to 0.5 on each axis. */
export type ShapePart = { at: Vector; color?: string } & (
  | { form: 'box'; size: Vector }
  /** Cylinders are as high as the box. */
  | { form: 'sphere' | 'cylinder'; radius: number }
  /** Turned around the upright axis: radius and height of each point. */
  | { form: 'turned'; profile: readonly (readonly [radius: number, height: number])[] }
)

const box = (size: Vector, at: Vector, color?: string): ShapePart => ({ form: 'box', size, at, color })
const middle: Vector = [0, 0, 0]

const pot: ShapePart = {
  form: 'turned',
  at: middle,
  profile: [
    [0, -0.4],
    [0.25, -0.4],
    [0.4, -0.3],
    [0.5, 0],
    [0.46, 0.3],
    [0.4, 0.4],
    [0.45, 0.43],
    [0.45, 0.49],
    [0.36, 0.49],
    [0.36, 0.4],
    [0.4, 0.25],
    [0.43, 0],
    [0.32, -0.28],
    [0, -0.3],
  ],
}

const feet = [0, 120, 240].map((degrees) => {
  const angle = (degrees * Math.PI) / 180
  return box([0.1, 0.15, 0.1], [0.28 * Math.cos(angle), -0.425, 0.28 * Math.sin(angle)])
})

/** What the shapes of layouts are made of. Parts without a colour take that of their object. */
export const layoutShapeParts: Record<LayoutShape, readonly ShapePart[]> = {
  box: [box([1, 1, 1], middle)],
  sphere: [{ form: 'sphere', radius: 0.5, at: middle }],
  cylinder: [{ form: 'cylinder', radius: 0.5, at: middle }],
  cauldron: [pot, ...feet],
  fireplace: [
    box([1, 0.1, 1], [0, -0.45, 0]),
    box([0.22, 0.65, 0.7], [-0.39, -0.075, 0]),
    box([0.22, 0.65, 0.7], [0.39, -0.075, 0]),
    box([1, 0.18, 0.85], [0, 0.25, 0]),
    box([0.65, 0.16, 0.5], [0, 0.42, -0.15]),
    box([0.56, 0.6, 0.08], [0, -0.1, -0.34], '#24201b'),
    box([0.1, 0.08, 0.4], [-0.15, -0.36, 0], '#4e3625'),
    box([0.1, 0.08, 0.4], [0.15, -0.36, 0], '#4e3625'),
  ],
  shelf: [
    box([0.08, 1, 1], [-0.46, 0, 0]),
    box([0.08, 1, 1], [0.46, 0, 0]),
    box([1, 1, 0.05], [0, 0, -0.475]),
    ...[-0.475, -0.16, 0.16, 0.475].map((height) => box([1, 0.05, 1], [0, height, 0])),
  ],
  workbench: [
    box([1, 0.12, 1], [0, 0.44, 0]),
    ...[-0.4, 0.4].flatMap((x) => [-0.4, 0.4].map((z) => box([0.1, 0.88, 0.1], [x, -0.06, z]))),
    box([0.8, 0.08, 0.1], [0, -0.24, 0]),
  ],
}
