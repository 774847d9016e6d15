/*
 * Checks how the name, words, kind and colour of an object decide its look and its mesh. Each case
 * lays a few changes over a plain new shape and calls the functions directly, with a fixed number
 * in place of chance.
 */
import { expect, test } from 'vitest'
import { newShape } from '@/frontend/lib/sets/building/layout-objects'
import { light } from '../colour'
import { lookOf, meshOfObject } from './layout-object'

const direction = 'A cottage of stone at dusk'

// The direction's stone is what remains for a wall of which nothing else is said; in the other
// rows the object's own words or kind come first.
test.each([
  [{ name: 'Back wall' }, 'stones'],
  [{ name: 'Back wall', appearance: 'Painted red brick' }, 'bricks'],
  [{ name: 'Boden', appearance: 'alte Eichendielen' }, 'planks'],
  [{ name: 'Rug' }, 'cloth'],
  [{ name: 'Shelf 4', kind: 'shelf' as const }, 'planks'],
])('%j is made of %s', (object, pattern) => {
  expect(lookOf({ ...newShape('box', 1), ...object }, direction).surface.pattern).toBe(pattern)
})

test('a chosen colour counts more than a named one, and that more than the material’s own', () => {
  const wall = { ...newShape('box', 1), name: 'Wall' }
  const colour = (change: object) => lookOf({ ...wall, ...change }, direction).colour
  // Plaster's own colour has more red than blue, so more blue shows that the word has won.
  const [red, , blue] = colour({ appearance: 'blue plaster' })
  expect(blue).toBeGreaterThan(red)
  expect(colour({ appearance: 'blue plaster', color: '#ff8800', color_explicit: true })).toEqual(
    light('#ff8800'),
  )
})

// Only a shape's name with a number counts as unnamed, copies included. A bare "Box" has none, so
// it is looked up as a word.
test.each([
  ['Box', true],
  ['Box 4', false],
  ['Box 4 copy', false],
])('a box called %s becomes a chest: %s', (name, isChest) => {
  const { pointCount } = meshOfObject({ ...newShape('box', 1), name }, direction, () => 0.5)
  expect(pointCount > 100).toBe(isChest)
})

test('whatever has the name of a thing becomes that thing, as large as its box', () => {
  const { points, pointCount } = meshOfObject(
    { ...newShape('cylinder', 1), name: 'Barrel 3' },
    direction,
    () => 0.5,
  )
  const heights = Array.from({ length: pointCount }, (_, index) => points[index * 3 + 1]!)
  expect([Math.min(...heights), Math.max(...heights)]).toEqual([expect.closeTo(-0.5), expect.closeTo(0.5)])
  expect(pointCount).toBeGreaterThan(400)
})
