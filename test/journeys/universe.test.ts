/*
 * Takes one universe from its first opening to its deletion. Its records are made through the API,
 * and the page is then used as a person would: reading, searching, going to a character and back,
 * reloading. Much of it concerns the browser's history, which must restore the tab that was left,
 * skip changes of tab, and show a deleted world as not found. The rename has to come before the
 * deletion, which looks for the new name.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a world is opened, read, found again where it was left, and deleted', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const lore = '# The tide\n\nEvery seventh year the sea forgets to return.'
  const id = await createRecord(page, '/universes', {
    name: 'The Hollow Tide',
    genre: 'noir',
    description: lore,
  })
  // One more than the row on the overview holds, so that its limit shows.
  for (let number = 1; number <= 9; number++) {
    await createRecord(page, `/universes/${id}/characters`, { name: `Sailor ${number}` })
  }
  await createRecord(page, `/universes/${id}/books`, { name: 'Tide Tables', format: 'comic' })

  // The records were made past the page, so the list has to be asked for again.
  await page.getByRole('button', { name: 'Refresh' }).click()
  await page.getByRole('link', { name: /^The Hollow Tide/ }).click()
  const world = page.getByRole('region', { name: 'The Hollow Tide, the world' })
  await world.getByText('Every seventh year the sea forgets to return.').waitFor()
  // The row shows the newest eight of them.
  const sailors = page.getByRole('region', { name: 'Characters' })
  // Waiting for the newest one first makes sure that the row has loaded, because `count` does not
  // wait.
  await sailors.getByRole('link', { name: 'Sailor 9' }).waitFor()
  expect(await sailors.getByRole('link').count()).toBe(8)

  await world.getByRole('button', { name: 'Read the lore' }).click()
  await page.getByRole('heading', { name: 'The tide' }).waitFor()
  await page.getByRole('tab', { name: 'Overview' }).click()
  await sailors.getByRole('button', { name: 'See all' }).click()
  // With numbers up to 9, only Sailor 1 fits; a tenth would match as well. The small letter shows
  // that case does not matter.
  await page.getByRole('searchbox', { name: 'Search characters' }).fill('sailor 1')
  await expect.poll(() => sailors.getByRole('link', { name: /^Sailor/ }).count()).toBe(1)

  // The address keeps the tab, also for who comes back from a page that was opened there.
  await page.reload()
  await sailors.getByRole('link', { name: 'Sailor 3' }).click()
  // The character's address names the tab it was opened from.
  await page.waitForURL('**/characters/*?backTab=characters')
  await page.goBack()
  await sailors.getByRole('link', { name: 'Sailor 3' }).waitFor()
  await page.getByRole('tab', { name: 'Books' }).click()
  await page.getByRole('link', { name: /^Tide Tables/ }).waitFor()

  // Saved in an editor, the world shows its new name when the person returns to it.
  await page.evaluate(async (id) => {
    const headers = { 'content-type': 'application/json' }
    await fetch(`/api/universes/${id}`, { method: 'PUT', headers, body: '{"name":"The Returning Tide"}' })
    // The request above goes past the page. This mark and the `focus` event stand for a person
    // coming back from an editor, upon which the heading must change without a reload.
    sessionStorage.setItem(`universe-edit-${id}`, String(Date.now()))
    window.dispatchEvent(new Event('focus'))
  }, id)
  await page.getByRole('heading', { name: 'The Returning Tide' }).waitFor()

  // Tabs are no steps of the history: before the world came the list of all.
  await page.goBack()
  await page.getByRole('link', { name: /^The Returning Tide/ }).click()
  await page.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete universe' }).click()
  const dialog = page.getByRole('dialog', { name: 'Delete Universe' })
  const confirm = dialog.getByRole('button', { name: 'Delete Universe' })
  // A trailing space is enough to keep the deletion locked; `fill` then replaces the whole text
  // with the exact word.
  await dialog.getByRole('textbox').fill('DELETE ')
  expect(await confirm.isDisabled()).toBe(true)
  await dialog.getByRole('textbox').fill('DELETE')
  await confirm.click()
  await page.getByText('No universes yet').waitFor()
  // The step back leads to the address of the deleted world, which must say so and not show a
  // remembered copy.
  await page.goBack()
  await page.getByRole('heading', { name: 'Universe not found' }).waitFor()
})
