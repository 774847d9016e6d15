/*
 * Checks what a book design does to a page: which type, paper, ornaments and panel boxes it gives,
 * and what it must leave alone once somebody has put a picture in. Pages are made by `createPage`
 * or `normalizePage`, go through `applyBookDesignToPage`, and are then compared by box, name or
 * settings. The last tests turn to comparison itself, of pages with a design and of one design
 * with another.
 */
import { expect, test } from 'vitest'
import {
  BOOK_DESIGN_PRESETS,
  bookDesignsEqual,
  DEFAULT_BOOK_DESIGN,
} from '@/frontend/lib/records/book-design'
import type { PageLayer } from '@/frontend/lib/records/page'
import { applyBookDesignToPage, pagesMatchBookDesign } from './apply-book-design'
import { createPage } from './create-page'
import { normalizePage } from './normalize-chapter-page'

/**
 * The base for the panel tests. The table below swaps only its `presetId`, so differences in
 * reading direction come from that id.
 */
const comic = { ...DEFAULT_BOOK_DESIGN, presetId: 'comic-classic', panelStyleId: 'clean' }

/**
 * Rounds to tenths, because places worked out as shares of a page carry floating-point noise that
 * would break an exact comparison.
 */
const boxOf = ({ x, y, width, height }: PageLayer) =>
  [x, y, width, height].map((place) => Math.round(place * 10) / 10)

test('a page of prose gets the type, the paper and the ornaments of its design', () => {
  const { layers, background, metadata } = applyBookDesignToPage(
    createPage({ templateId: 'prose' }),
    DEFAULT_BOOK_DESIGN,
  )
  // The order of the layers matters here: the body comes first and the flourish fourth, with two
  // other layers skipped between them.
  const [body, , , flourish] = layers
  expect(body && boxOf(body)).toEqual([288, 459, 1224, 1890])
  expect(body?.settings).toMatchObject({ lineHeight: 1.55, fontFamily: 'Times New Roman', color: '#322b25' })
  expect(flourish && boxOf(flourish)).toEqual([864, 278.1, 72, 8.1])
  expect(flourish?.zIndex).toBe(0)
  expect({ background, metadata }).toEqual({
    background: { type: 'color', color: '#f3ead6' },
    metadata: { bookDesignPresetId: 'heritage' },
  })
})

test('a design replaces the ornaments of the one before, but no picture that somebody has put in', () => {
  const designs = BOOK_DESIGN_PRESETS.map(({ design }) => design)
  // Each design is laid on the page that the one before it left, so ornaments that weren't removed
  // would pile up here.
  const page = designs.reduce(applyBookDesignToPage, createPage({ templateId: 'prose' }))
  // Applying the last design a second time shows that its ornaments are replaced and not doubled.
  const again = applyBookDesignToPage(page, designs.at(-1))
  expect(again.layers.map(({ name }) => name)).toEqual(['Text 1', 'Archive plate', 'Archive margin rule'])

  const layers = again.layers.map((layer) =>
    layer.name === 'Archive plate' ? { ...layer, settings: { imageUrl: 'ship.png' } } : layer,
  )
  const filled = { ...again, layers }
  // Tries the same design again and then a different one. Both must leave exactly one plate, the
  // filled one: a fresh empty plate beside it would add an undefined picture to the list.
  for (const design of [designs.at(-1), DEFAULT_BOOK_DESIGN]) {
    const plates = applyBookDesignToPage(filled, design).layers.filter(({ name }) => name === 'Archive plate')
    expect(plates.map(({ settings }) => settings.imageUrl)).toEqual(['ship.png'])
  }
})

// The gutter is 50 in each direction. In `hero-left` the tall panel ends at 149 + 820 = 969 and
// the next column starts at 1019; the upper panel on the right ends at 1503 and the lower one
// starts at 1553. `blank` lists no boxes, so it must have no panels.
test.each([
  ['hero-left', 'comic-classic', [149, 149, 820, 2758], [1019, 149, 820, 1354], [1019, 1553, 820, 1354]],
  ['hero-right', 'comic-classic', [1019, 149, 820, 2758], [149, 149, 820, 1354], [149, 1553, 820, 1354]],
  ['wide-bottom', 'comic-classic', [149, 149, 820, 1354], [1019, 149, 820, 1354], [149, 1553, 1690, 1354]],
  // Manga are read from the right.
  ['manga-grid', 'manga-classic', [149, 149, 1690, 1268], [1019, 1467, 820, 1440], [149, 1467, 820, 1440]],
  ['splash', 'comic-classic', [149, 149, 1690, 2758]],
  ['blank', 'comic-classic'],
])('the panels of %s in the design %s', (templateId, presetId, ...boxes) => {
  const page = applyBookDesignToPage(createPage({ presetId: 'us-comic', templateId }), { ...comic, presetId })
  expect(page.layers.map(boxOf)).toEqual(boxes)
  expect(page.layers.map(({ name }) => name)).toEqual(boxes.map((_box, index) => `Panel ${index + 1}`))
})

test('panels stay where they are once one of them has a picture', () => {
  // One picture among two panels is enough to hold both in place, while the style of the design,
  // such as its stroke, still reaches the filled one.
  const layers = [{ x: 5, settings: { imageUrl: 'ship.png' } }, { x: 7 }]
  const page = applyBookDesignToPage(normalizePage({ templateId: 'grid-1x1', layers }), comic)
  expect(page.layers.map(({ x }) => x)).toEqual([5, 7])
  expect(page.layers[0]?.settings).toMatchObject({ imageUrl: 'ship.png', stroke: '#cbd5e1' })
})

test('words on a picture keep their colour', () => {
  const background = { type: 'image', imageUrl: 'sea.png' }
  // White lettering is readable on the picture, so only the font may change to that of the design.
  const layers = [{ type: 'text', name: 'Chapter title', settings: { color: '#ffffff' } }]
  const page = applyBookDesignToPage(normalizePage({ background, layers }), DEFAULT_BOOK_DESIGN)
  expect(page.background).toMatchObject(background)
  expect(page.layers[0]?.settings).toMatchObject({ fontFamily: 'Georgia', color: '#ffffff' })
})

test('pages match the design that they were given, until anything of it changes', () => {
  const page = applyBookDesignToPage(createPage({ templateId: 'prose' }), DEFAULT_BOOK_DESIGN)
  const matches = (design: object, pages = [page]) =>
    pagesMatchBookDesign(pages, { ...DEFAULT_BOOK_DESIGN, ...design })
  // Colours are compared without regard to upper and lower case.
  expect(matches({ paperColor: '#F3EAD6' })).toBe(true)
  // Without pages there is nothing that could match, so the answer is false and not true by
  // default.
  expect(matches({}, [])).toBe(false)
  for (const change of [
    { inkColor: '#000000' },
    { bodyFont: 'Arial' },
    { paperColor: '#fff' },
    { pagePresetId: 'a4' },
  ]) {
    // The change is passed as the message, so that a failure in this loop tells which field was
    // missed.
    expect(matches(change), JSON.stringify(change)).toBe(false)
  }
})

// An empty sequence equals a missing one and the case of a colour is ignored, but the case of a
// font name counts.
test.each([
  [{ paperColor: '#F3EAD6', pageSequence: [] }, true],
  [{ bodyFont: 'times new roman' }, false],
  [{ pageSequence: ['splash'] }, false],
])('the default design with %j is the same: %s', (change, same) => {
  expect(bookDesignsEqual({ ...DEFAULT_BOOK_DESIGN, ...change }, DEFAULT_BOOK_DESIGN)).toBe(same)
})
