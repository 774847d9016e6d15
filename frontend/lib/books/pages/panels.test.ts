/*
 * Checks the reading order of panels, their numbering and names, and the words for art counts and
 * selections. Most cases give fragments of layers that normalizePage completes; one without a type
 * becomes a panel, as the selection cases show.
 */
import { expect, test } from 'vitest'
import { normalizePage } from './normalize-chapter-page'
import {
  describeLayerSelection,
  getPanelReadingOrder,
  numberPanels,
  panelArtSummaryLabel,
  panelDisplayName,
} from './panels'

test.each([
  ['ltr', 3000, 'left right below'],
  ['rtl', 3000, 'right left below'],
  // On a page this small, five pixels more begin a row of their own.
  ['ltr', 150, 'left right below'],
] as const)('panels are read %s on a page %d pixels high', (direction, heightPx, read) => {
  // The step equals the row tolerance: 4 percent of 3000 is 120, while 4 percent of 150 is only 6
  // and is raised to 8. So 'left' just stays in the row of 'right', and 'below', one pixel further
  // down, starts the next.
  const step = heightPx === 150 ? 8 : 120
  // Listed out of reading order on purpose of the sort; the last three must drop out, being
  // hidden, inside something hidden, or no panel.
  const layers = [
    { id: 'below', y: 100 + step + 1, x: 0, width: 100 },
    { id: 'right', y: 100, x: 950, width: 800 },
    { id: 'left', y: 100 + step, x: 100, width: 800 },
    { id: 'hidden', y: 0, visible: false },
    { id: 'inHidden', y: 0, parentId: 'hidden' },
    { id: 'words', type: 'text', y: 0 },
  ]
  const order = getPanelReadingOrder(normalizePage({ heightPx, layers }), direction)
  expect(order.map(({ layer }) => layer.id).join(' ')).toBe(read)
})

test.each([
  [0, 0, 'No panels yet'],
  [1, 0, '1 panel waiting for art'],
  [2, 0, '2 panels waiting for art'],
  [3, 1, '1 of 3 panels have art'],
  [1, 1, 'The panel has art'],
  [4, 4, 'All 4 panels have art'],
])('of %d panels, %d with art: %s', (panels, withArt, label) => {
  expect(panelArtSummaryLabel({ panels, withArt })).toBe(label)
})

test('the panels of a manga are numbered from the right, save those that have a name', () => {
  const layers = [
    { name: 'Panel 1', x: 0, settings: { label: 'Panel 1' } },
    { name: 'The storm', x: 400 },
    { name: 'Panel 3', x: 800, settings: { label: 'Panel 3' } },
  ]
  // The panel at x 800 is read first and becomes Panel 1. The storm takes number 2 without showing
  // it, so the last one is Panel 3.
  const numbered = numberPanels(normalizePage({ layers }), 'rtl').layers
  expect(numbered.map(({ name, settings }) => [name, settings.label])).toEqual([
    ['Panel 3', 'Panel 3'],
    ['The storm', undefined],
    ['Panel 1', 'Panel 1'],
  ])
})

test('a panel without a name of its own goes by its number', () => {
  expect(panelDisplayName({ name: 'Placeholder' }, 3)).toBe('Panel 3')
  expect(panelDisplayName({ name: ' The storm ' }, 3)).toBe('The storm')
})

// A plain shape falls through to 'image', and two layers are 'several' whatever their types.
test.each([
  [[], 'none'],
  [[{}], 'panel'],
  [[{ type: 'shape' }], 'image'],
  [[{ type: 'shape', settings: { shape: 'speechBubble' } }], 'dialogue'],
  [[{ type: 'text' }], 'text'],
  [[{}, {}], 'several'],
])('a selection of %j is described as "%s"', (layers, description) => {
  expect(describeLayerSelection(normalizePage({ layers }).layers)).toBe(description)
})
