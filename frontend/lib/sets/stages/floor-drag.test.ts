/*
 * Each case takes hold of the same floor point from a different camera height and checks the way
 * to where the pointer goes next. Three cases take the way from the ray's meeting with the plane,
 * or its absence. The nearly level one counts pixels: 50 and −20 at 0.01 give 0.5 right and 0.2
 * away.
 */
import { expect, test } from 'vitest'
import { up } from '@/frontend/lib/space/rotation'
import type { Vector } from '@/frontend/lib/space/vector'
import { beginFloorDrag, floorDragWay } from './floor-drag'

const floor = { origin: [0, 0, 0], normal: up } as const

/** From a camera at that height, a point 4 metres ahead is carried to where it then sees 2 metres further and 1 right. */
test.each<[string, number, Vector, Vector | undefined]>([
  ['follows the pointer over the floor', 2, [1, -2, -6], [1, 0, -2]],
  ['stays when the pointer rises above the horizon', 2, [1, 1, -6], undefined],
  ['goes by pixels when the floor is seen from the side', 0.1, [1, 1, -6], [0.5, 0, -0.2]],
  ['follows the pointer over a floor that is seen from below', -2, [1, 2, -6], [1, 0, -2]],
])('a model that is carried %s', (_, height, direction, expected) => {
  const from: Vector = [0, height, 0]
  const start = { from, direction: [0, -height, -4] } as const
  const drag = beginFloorDrag({ point: [0, 0, -4], ray: start, right: [1, 0, 0], pixel: 0.01 }, floor)
  const way = floorDragWay(drag, { x: 50, y: -20 }, { from, direction })
  // Adding 0 turns −0 into 0, which toEqual tells apart.
  expect(way?.map((value) => Number(value.toFixed(6)) + 0)).toEqual(expected)
})
