/*
 * Writes scenes in the writer and reads them back from its fields after leaving, reloading,
 * restoring and quitting. The first test approves a scene, changes it and goes back to the
 * approved version; the second quits the Studio right after typing and starts it again. Both make
 * their own universe, movie and scenes beforehand.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a scene is written panel by panel, left in the middle of a word, and brought back to an earlier version', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  const scene = await createRecord(page, scenes, { title: 'Untitled Scene' })
  // The second scene is there to give the writer somewhere to go.
  await createRecord(page, scenes, { title: 'Dawn' })
  await page.goto(new URL(`/studio${scenes}/${scene}/write`, page.url()).href)

  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const keys = page.keyboard
  const saved = () => page.getByText('Saved', { exact: true }).waitFor()

  // A new scene waits for its name. From there, the keyboard is enough.
  await page.getByText('Add a panel to begin.').waitFor()
  await keys.type('The Row')
  await keys.press('Enter')
  // The Enter before this ended the name, this one adds the first panel, and the next goes on from
  // its title to its script.
  await keys.press('Enter')
  await keys.type('Dusk')
  await keys.press('Enter')
  // A heading typed into the script begins a new panel. It is counted by its place, so Panel 12
  // becomes Panel 2, with Night as its title and the unfinished word as its script.
  await keys.type('She lights a lamp.\n# Panel 12: Night\nIt ra')
  // Left without waiting for Saved, so leaving itself has to keep the last letters.
  await page.getByRole('link', { name: 'Dawn' }).first().click()
  await page.getByRole('heading', { name: 'Dawn' }).waitFor()
  await page.getByRole('link', { name: 'The Row' }).first().click()
  await expect.poll(() => field('Panel 2 script').inputValue()).toBe('It ra')
  // Needs no polling, as the script of the same panel is already there.
  expect(await field('Panel 2 title').inputValue()).toBe('Night')

  await press('Details')
  await press('Approve scene')
  await page.getByText('Version 1 · Approved').waitFor()
  await press('Close Scene details')
  await field('Panel 2 script').fill('It snows.')
  // Without this wait the reload could come before the change is stored.
  await saved()
  await page.reload()
  await expect.poll(() => field('Panel 2 script').inputValue()).toBe('It snows.')
  await press('Details')
  await press('Restore to draft')
  await page
    .getByRole('dialog', { name: 'Restore version 1' })
    .getByRole('button', { name: 'Restore to draft' })
    .click()
  // Version 1 was approved while the script still ended in the middle of the word, so that is what
  // comes back.
  await expect.poll(() => field('Panel 2 script').inputValue()).toBe('It ra')
  // What it replaced is kept.
  await page.getByText('Earlier versions').click()
  await page.getByRole('button', { name: /^Version 2/ }).click()
  await expect.poll(() => field('Panel 2 script').inputValue()).toBe('It snows.')
})

test('the last words typed before the Studio is quit are kept', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  // The scene is made while its address is put together, and its id becomes part of the path.
  const address = new URL(
    `/studio${scenes}/${await createRecord(page, scenes, { title: 'Dawn' })}/write`,
    page.url(),
  )
  await page.goto(address.href)
  await page.getByText('Add a panel to begin.').waitFor()
  await page.getByRole('button', { name: 'Add panel' }).click()
  await page.keyboard.type('Lamps at the quay')
  // Nothing is waited for between the last letter and quitting, so the words have to be kept on
  // the way out.
  await studio.quit()

  await studio.start()
  // The window is still being set up until it shows something.
  await studio.page.getByRole('button', { name: 'Ada Byron' }).waitFor()
  // The page from the top of the test belongs to the run that was quit. From here on it is taken
  // from the studio again.
  await studio.page.goto(address.href)
  const title = studio.page.getByRole('textbox', { name: 'Panel 1 title' })
  await expect.poll(() => title.inputValue()).toBe('Lamps at the quay')
})
