/*
 * Checks the operations on the layers of a page: adding, stacking, grouping, moving, arranging,
 * copying and deleting. Most tests start from the same small comic, in which a panel holds a
 * bubble and the bubble holds its words, so that each shows what happens to the layers that hang
 * on the one that is changed. Results are compared as a line of ids in drawing order or as a list
 * of positions.
 */
import { expect, test } from 'vitest'
import type { ChapterPage, LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { centerTextInBubble, scaleBubbleText } from '../bubbles/bubble-text'
import { addLayer } from './add-layer'
import { alignLayers, distributeLayers, spaceLayers } from './arrange-layers'
import { copyLayers, duplicateLayer, duplicateLayers, pasteLayers } from './copy-layers'
import { createPage } from './create-page'
import { groupLayers, ungroupLayer } from './group-layers'
import { sortByZIndex } from './layer-order'
import { deleteLayerTree, selectableRootIds } from './layer-tree'
import { moveAlong, nudgeLayers } from './move-layers'
import { normalizeLayer } from './normalize-chapter-page'
import { moveLayerRelative, moveLayerStep } from './stack-layers'

const layer = (id: string, fields: object = {}, type = 'placeholder') =>
  normalizeLayer({ id, type, name: id, x: 100, y: 100, width: 600, height: 400, zIndex: 1, ...fields })

/**
 * The place in the list decides the `zIndex`, counted from 1, whatever the layer brought along.
 */
const pageOf = (...layers: PageLayer[]): ChapterPage => ({
  ...createPage({ widthPx: 1800, heightPx: 2700 }),
  layers: layers.map((layer, index) => ({ ...layer, zIndex: index + 1 })),
})

/** Two panels, of which the first holds a bubble with its words, and a locked one. */
const comic = pageOf(
  layer('panel'),
  layer('bubble', { parentId: 'panel', x: 150 }, 'bubble'),
  layer('words', { parentId: 'bubble', x: 200 }, 'text'),
  layer('other', { x: 800 }),
  layer('locked', { locked: true }),
)

/**
 * From the lowest to the highest, with the holder in front: `panel>bubble` is a bubble in the
 * panel.
 */
const stack = (page: ChapterPage) =>
  sortByZIndex(page.layers)
    .map(({ id, parentId }) => (parentId ? `${parentId}>${id}` : id))
    .join(' ')
/**
 * In the order of the list, not of the stack. For the comic that is panel, bubble, words, other,
 * locked.
 */
const places = (page: ChapterPage, field: 'x' | 'y' = 'x') => page.layers.map((layer) => layer[field])

test('a new bubble comes with its words, in the panel that is selected', () => {
  const free = addLayer(pageOf(), 'bubble')
  // The bubble starts at 12 % of the page's 1800 × 2700 and takes 42 % of its width and 18 % of
  // its height.
  expect(free.page.layers).toMatchObject([
    { x: 216, y: 324, width: 756, height: 486, settings: { strokeWidth: 4, bumpCount: 8 } },
    { x: 292, y: 411, width: 605, height: 282, zIndex: 2, settings: { fontSize: 40 } },
  ])
  expect(free.selectedLayerIds).toEqual([free.page.layers[0]?.id])
  // The words follow their bubble in the list, so the bubble is the last but one. Its measures now
  // go by the panel: x is 100 + 12 % of 600 = 172, the width 62 % of 600 = 372.
  const held = addLayer(comic, 'bubble', { parentLayerId: 'panel' }).page.layers.at(-2)
  expect(held).toMatchObject({ parentId: 'panel', x: 172, y: 140, width: 372, height: 96 })
  // Unlike a bubble, a text stays on the page itself even if a panel is selected.
  expect(addLayer(comic, 'text', { parentLayerId: 'panel' }).page.layers.at(-1)?.parentId).toBeUndefined()
})

// A moved layer takes the holder of the one it is put next to. So `other` enters the panel when it
// goes below the bubble, while the panel can't go next to the words, whose holder lies in the
// panel itself.
test.each([
  [
    'above a panel, over all that lies in it',
    moveLayerRelative(comic, 'other', 'panel', 'above'),
    'panel panel>bubble bubble>words other locked',
  ],
  [
    'below a panel, with all that lies in it',
    moveLayerRelative(comic, 'panel', 'locked', 'above'),
    'other locked panel panel>bubble bubble>words',
  ],
  [
    'into a panel',
    moveLayerRelative(comic, 'other', 'bubble', 'below'),
    'panel panel>other panel>bubble bubble>words locked',
  ],
  [
    'nowhere, since it would lie in itself',
    moveLayerRelative(comic, 'panel', 'words', 'above'),
    stack(comic),
  ],
  ['one step down', moveLayerStep(comic, 'other', 'down'), 'other panel panel>bubble bubble>words locked'],
  ['nowhere, since nothing is higher', moveLayerStep(comic, 'locked', 'up'), stack(comic)],
])('a layer goes %s', (_where, page, expected) => {
  expect(stack(page)).toBe(expected)
})

test('a group holds what was selected, and gives it back', () => {
  const { page, selectedLayerIds } = groupLayers(comic, ['panel', 'bubble', 'other'])
  const group = page.layers.at(-1)
  // The bubble comes along within its panel and is no member of its own. The box reaches from the
  // panel's left edge at 100 to the right edge of `other` at 800 + 600 = 1400, which makes it 1300
  // wide.
  expect([selectedLayerIds, group]).toMatchObject([[group?.id], { x: 100, y: 100, width: 1300, height: 400 }])
  const ungrouped = ungroupLayer(page, group?.id ?? '')
  expect([stack(ungrouped.page), ungrouped.selectedLayerIds]).toEqual([stack(comic), ['panel', 'other']])
  // The locked layer doesn't count, which leaves one root, too few for a group.
  const one = groupLayers(comic, ['panel', 'locked'])
  expect([one.page, one.selectedLayerIds]).toEqual([comic, ['panel', 'locked']])
})

test('layers move with what lies in them, once, and stop at the edge of the page', () => {
  // The bubble is selected itself and also lies in the selected panel, yet it moves by 10 and not
  // by 20. The locked layer stays.
  expect(places(nudgeLayers(comic, ['bubble', 'panel', 'locked'], 10, 0))).toEqual([110, 160, 210, 800, 100])
  // Each layer stops at the edge by itself: 100 and 150 both end at 0, while the words go the
  // whole way from 200 to 30. Their distances aren't kept.
  expect(places(nudgeLayers(comic, ['panel'], -170, 0))).toEqual([0, 0, 30, 800, 100])
  const outside = pageOf(layer('bleed', { x: -50 }))
  // A layer that is already beyond the edge isn't pulled back to 0.
  expect(places(nudgeLayers(outside, ['bleed'], 1, 0))).toEqual([-49])
})

test('arranged layers take along what lies in them', () => {
  const row = pageOf(...[0, 150, 400].map((x) => layer(`at ${x}`, { x, width: 100 })))
  const ids = row.layers.map(({ id }) => id)
  // The outer two stay, and the gaps become equal: 500 in all less 3 × 100 leaves two gaps of 100.
  expect(places(distributeLayers(row, ids, 'horizontal'))).toEqual([0, 200, 400])
  expect(places(spaceLayers(row, ids, 'horizontal', 8))).toEqual([0, 108, 216])
  expect(places(alignLayers(row, ids, 'right'))).toEqual([400, 400, 400])
  const aligned = alignLayers(comic, ['panel', 'other'], 'right')
  // `moveAlong` needs the page from before as well as the arranged one. The panel went from 100 to
  // 800, so its bubble and words go 700 further too.
  expect(places(moveAlong(comic, aligned))).toEqual([800, 850, 900, 800, 100])
})

test('copies have ids of their own, and hold together as the copied layers do', () => {
  const breakout = { settings: { breakoutPanelId: 'panel', breakoutStackVersion: 1 } }
  const page = pageOf(...comic.layers, layer('figure', breakout, 'image'))
  const copied = copyLayers(page, ['panel', 'figure'])
  const onOther = pasteLayers(pageOf(), copied ?? { layers: [] })
  const [panel, bubble, words, figure] = onOther.page.layers
  expect(onOther.selectedLayerIds).toEqual([panel?.id, figure?.id])
  // The copy lies 3 % of the page further on: 54 of 1800 and 81 of 2700. References between copied
  // layers, `breakoutPanelId` among them, have to point at the new ids.
  expect([panel, bubble, words, figure]).toMatchObject([
    { x: 154, y: 181, name: 'panel' },
    { parentId: panel?.id },
    { parentId: bubble?.id },
    { settings: { breakoutPanelId: panel?.id } },
  ])
  // Only the layer that was duplicated gets a new name, and it stays in the same panel.
  expect(duplicateLayer(page, 'bubble').page.layers.slice(-2)).toMatchObject([
    { name: 'bubble copy', parentId: 'panel' },
    { name: 'words' },
  ])
  expect(duplicateLayers(page, ['locked'])).toEqual({ page, selectedLayerIds: [] })
})

test('the words of a bubble grow with it and stand in its middle', () => {
  const [, bubble, words] = comic.layers as [PageLayer, LayerOf<'bubble'>, PageLayer]
  const [, scaled] = scaleBubbleText(comic.layers, { ...bubble, width: 1200 })
  // The words began 50 to the right of the bubble's edge at 150. At double width that becomes 100,
  // hence 250.
  expect(scaled).toMatchObject({ x: 250, width: 1200, height: 400 })
  expect(scaled?.settings.fontSize).toBeCloseTo(42 * Math.SQRT2)
  // Across, the words are centred exactly; down, they stand 36 above the middle, which would be at
  // 100.
  expect(centerTextInBubble(bubble, words)).toEqual({ x: 150, y: 64 })
})

test('layers that hold each other in a circle can be selected and deleted', () => {
  const circle = pageOf(
    layer('one', { parentId: 'other' }),
    layer('other', { parentId: 'one' }),
    layer('free'),
  )
  // Neither call may follow the circle for ever. Deleting `one` takes `other` with it, since each
  // lies in the other.
  expect(selectableRootIds(circle, ['one', 'free'])).toEqual(['one', 'free'])
  expect(stack(deleteLayerTree(circle, 'one'))).toBe('free')
})
