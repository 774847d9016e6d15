/*
 * Pins down how stored layers, settings and whole pages are repaired: damaged values fall back or
 * are clamped, and unknown page fields go. The later tests run a page through `normalizePage`
 * twice, since a second pass must neither lift pictures again nor replace objects that are already
 * whole.
 */
import { expect, test } from 'vitest'
import { normalizeEach, normalizeLayer, normalizePage } from './normalize-chapter-page'
import { normalizeLayerSettings } from './normalize-layer-settings'

// Strings are not read as numbers, so an x of '12' becomes 0. A zIndex of 4.9 is cut to 4, and a
// width of -4 is raised to 1.
test.each([
  [{ type: 'video' }, { type: 'placeholder', name: 'Panel 3', zIndex: 3, width: 300, height: 200 }],
  [
    { name: '  ', visible: 'no', locked: 1 },
    { name: 'Panel 3', visible: true, locked: false },
  ],
  [
    { type: 'text', name: ' Title ', visible: false, width: -4 },
    { name: 'Title', visible: false, width: 1 },
  ],
  [
    { x: '12', y: -3.5, zIndex: 4.9 },
    { x: 0, y: -3.5, zIndex: 4 },
  ],
])('the third layer, stored as %j, is %j', (stored, layer) => {
  // Index 2 makes this the third layer, which gives the name `Panel 3` and the zIndex 3 where none
  // is stored.
  expect(normalizeLayer(stored, 2)).toMatchObject(layer)
})

// A tailX of 1.2 is clamped to 0.98 while the tip stays at 1.2, because the tip starts from the
// stored value and has the wider range. The bumpCount of 7.5 shows that counts are clamped but not
// rounded.
test.each([
  ['placeholder', {}, { strokeStyle: 'solid', strokeRoughness: 1, cornerRadius: 0 }],
  ['placeholder', { panelScript: 'Rain.', imageZoom: 9 }, { panelScript: 'Rain.', imageZoom: 4 }],
  ['image', { imageZoom: null, cornerPoints: 'none' }, { imageZoom: 1, cornerPoints: undefined }],
  ['shape', { cornerRadius: 3 }, { shape: 'rectangle', cornerRadius: 0.5, trapezoidInset: 0.16 }],
  [
    'shape',
    { cornerPoints: { topLeft: { x: 2, y: 'a' } } },
    {
      cornerPoints: {
        topLeft: { x: 1, y: 0 },
        topRight: { x: 1, y: 0 },
        bottomRight: { x: 1, y: 1 },
        bottomLeft: { x: 0, y: 1 },
      },
    },
  ],
  ['bubble', { shape: 'heart', tailX: 1.2 }, { shape: 'speechBubble', tailX: 0.98, tailTipX: 1.2 }],
  ['bubble', { shape: 'thoughtBubble', tailX: 0.1 }, { tailTipX: 0.79, tailTipY: 0.96 }],
  [
    'bubble',
    { bumpCount: 7.5, rayCount: 40, variationSeed: -5 },
    { bumpCount: 7.5, rayCount: 28, variationSeed: 0 },
  ],
  ['bubble', { outlineStyle: 'wavy', shadow: 'true' }, { outlineStyle: undefined, shadow: false }],
  ['text', 'damaged', {}],
  [
    'text',
    { text: null, fontSize: '40', color: 5, sourcePanelIndex: null },
    { text: undefined, fontSize: undefined, color: undefined, sourcePanelIndex: null },
  ],
] as const)('settings of a %s stored as %j hold %j', (type, stored, settings) => {
  const normalized = normalizeLayerSettings(type, stored)
  // Laying the expected settings over the result must change nothing, so a row names only the
  // settings it cares about. An expected undefined also matches a setting that is absent.
  expect({ ...normalized, ...settings }).toEqual(normalized)
})

// A height of 0.4 is cut to 0 and then raised to 1, whereas a dpi of 0 falls back to 300. Entries
// that are no records drop out before layers are numbered, hence `Text 1` for the second entry.
test.each([
  [
    { widthPx: '2000', heightPx: 0.4 },
    { widthPx: 1800, heightPx: 1, dpi: 300, preset: 'book-6x9' },
  ],
  [
    { widthPx: 2479.9, dpi: 0, notes: 'mine' },
    { widthPx: 2479, dpi: 300, name: 'Page 2', order: 1, templateId: 'blank' },
  ],
  [{ background: { type: 'photo', color: '' } }, { background: { type: 'color', color: '#ffffff' } }],
  [{ layers: [null, { type: 'text' }, 'text'], metadata: 'cover' }, { layers: [{ name: 'Text 1' }] }],
])('the second page, stored as %j, is %j', (stored, page) => {
  const normalized = normalizePage(stored, 1)
  expect(normalized).toMatchObject(page)
  expect(normalized).not.toHaveProperty('notes')
})

test('pictures that step out of their panel are lifted above the page once, and then stay where they are put', () => {
  const breakout = { type: 'image', parentId: 'panel', zIndex: 2, settings: { breakoutPanelId: 'panel' } }
  const page = normalizePage({ layers: [breakout, { id: 'panel', zIndex: 7 }, breakout] })
  // The highest zIndex is 7, so the two pictures get 8 and 9 in list order and lose their parent,
  // while the panel keeps its place.
  expect(page.layers.map(({ zIndex, parentId }) => [zIndex, parentId])).toEqual([
    [8, undefined],
    [7, undefined],
    [9, undefined],
  ])
  // The first pass has marked both pictures with `breakoutStackVersion`, so a zIndex lowered to 1
  // now holds.
  const lowered = { ...page, layers: page.layers.map((layer) => ({ ...layer, zIndex: 1 })) }
  expect(normalizePage(lowered).layers.map(({ zIndex }) => zIndex)).toEqual([1, 1, 1])
})

test('what is whole stays the same object, also beside a change', () => {
  const cornerPoints = { topLeft: { x: 0.1, y: 0 } }
  const layers = [{ type: 'bubble' }, { type: 'placeholder', settings: { cornerPoints } }, { type: 'image' }]
  const page = normalizePage({ layers, metadata: { role: 'cover' } })
  expect(normalizePage(page)).toBe(page)
  expect(normalizeEach([page], normalizePage)[0]).toBe(page)
  // Only the first layer is damaged here; the others are the very objects of the first pass, and
  // the second must hand them back.
  const moved = {
    ...page,
    layers: page.layers.map((layer, index) => (index ? layer : { ...layer, x: 'left' })),
  }
  const again = normalizePage(moved)
  expect(again.layers[0]).toMatchObject({ x: 0 })
  expect(again.layers[1]).toBe(page.layers[1])
})
