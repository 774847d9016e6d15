/*
 * Takes a book from written text to a printed file: pages are built from the chapter, the drawn
 * ones restored, the build repeated, and the result exported and read. Page names are fetched from
 * the API and not taken from the screen. The page count of the PDF then serves as the measure for
 * the reader.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('what is written becomes pages, which can be taken back, read and printed', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page, programs, folder } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Tidewrack' })}`
  const fields = { name: 'Low Water', format: 'book' }
  const book = `${universe}/books/${await createRecord(page, `${universe}/books`, fields)}`
  // Pages with names of their own, so that their replacement and their return can both be told by
  // name.
  const drawn = [0, 1].map((index) => ({ ...createPage({ index }), name: `Drawn ${index}` }))
  const chapter = await createRecord(page, `${book}/chapters`, { title: 'The bell', pages: drawn })
  const pageNames = () =>
    page.evaluate(async (path) => {
      const { pages } = (await (await fetch(path)).json()) as { pages: { name: string }[] }
      return pages.map(({ name }) => name).join()
    }, `/api${book}/chapters/${chapter}`)
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()

  // The last word is still on its way when the pages are made.
  await page.goto(new URL(`/studio${book}?tab=script`, page.url()).href)
  await page.getByRole('link', { name: 'The bell' }).click()
  await page.getByLabel('Chapter text').fill('The tide went out. '.repeat(300))
  await page.keyboard.press('End')
  await page.keyboard.type('It rang in the middle of a wo')
  // Leaves without waiting for a save. The broken-off word is looked for in the reader further
  // down.
  await page.goBack()
  await page.getByRole('tab', { name: 'Production' }).click()
  const build = async () => {
    await press('Preview pages from Write')
    await press('Replace reviewed pages')
    await page.getByText('Pages updated · The bell').waitFor()
  }
  await build()
  expect(await pageNames()).toMatch(/^Chapter 1,/)

  // After a reload, the offer to restore can't come from what the page held in memory.
  await page.reload()
  await press('Restore The bell')
  await page.getByText('Restored The bell').waitFor()
  expect(await pageNames()).toBe('Drawn 0,Drawn 1')
  // Built again, because the export below should hold the written text and not the drawn pages.
  await build()

  const place = join(folder, 'low-water.pdf')
  programs.dialogs.accept(place)
  await press('Export book PDF')
  const file = await vi.waitFor(() => readFileSync(place, 'latin1'), { timeout: 60_000 })
  // Without a match this is NaN, and the comparison below fails.
  const count = Number(/\/Count (\d+) /.exec(file)?.[1])
  // The two extra pages are the covers: 5 chapter pages give a count of 7. A comma in a page name
  // would upset the split.
  expect(count).toBe((await pageNames()).split(',').length + 2)

  // The last page before the back cover holds the last word, and is there again when the book is next opened.
  await page.getByRole('tab', { name: 'Books' }).click()
  const open = () => page.getByRole('link', { name: 'Low Water' }).filter({ hasText: 'Open reader' }).click()
  await open()
  await page.getByText(`1 / ${count}`).waitFor()
  await page.keyboard.press('End')
  // End leads to the back cover, and one step left to the last page of text: 6 / 7 in a file of 7.
  await page.keyboard.press('ArrowLeft')
  await page.getByText(`${count - 1} / ${count}`).waitFor()
  await page.getByText('middle of a wo').waitFor()
  await page.getByRole('link', { name: 'Back to book' }).click()
  // No key is pressed this time, so the reader itself has to return to the page where it was left.
  await open()
  await page.getByText(`${count - 1} / ${count}`).waitFor()
})
