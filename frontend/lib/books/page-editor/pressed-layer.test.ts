/*
 * Presses points of one shared page and checks which layer is meant, depending on what is selected
 * or being placed. The layers are placed once, and no case changes them.
 */
import { expect, test } from 'vitest'
import type { Box, LayerSettings, LayerType, PageLayer } from '@/frontend/lib/records/page'
import { createLayer } from '../pages/create-layer'
import { placedLayers } from '../pages/placed-layers'
import { layerBelowGroups, pressedLayer } from './pressed-layer'

/**
 * Counts up with each layer, so the order of the calls is the stacking order: 'group' is made
 * after 'lamp' and 'moon' and lies over them.
 */
let zIndex = 0
const layer = <Type extends LayerType>(
  id: string,
  type: Type,
  [x, y, width, height]: [number, number, number, number],
  parentId?: string,
  settings: LayerSettings[Type] = {},
) => {
  const box: Box = { x, y, width, height }
  return { ...createLayer(type, zIndex++, box, settings), id, parentId } as PageLayer
}

/**
 * Corners are fractions of the layer's box. With a box from y 1000 to 1400, a cut at 0.6 lies at y
 * 1240, so a press at 1100 belongs to the upper half although both boxes contain it.
 */
const corners = (top: number, bottom: number) => ({
  topLeft: { x: 0, y: top },
  topRight: { x: 1, y: top },
  bottomRight: { x: 1, y: bottom },
  bottomLeft: { x: 0, y: bottom },
})

const placed = placedLayers([
  layer('panel', 'placeholder', [0, 0, 400, 400]),
  layer('bubble', 'bubble', [300, 100, 200, 100], 'panel'),
  layer('words', 'text', [310, 110, 180, 80], 'bubble'),
  layer('figure', 'image', [0, 250, 500, 100], undefined, { breakoutPanelId: 'panel' }),
  layer('lamp', 'shape', [600, 0, 100, 100], 'group'),
  layer('moon', 'shape', [800, 0, 100, 100], 'group'),
  layer('group', 'group', [600, 0, 300, 100]),
  layer('line', 'shape', [0, 500, 900, 2]),
  layer('upper half', 'placeholder', [0, 1000, 400, 400], undefined, { cornerPoints: corners(0, 0.6) }),
  layer('lower half', 'placeholder', [0, 1000, 400, 400], undefined, { cornerPoints: corners(0.6, 1) }),
])

// The bubble reaches from x 300 to 500, but its panel ends at 400, so a press at 450 finds
// nothing. The line ends at y 502, and a press at 507 hits it only because `thinnest` widens it.
test.each([
  ['the words of a bubble stand for the bubble', [350, 150], {}, 'bubble'],
  ['while they are placed, they stand for themselves', [350, 150], { placementId: 'bubble' }, 'words'],
  ['what a panel cuts off is not there', [450, 150], {}, undefined],
  ['a figure around a panel lets presses through', [100, 300], {}, 'panel'],
  ['until it is selected', [100, 300], { selectedIds: ['figure'] }, 'figure'],
  ['a group lies over its members', [650, 50], { selectedIds: ['moon'] }, 'group'],
  ['but not over the one that is selected', [650, 50], { selectedIds: ['lamp'] }, 'lamp'],
  ['panels that share a page by a cut don’t cover each other', [200, 1100], {}, 'upper half'],
  ['a line is hit by whoever comes near enough', [400, 507], { thinnest: 20 }, 'line'],
])('%s', (_, [x = 0, y = 0], pressed, id) => {
  expect(pressedLayer({ x, y }, placed, { selectedIds: [], ...pressed })?.layer.id).toBe(id)
})

test('a double click reaches what lies in a group', () => {
  // Here the box of the group is skipped, whereas `pressedLayer` gives the group at this point
  // unless 'lamp' is selected.
  expect(layerBelowGroups({ x: 650, y: 50 }, placed)?.layer.id).toBe('lamp')
})
