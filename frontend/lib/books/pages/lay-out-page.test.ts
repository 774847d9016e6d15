/*
 * Checks what a page keeps and loses when it is laid out anew. One test follows pictures from old
 * panels into a grid, the other takes a page through a saved layout onto a smaller page.
 */
import { expect, test } from 'vitest'
import { createPage } from './create-page'
import { layOutPage } from './lay-out-page'
import { pageToLayoutTemplateLayers } from './layout-template'
import { normalizeLayer } from './normalize-chapter-page'
import type { PanelLayoutSettings } from './panel-layout-settings'

/**
 * `fields` come last, so they can also replace the type, as they do for the words.
 */
const panel = (id: string, fields: object) =>
  normalizeLayer({ id, type: 'placeholder', width: 500, height: 250, ...fields })
const settings: PanelLayoutSettings = {
  layoutId: 'grid-2x2',
  cellType: 'placeholder',
  stylePresetId: 'manga-tight',
}

test('a grid takes over the pictures of the old panels, lowest first, and nothing else', () => {
  const layers = [
    panel('upper', { zIndex: 3, settings: { imageUrl: '/second.webp' } }),
    panel('empty', { zIndex: 2 }),
    panel('lower', { zIndex: 1, settings: { imageUrl: '/first.webp' } }),
    panel('words', { type: 'bubble', zIndex: 4 }),
  ]
  // By `zIndex` the old panels are lower, empty, upper. The empty one uses up the second place, so
  // the second picture lands in the third.
  const page = layOutPage({ ...createPage(), layers }, settings, [])
  const pictures = page.layers.map(({ type, settings: { imageUrl } }) => [type, imageUrl])
  expect(pictures).toEqual([
    ['placeholder', '/first.webp'],
    ['placeholder', undefined],
    ['placeholder', '/second.webp'],
    ['placeholder', undefined],
  ])
})

test('a saved layout fits any page, and brings neither pictures nor script of the one it was made of', () => {
  const story = { imageUrl: '/a.webp', takes: ['/a.webp'], panelScript: 'Milo waits.', sourcePanelIndex: 2 }
  const layers = pageToLayoutTemplateLayers(
    [
      panel('panel', { x: 100, y: 200, settings: { ...story, fill: '#123456' } }),
      panel('inner', { parentId: 'panel' }),
      panel('figure', { type: 'image', settings: { breakoutPanelId: 'panel' } }),
      panel('words', { type: 'text' }),
    ],
    1000,
    1000,
  )
  const template = { id: 'saved', name: 'Saved', layers }
  const small = { ...createPage(), widthPx: 500, heightPx: 500 }
  const page = layOutPage(small, { ...settings, layoutId: 'saved' }, [template])
  // The layout comes from a page of 1000 and goes onto one of 500, so all is halved: x 100 becomes
  // 50, width 500 becomes 250. The list has to match in length too, so the inner panel, the figure
  // and the text must be gone.
  expect(page).toMatchObject({ templateId: 'custom', layers: [{ x: 50, y: 100, width: 250, height: 125 }] })
  expect(page.layers[0]?.settings).toMatchObject({ fill: '#123456' })
  // `toMatchObject` would pass over keys that are left, so they are looked for by name.
  expect(Object.keys(page.layers[0]?.settings ?? {}).filter((key) => key in story)).toEqual([])
})
