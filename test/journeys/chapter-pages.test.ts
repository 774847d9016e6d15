/*
 * Gives a comic chapter two pages with different layouts, swaps them, deletes one and takes that
 * back. It then leaves for the book and reads the chapter from the API, so the last check is about
 * what was stored and not about what the editor shows.
 */
import { expect, test } from 'vitest'
import { beginComic } from '../support/begin-comic'

test('a chapter gets its pages beside its script, and they are stored when somebody leaves', async () => {
  const { page, book, chapter, press } = await beginComic()
  // The menu before may still be closing.
  const choose = (name: string) => page.getByRole('menuitem', { name, exact: true }).last().click()

  await page.goto(new URL(`/studio${book}?tab=chapters`, page.url()).href)
  await page.getByRole('link', { name: 'Lamps' }).click()
  await press('Add the first page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: '1x2' }).click()
  await press('Page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: 'Diagonal split' }).click()
  // The diagonal page moves to the front, so the 1x2 page is now page 2 and is the one deleted and
  // brought back. Names go with the place: the diagonal page ends up as Page 1.
  await press('More for page 2')
  await choose('Move up')
  await press('More for page 2')
  await choose('Delete page')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete page' }).click()
  await press('Undo')

  await press('Script')
  await page.getByRole('button', { name: 'Edit script' }).waitFor()
  expect(new URL(page.url()).searchParams.get('mode')).toBe('script')
  await press('Pages')
  await page.getByRole('link', { name: 'Back to book' }).click()
  // The count in the link shows that the book knows both pages before the API is asked.
  await page.getByRole('link', { name: /Lamps.*2 pages/ }).waitFor()
  const { pages } = await page.evaluate(async (path) => (await fetch(`/api${path}`)).json(), chapter)
  expect(pages).toMatchObject([
    { name: 'Page 1', templateId: 'dynamic-diagonal-halves' },
    { name: 'Page 2', templateId: 'grid-1x2' },
  ])
})
