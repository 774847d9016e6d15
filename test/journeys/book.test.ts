/*
 * Drives a comic book's chapters through a browser, first as cards and then as rows of the script
 * tab. One order is carried through the whole test: March, June, October becomes June, October,
 * March after the drag, and June, March, October after the key press. Each step starts from what
 * the one before it left.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a book keeps its chapters in the order to which they were brought', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Emberlane' })}`
  const book = `${universe}/books/${await createRecord(page, `${universe}/books`, { name: 'Dark', format: 'comic' })}`
  for (const title of ['March', 'June', 'October']) await createRecord(page, `${book}/chapters`, { title })
  const tab = (name: string) => page.getByRole('tab', { name }).click()

  await page.goto(new URL(`/studio${book}?tab=chapters`, page.url()).href)
  // A locator looks its elements up anew at each use, so `cards` still works after the reload
  // further down.
  const cards = page.getByRole('tabpanel').locator('[data-card-transition]')
  await cards.first().getByText('March').waitFor()
  await cards.first().dragTo(cards.nth(2), { targetPosition: { x: 180, y: 60 } })
  await cards.first().getByText('June').waitFor()
  // A fresh load drops what the page held in memory, so March in third place has to come from
  // storage.
  await page.reload()
  await cards.nth(2).getByText('March').waitFor()

  await tab('Script')
  const rows = page.getByRole('tabpanel').getByRole('listitem')
  await page.getByRole('button', { name: /^Move .* March/ }).press('ArrowUp')
  await rows.nth(1).getByText('March').waitFor()

  // What couldn't be deleted comes back, and the question stays.
  await page.route(`**/api${book}/chapters/*`, (request) =>
    request.request().method() === 'DELETE' ? request.abort() : request.fallback(),
  )
  await rows.first().hover()
  await page.getByRole('button', { name: 'Delete June' }).click()
  const question = page.getByRole('dialog').getByRole('button', { name: 'Delete chapter' })
  await question.click()
  await page.getByText('Failed to delete chapter').waitFor()
  await rows.first().getByText('June').waitFor()
  // The dialog is still open, so the same button is clicked again. With the route still in place,
  // this second request would be aborted as well.
  await page.unrouteAll()
  await question.click()
  await rows.first().getByText('March').waitFor()
  await expect.poll(() => rows.count()).toBe(2)
})
