/*
 * Checks draggedPage from end to end: each test builds a small page, pulls something on it by a
 * number of pixels, and looks at the stored fields or at the corners as they are seen. Corners
 * matter because the position of a layer in a turned panel is stored along the panel's sides, so
 * the stored numbers alone don't show where it appears. Snapping is off throughout, so the
 * expected numbers follow from the pull alone.
 */
import { expect, test } from 'vitest'
import type { Box, LayerSettings, LayerType, PageLayer, Point } from '@/frontend/lib/records/page'
import { createLayer } from '../pages/create-layer'
import { normalizePage } from '../pages/normalize-chapter-page'
import { placedLayers } from '../pages/placed-layers'
import { outOfBox, turnedAbout } from '../pages/turned-boxes'
import { type CanvasDrag, draggedPage } from './canvas-drag'

interface Given extends Partial<Box> {
  id?: string
  parentId?: string
  rotation?: number
}

/**
 * The ID is the type unless one is given, so a page built here holds one layer of a type, and a
 * parentId can simply name the type.
 */
const layer = <Type extends LayerType>(type: Type, settings: LayerSettings[Type], given: Given = {}) =>
  ({
    ...createLayer(type, 0, { x: 100, y: 100, width: 200, height: 100 }, settings),
    id: type,
    ...given,
  }) as PageLayer

/**
 * Pulls from a point by x and y. The starting point matters only for turning, where the angle is
 * measured from it, and "more" is spread last so that a test can override the flags.
 */
function pull(
  layers: PageLayer[],
  drag: CanvasDrag,
  x: number,
  y: number,
  from: Point = { x: 0, y: 0 },
  more = {},
) {
  const page = normalizePage({ id: 'page', widthPx: 1000, heightPx: 1500, layers })
  const to = { x: from.x + x, y: from.y + y }
  const dragged = draggedPage(page, drag, { from, to, isSnapping: false, isStepped: false, ...more })
  const find = (id: string) => dragged.page.layers.find((each) => each.id === id)
  return { ...dragged, find }
}

const round = ({ x, y }: Point) => ({ x: Math.round(x), y: Math.round(y) })

/**
 * The corners belong to the layer's own box and are carried through its turn. The "upperLeft" of a
 * panel turned by 90° is therefore seen at the upper right.
 */
const cornersOf = (layers: readonly PageLayer[], id: string) => {
  const item = placedLayers(layers).find(({ layer }) => layer.id === id)
  if (!item) throw new Error(`Nothing to be seen of ${id}`)
  const { width, height } = item.box
  return {
    upperLeft: round(outOfBox({ x: 0, y: 0 }, item.box)),
    lowerRight: round(outOfBox({ x: width, y: height }, item.box)),
  }
}

const panel = (given?: Given) => layer('placeholder', {}, given)
const bubble = (given?: Given) =>
  layer(
    'bubble',
    { tailTipX: 0.5, tailTipY: 1 },
    { parentId: 'placeholder', x: 120, y: 120, width: 80, height: 40, ...given },
  )

// The panel may go only 5 to the left before it meets the edge, so the bubble also moves by 5 and
// not by 20, from 25 to 20. Nothing stops the way down, and both get the full 30.
test('a panel takes along what lies in it, and stops at the edge of the page with all of it', () => {
  const { find } = pull(
    [panel({ x: 5 }), bubble({ x: 25 })],
    { mode: 'move', layerId: 'placeholder' },
    -20,
    30,
  )
  expect(find('placeholder')).toMatchObject({ x: 0, y: 130 })
  expect(find('bubble')).toMatchObject({ x: 20, y: 150 })
})

// The bubble's position is stored along the sides of the turned panel, so the pull of 7, 3 has to
// be stored as 3, -7 for the bubble to be seen moving by 7, 3.
test('in a turned panel, a bubble goes where the pointer goes', () => {
  const layers = [panel({ rotation: 90 }), bubble()]
  const before = cornersOf(layers, 'bubble')
  const { page } = pull(layers, { mode: 'move', layerId: 'bubble' }, 7, 3)
  const { x, y } = before.upperLeft
  expect(cornersOf(page.layers, 'bubble').upperLeft).toEqual({ x: x + 7, y: y + 3 })
})

// At 90° the pull of 12, 9 makes the panel 9 wider and 12 less high. Since it turns about its
// middle, which moves too, its position must shift by 1.5, 10.5 for the upper left corner to stay.
// The bubble has to be shifted as well, or it would be seen to move with the panel.
test.each([0, 30, 90, 200])(
  'turned by %i°, a panel grows towards the pointer from its opposite corner',
  (rotation) => {
    const layers = [panel({ rotation }), bubble()]
    const before = cornersOf(layers, 'placeholder')
    const { page } = pull(layers, { mode: 'resize', layerId: 'placeholder' }, 12, 9)
    const { upperLeft, lowerRight } = cornersOf(page.layers, 'placeholder')
    expect(upperLeft).toEqual(before.upperLeft)
    expect(lowerRight).toEqual({ x: before.lowerRight.x + 12, y: before.lowerRight.y + 9 })
    expect(cornersOf(page.layers, 'bubble')).toEqual(cornersOf(layers, 'bubble'))
  },
)

// In the first case the height would be 10 and is held at 20. In the second it would also be 10,
// but a line that was 2 high to begin with stays at 2.
test.each([
  ['a panel gets no smaller than can be taken hold of', 100, -90, { width: 80, height: 20 }],
  ['a line stays thin while it is made shorter', 2, 8, { width: 80, height: 2 }],
])('%s', (_, height, down, expected) => {
  const { find } = pull([panel({ height })], { mode: 'resize', layerId: 'placeholder' }, -120, down)
  expect(find('placeholder')).toMatchObject(expected)
})

test.each([
  [170, 20, {}, -170],
  [0, 20, { isStepped: true }, 15],
  [0, 0, {}, 0],
])('turned from %i° by %i°, a layer stands at the right angle', (rotation, angle, more, expected) => {
  // The pointer starts 100 to the right of the middle and ends on the same circle, so the angle
  // between the two points is exactly the given one. 170 and 20 make 190, which is written as
  // -170, and 20 in steps of 15 rounds to 15.
  const radians = (angle * Math.PI) / 180
  // Its middle lies at 200, 150.
  const [x, y] = [100 * Math.cos(radians) - 100, 100 * Math.sin(radians)]
  const turned = pull(
    [panel({ rotation })],
    { mode: 'rotate', layerId: 'placeholder' },
    x,
    y,
    { x: 300, y: 150 },
    more,
  )
  expect(turned.find('placeholder')?.rotation).toBe(expected)
})

// The pointer goes from the right of the group's middle to straight below it, which is a quarter
// turn. Panel and bubble must turn about the middle of the group, not each about its own.
test('a group turns as one, with the bubble in its panel', () => {
  const layers = [layer('group', {}), panel({ parentId: 'group', x: 200, width: 100 }), bubble({ x: 220 })]
  const quarter = { mode: 'rotate', layerId: 'group' } as const
  const { page } = pull(layers, quarter, -100, 100, { x: 300, y: 150 })
  for (const { id } of layers) {
    const [before, after] = [cornersOf(layers, id), cornersOf(page.layers, id)]
    expect(after.upperLeft).toEqual(turnedAbout(before.upperLeft, { x: 200, y: 150 }, 90))
    expect(after.lowerRight).toEqual(turnedAbout(before.lowerRight, { x: 200, y: 150 }, 90))
  }
})

test.each([0, 90])('turned by %i°, a group grows with all that lies in it', (rotation) => {
  const layers = [
    layer('group', {}, { rotation }),
    panel({ parentId: 'group', rotation }),
    bubble(),
    layer('text', { fontSize: 10 }, { parentId: 'bubble', x: 120, y: 120, width: 80, height: 40 }),
  ]
  // Both pulls add 200 to the width and 100 to the height, and so double the group. At 90° its
  // width runs down the page and its height to the left, hence -100, 200.
  const [right, down] = rotation ? [-100, 200] : [200, 100]
  const { page, find } = pull(layers, { mode: 'resize', layerId: 'group' }, right, down)
  const corner = cornersOf(layers, 'group').upperLeft
  for (const { id } of layers) {
    const [before, after] = [cornersOf(layers, id), cornersOf(page.layers, id)]
    const twice = ({ x, y }: Point) => ({
      x: corner.x + 2 * (x - corner.x),
      y: corner.y + 2 * (y - corner.y),
    })
    expect(after).toEqual({ upperLeft: twice(before.upperLeft), lowerRight: twice(before.lowerRight) })
  }
  expect(find('text')?.settings).toMatchObject({ fontSize: 20 })
})

// Along the sides of the turned bubble, 20 to the right is 20 up. Its height is 40, so the tip
// goes from 1 to 0.5 and doesn't move across.
test('the tail of a turned bubble follows the pointer', () => {
  const turned = bubble({ parentId: undefined, rotation: 90 })
  const { find } = pull([turned], { mode: 'bubble-tail', layerId: 'bubble', handle: 'tip' }, 20, 0)
  expect(find('bubble')?.settings).toMatchObject({ tailTipX: 0.5, tailTipY: 0.5 })
})

// The box is 200 by 100, so the pull is -0.25 across and -0.5 up. The corner goes from 1 to 0.75,
// but is already at the top and stays at 0.
test('a pulled corner makes a slanted frame, and stays within its box', () => {
  const shape = layer('shape', { shape: 'rectangle' })
  const { find } = pull([shape], { mode: 'corner', layerId: 'shape', corner: 'topRight' }, -50, -50)
  expect(find('shape')?.settings).toMatchObject({
    shape: 'trapezoid',
    cornerPoints: { topRight: { x: 0.75, y: 0 }, bottomRight: { x: 1, y: 1 } },
  })
})

// Compared with the normalized layers, since pull normalizes the page before anything is dragged.
test('what is let go where it was pressed has changed nothing', () => {
  const layers = [panel(), bubble()]
  const { page } = pull(layers, { mode: 'move', layerId: 'placeholder' }, 0, 0)
  expect(page.layers).toEqual(normalizePage({ layers }).layers)
})
