/*
 * Runs the pure edit functions on small layouts built in memory and compares the documents they
 * return. The constants below are shared between tests, which works because an edit returns a new
 * document or the same one and leaves its input as it was. The last test looks at the shape table
 * instead, measuring how high the parts of each shape reach.
 */
import { expect, test } from 'vitest'
import type { SceneLayoutDocument } from './layout-document'
import {
  addObjects,
  addRoom,
  duplicateObject,
  patchObject,
  setMeasure,
  shownMeasure,
  takeCameras,
} from './layout-edits'
import { newSceneLayoutDocument, newShape } from './layout-objects'
import { layoutShapeParts } from './layout-shapes'

const empty = newSceneLayoutDocument()
const box = newShape('box', 1)
const one = addObjects(empty, [box])
const withBoxes = (count: number): SceneLayoutDocument => ({
  ...empty,
  objects: Array.from({ length: count }, (_, index) => newShape('box', index + 1)),
})

// A room with a floor takes four places of the 128: 124 objects become 128, while 125 stay as they
// are. A single object or a copy still fits at 125, and at 128 nothing does.
test.each([
  [124, 128, 125],
  [125, 125, 126],
  [128, 128, 128],
])('a layout of %d objects has room for a room: %d, and for one more: %d', (count, room, single) => {
  const document = withBoxes(count)
  expect(addRoom(document).objects).toHaveLength(room)
  expect(addObjects(document, [box]).objects).toHaveLength(single)
  expect(duplicateObject(document, document.objects[0]?.id ?? '').objects).toHaveLength(single)
})

// Four objects come with the first room and three with the second.
test('a second room brings no second floor', () => {
  const names = addRoom(addRoom(empty)).objects.map(({ name }) => name)
  expect(names.filter((name) => name === 'Floor')).toHaveLength(1)
  expect(names).toHaveLength(7)
})

test('cameras that nobody has placed stand within the walls of a room', () => {
  const { cameras } = addRoom(empty)
  const distances = cameras.flatMap(({ extrinsics }) => extrinsics.position.map(Math.abs))
  expect(Math.max(...distances)).toBeLessThan(5)
  const placed = takeCameras(empty, cameras.slice(0, 1))
  // One camera differs from the two of a new layout, so it counts as placed and the very same
  // array comes back.
  expect(addRoom(placed).cameras).toBe(placed.cameras)
})

test('a copy stands beside its object', () => {
  const named = patchObject(one, box.id, { name: 'x'.repeat(75), color: '#aabbcc' })
  expect(duplicateObject(named, box.id).objects[1]).toMatchObject({
    name: `${'x'.repeat(70)} copy`,
    position: [1, 0.5, 0],
    color_explicit: true,
  })
})

// Rounding to three places is for display only: -3.00049 is stored whole. A scale below 0.01 and
// NaN leave the 1 and 0.5 of a new box.
test.each([
  ['rotation', 90, Math.PI / 2, 90],
  ['position', -3.00049, -3.00049, -3],
  ['scale', 0.01, 0.01, 0.01],
  ['scale', 0.005, 1, 1],
  ['position', Number.NaN, 0.5, 0.5],
] as const)('%s %d is stored as %d and shown as %d', (measure, typed, stored, shown) => {
  const [object] = setMeasure(one, box.id, measure, 1, typed).objects
  expect(object?.[measure][1]).toBe(stored)
  expect(object && shownMeasure(object, measure)[1]).toBe(shown)
})

test.each(Object.entries(layoutShapeParts))(
  'a %s fills the height of its box, and no more',
  (_kind, parts) => {
    const ends = parts.flatMap((part) => {
      if (part.form === 'turned') return part.profile.map(([, height]) => height)
      const half = part.form === 'box' ? part.size[1] / 2 : 0.5
      return [part.at[1] - half, part.at[1] + half]
    })
    // The top may miss by up to 0.05, as the rim of the cauldron ends at 0.49.
    expect([Math.min(...ends), Math.max(...ends)]).toEqual([expect.closeTo(-0.5), expect.closeTo(0.5, 1)])
  },
)
