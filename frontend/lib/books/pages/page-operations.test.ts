/*
 * Checks how pages are renumbered and renamed when moved, deleted or copied, and that a following
 * page takes over the layout of the open one.
 */
import { expect, test } from 'vitest'
import { createPage } from './create-page'
import { layOutPage } from './lay-out-page'
import { copyPage, deletePage, movePage, nextPage } from './page-operations'

/**
 * `Opening` is the one name that doesn't follow from its place.
 */
const pages = ['Page 1', 'Opening', 'Page 3', 'Page 4'].map((name, index) => ({
  ...createPage({ index }),
  name,
}))
const names = (result: readonly { name: string; order: number }[]) =>
  result.map(({ name, order }) => `${order} ${name}`)

test('a page without a name of its own is called by its place, wherever it goes', () => {
  // `Page 3` moves to the second place and becomes `Page 2`, while `Opening` keeps its name. The
  // first page cannot go further up.
  expect(names(movePage(pages, 2, 'up'))).toEqual(['0 Page 1', '1 Page 2', '2 Opening', '3 Page 4'])
  expect(names(movePage(pages, 0, 'up'))).toEqual(names(pages))
  expect(names(deletePage(pages, pages[0]?.id ?? ''))).toEqual(['0 Opening', '1 Page 2', '2 Page 3'])
  const [, opening = createPage()] = pages
  expect(names([copyPage(opening, pages)])).toEqual(['4 Page 5'])
})

test('the panels of the next page look like those of the open one', () => {
  const settings = { layoutId: 'grid-1x2', cellType: 'placeholder', stylePresetId: 'manga-tight' } as const
  const open = layOutPage(createPage(), settings, [])
  // Ids differ from page to page, so they are left out of the comparison.
  const panels = ({ layers }: typeof open) => layers.map(({ id: _id, ...panel }) => panel)
  expect(panels(nextPage([open], open, undefined))).toEqual(panels(open))
})
