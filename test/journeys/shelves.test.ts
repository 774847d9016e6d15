/*
 * Checks the lists that gather characters and books across universes. Records are made through the
 * API in two universes, so that a filter, a search and a failed reload each have something to show
 * and something to leave out. Both halves end by following a link, whose address must carry
 * `backTo` for the way back to the list.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('characters and books of all universes are found, and lead on', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const tide = await createRecord(page, '/universes', { name: 'The Hollow Tide' })
  const ash = await createRecord(page, '/universes', { name: 'Ashen Court' })
  await createRecord(page, `/universes/${tide}/characters`, { name: 'Mara Vane', description: 'A diver.' })
  // The open parenthesis is deliberate: a search that took its words for a regular expression
  // would fail on it.
  const ilse = await createRecord(page, `/universes/${ash}/characters`, { name: 'Ilse (Quill' })
  const book = await createRecord(page, `/universes/${tide}/books`, { name: 'Tidewrack', format: 'book' })
  const chapters = `/universes/${tide}/books/${book}/chapters`
  const chapter = await createRecord(page, chapters, { title: 'Low water' })
  const open = (path: string) => page.goto(new URL(path, page.url()).href)

  await open('/studio/characters')
  await page.getByRole('heading', { name: 'Characters 2' }).waitFor()
  // A single `*` does not cross a slash, so the list of universes fails while requests below a
  // universe, such as its characters, still pass. That is why Mara Vane can be shown beside the
  // alert.
  await page.route('**/api/universes*', (request) => request.abort())
  await page.getByRole('button', { name: 'Refresh' }).click()
  const failure = page.getByRole('alert').getByText('Some of this couldn’t load.')
  await failure.waitFor()
  await page.getByRole('link', { name: 'Mara Vane' }).waitFor()
  // The block has to go before Retry, or the alert would never leave.
  await page.unrouteAll()
  await page.getByRole('button', { name: 'Retry' }).click()
  await failure.waitFor({ state: 'detached' })

  await page.getByRole('combobox', { name: 'Filter by Universe' }).click()
  await page.getByRole('option', { name: 'Ashen Court' }).click()
  await page.getByRole('heading', { name: 'Characters 1' }).waitFor()
  expect(await page.getByRole('link', { name: 'New character' }).getAttribute('href')).toBe(
    `/studio/universes/${ash}/characters/new`,
  )
  const search = page.getByRole('searchbox', { name: 'Search characters...' })
  // Only Mara's description holds this word, and she lives in the other universe, so filter and
  // search together find nobody.
  await search.fill('diver')
  await page.getByText('No characters found matching your criteria').waitFor()
  await search.fill('(quill')
  await page.getByRole('link', { name: 'Ilse (Quill' }).click()
  await page.waitForURL(`**/studio/universes/${ash}/characters/${ilse}?backTo=%2Fstudio%2Fcharacters`)

  await open('/studio/books')
  await page.getByRole('link', { name: 'Tidewrack. 1 chapter' }).hover()
  await page.getByRole('link', { name: 'Continue writing' }).click()
  await page.waitForURL(`**/studio${chapters}/${chapter}/write?continue=1&backTo=%2Fstudio%2Fbooks`)
  const text = page.getByRole('textbox', { name: 'Chapter text' })
  // Continuing to write means the caret is ready: the text field must have the focus without a
  // click.
  await expect.poll(() => text.evaluate((field) => field === document.activeElement)).toBe(true)
})
