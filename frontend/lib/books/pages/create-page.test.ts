/*
 * Checks the pixel geometry of new pages: which boxes a layout yields on a format, where slanted
 * edges meet, and what fills in when a format or size is of no use. Expected boxes read x, y,
 * width, height in page pixels, after rounding. Whole pages go through createPage, while slanted
 * edges and style metrics are tested on the builders themselves.
 */
import { expect, test } from 'vitest'
import { createPage } from './create-page'
import { buildDynamicLayout } from './dynamic-layouts'
import { getDefaultPageSetup } from './page-presets'
import { buildGridLayout } from './panel-layouts'
import { getPanelStyleMetrics } from './panel-styles'

const boxesOf = (layers: { x: number; y: number; width: number; height: number }[]) =>
  layers.map(({ x, y, width, height }) => [x, y, width, height].map(Math.round))

// The us-comic cases with a margin share an inner area of 1690 by 2758 that starts at 149, 149. In
// the wide top, 0.52 of 2758 rounds to 1434, so the lower row starts at 149 + 1434 + 50 = 1633 and
// is 1274 high. The two rows that list no boxes expect a page without layers.
test.each([
  [
    'us-comic',
    'comic-grid',
    [149, 149, 820, 1354],
    [1019, 149, 820, 1354],
    [149, 1553, 820, 1354],
    [1019, 1553, 820, 1354],
  ],
  ['us-comic', 'dynamic-wide-top', [149, 149, 1690, 1434], [149, 1633, 820, 1274], [1019, 1633, 820, 1274]],
  ['us-comic', 'dynamic-wide-bottom', [149, 149, 820, 1274], [1019, 149, 820, 1274], [149, 1473, 1690, 1434]],
  ['us-comic', 'dynamic-big-right', [149, 149, 660, 1354], [149, 1553, 660, 1354], [859, 149, 980, 2758]],
  ['us-comic', 'manga-grid', [149, 149, 1690, 1268], [149, 1467, 820, 1440], [1019, 1467, 820, 1440]],
  ['us-comic', 'focus-inset', [149, 149, 1690, 2758], [1009, 2068, 755, 764]],
  ['us-comic', 'full-bleed', [0, 0, 1988, 3056]],
  ['us-comic', 'splash', [149, 149, 1690, 2758]],
  ['us-comic', 'hero-left'],
  ['us-comic', 'grid-2x'],
  ['book-6x9', 'prose', [180, 180, 1440, 2340]],
  ['book-letter', 'prose', [191, 191, 2168, 2918]],
])('a new page of %s with the layout %s', (presetId, templateId, ...boxes) => {
  expect(boxesOf(createPage({ presetId, templateId }).layers)).toEqual(boxes)
})

test.each([
  ['dynamic-diagonal-halves', '0,0 1000,0 1000,660 0,340', '0,340 1000,660 1000,1000 0,1000'],
  [
    'dynamic-big-angled-base',
    '0,0 1000,0 1000,545 0,495',
    '0,495 500,520 500,1000 0,1000',
    '500,520 1000,545 1000,1000 500,1000',
  ],
  [
    'dynamic-staggered-thirds',
    '0,0 1000,0 1000,303 0,258',
    '0,258 1000,303 1000,598 0,643',
    '0,643 1000,598 1000,1000 0,1000',
  ],
  [
    'dynamic-side-diagonal',
    '0,0 558,0 603,1000 0,1000',
    '558,0 1000,0 1000,500 580,500',
    '580,500 1000,500 1000,1000 603,1000',
  ],
])('panels share the slanted edges of %s', (id, ...outlines) => {
  const panels = buildDynamicLayout(id, 1000, 1000, { marginPx: 0, gutterPx: 0 })
  // Corner points are shares of a panel's own box, so they are turned back into page pixels before
  // neighbours can be compared. Object.values follows the order in which the corners were built:
  // clockwise from the top left.
  const drawn = panels.map(({ x, y, width, height, settings }) =>
    Object.values(settings.cornerPoints ?? {})
      .map((corner) => `${Math.round(x + corner.x * width)},${Math.round(y + corner.y * height)}`)
      .join(' '),
  )
  expect(drawn).toEqual(outlines)
})

test('a style brings its own margin, gutter and outline', () => {
  const metrics = getPanelStyleMetrics(2079, 2953, 'manga-tight')
  expect(metrics).toEqual({ marginPx: 114, gutterPx: 29, strokeWidth: 5 })
  // Two columns leave (2079 - 2 * 114 - 29) / 2 = 911 for each panel, and three rows leave (2953 -
  // 2 * 114 - 2 * 29) / 3 = 889. The last panel therefore starts at 1054, 1950.
  const panels = buildGridLayout(2, 3, 2079, 2953, { stylePresetId: 'manga-tight' })
  expect(boxesOf(panels).at(-1)).toEqual([1054, 1950, 911, 889])
})

test('a page of an unknown format is a page of a novel, unless its size is given', () => {
  // A width of 0 counts as not given, so the format's 1800 takes its place, while the dpi of 72 is
  // kept.
  expect(createPage({ presetId: 'scroll', widthPx: 0, dpi: 72 })).toMatchObject({
    preset: 'book-6x9',
    widthPx: 1800,
    dpi: 72,
  })
  expect(createPage({ presetId: 'a4', widthPx: 500, index: 2 })).toMatchObject({
    name: 'Page 3',
    widthPx: 500,
  })
})

test.each([
  [' Manga ', 'manga-b5', 'blank'],
  ['custom', 'book-letter', 'blank'],
])('a book of the format "%s" begins with a page of %s', (format, presetId, templateId) => {
  expect(getDefaultPageSetup(format)).toEqual({ presetId, templateId })
})
