/*
 * Follows a two-panel comic page through generated, dropped and chosen pictures, a speech bubble
 * and the book cover. Most steps are checked against the stored chapter and not the screen, since
 * the point is that work arrives even when its page is no longer open. Two requests are held back
 * on purpose to force the awkward order: the script comes after its panel was asked about, and an
 * upload ends after another page was opened.
 */
import type { Route } from 'playwright-core'
import { expect, test } from 'vitest'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { beginComic } from '../support/begin-comic'
import { createRecord } from '../support/create-record'
import { dropPictures } from '../support/drop-pictures'

const script = '# Panel 1\n\nFog over the harbour.\n\n# Panel 2\n\nA red lighthouse at night.'

test('panels get pictures and words, also when their page is left, and the finished front stands for the book', async () => {
  const { page, book, chapter, press } = await beginComic()
  await createRecord(page, `${chapter}/script-revisions`, { content: script })
  const read = (path: string) => page.evaluate(async (path) => (await fetch(`/api${path}`)).json(), path)
  const layers = async (): Promise<PageLayer[]> =>
    (await read(chapter)).pages.flatMap(({ layers }: ChapterPage) => layers)
  // Gives one entry for each panel, in page order, and undefined for a panel without a picture.
  // The place in the list thus tells which panel was filled.
  const pictures = async () =>
    (await layers()).flatMap(({ type, settings }) => (type === 'placeholder' ? [settings.imageUrl] : []))
  const picture = expect.stringMatching(/^\/images\//)

  // The script arrives after its panel's picture was asked for.
  const asking = page.getByRole('button', { name: 'Generate art', exact: true })
  // Holds the request until the button for the selected panel shows, and half a second longer, so
  // that the click on it comes first.
  const late = async (route: Route) => {
    await asking.waitFor()
    await page.waitForTimeout(500)
    await route.continue()
  }
  await page.route('**/script-revisions*', late, { times: 1 })
  await page.goto(new URL(`/studio${chapter}`, page.url()).href)
  await press('Add the first page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: '1x2', exact: true }).click()

  // Asked for, the picture finds its panel by itself.
  await page.getByText('Panel 2', { exact: true }).last().click({ force: true })
  await asking.click()
  // The dialog may open before the script is there, so its text is polled until the words of panel
  // 2 have come in.
  await expect
    .poll(() => page.getByRole('dialog').getByRole('textbox').first().textContent())
    .toContain('A red lighthouse at night.')
  await press('Generate')
  await press('Close')
  await page.getByRole('link', { name: 'Back to book' }).click()
  // The page was left right after asking, so the picture has to reach the second panel without an
  // open editor.
  await expect.poll(pictures, { timeout: 60_000 }).toEqual([undefined, picture])
  // The keys count panels from 0, so the second panel is 1.
  expect((await read(chapter)).panel_images).toEqual({ 1: (await pictures())[1] })

  await page.goBack()
  await page.getByRole('button', { name: 'Page layouts' }).waitFor()
  const panel = page.getByText('Panel 1', { exact: true }).last()
  // By the time the file is stored, another page is open.
  const secondPage = page.getByLabel('Page 2', { exact: true })
  // Must be in place before the drop, or the upload could end while the first page is still open.
  await page.route('**/api/upload*', (route) => secondPage.waitFor().then(() => route.continue()), {
    times: 1,
  })
  await dropPictures(page.locator('[data-page-surface]'), ['fog.webp'], panel)
  await press('Page')
  // The new page adds two empty panels at the end. The late picture belongs to the first entry,
  // where it was dropped, and not to the page now shown.
  await expect.poll(pictures).toEqual([picture, picture, undefined, undefined])

  // A locator is looked up anew at each use, so this is now Panel 1 of the second page, the third
  // entry in the list.
  await panel.click({ force: true })
  await press('Choose a picture')
  await page.getByRole('dialog').locator('img').first().click()
  await press('Use this picture')
  await expect.poll(pictures).toEqual([picture, picture, picture, undefined])

  await press('Add to page')
  await page.getByRole('menuitem', { name: 'Dialogue in this panel' }).click()
  // The page itself takes the presses, and finds what lies there.
  await page.getByText('New bubble', { exact: true }).last().dblclick({ force: true })
  await page.keyboard.press('ControlOrMeta+A')
  await page.keyboard.type('Who lit th')
  await page.getByRole('link', { name: 'Back to book' }).click()
  const words = async () => (await layers()).map(({ settings }) => (settings as { text?: string }).text)
  // On a list, toContain wants an entry that is equal as a whole, so a bubble cut short at "Who
  // lit" would not do.
  await expect.poll(words).toContain('Who lit th')

  await page.goto(new URL(`/studio${book}/covers/front_cover`, page.url()).href)
  await press('Update book cover')
  await page.getByText('Cover updated in Media').waitFor()
  const { profile_image: cover } = await read(book)
  const size = await page.evaluate(async (path) => {
    const { width, height } = await createImageBitmap(await (await fetch(`/api${path}`)).blob())
    // Gives 1 when the cover fills a box of 1200 by 1800 on at least one side and exceeds it on
    // neither: 1200 by 1700 gives max(1, 0.94) = 1. Two digits leave room for less than 0.005,
    // about 6 pixels of the width.
    return Math.max(width / 1200, height / 1800)
  }, cover)
  expect(size).toBeCloseTo(1, 2)
})
