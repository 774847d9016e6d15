/*
 * Drives the production of a comic from plan to approval, then cancels and deletes the run, and
 * afterwards looks at a finished film in the same kind of window. Both parts enter through
 * openFactory, which goes from a shelf to a project and opens one run by its name. Several steps
 * use the Enter key, because the test also checks where the keyboard focus goes once a button has
 * done its work.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

async function openFactory(page: Page, shelf: string, project: string, run: string) {
  await page.goto(new URL(`/studio/${shelf}`, page.url()).href)
  await page.getByRole('link', { name: project }).first().click()
  await page.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Open production factory' }).click()
  const factory = page.getByRole('dialog', { name: 'production factory' })
  // The exact name is needed, since a run's name can be part of another button's name.
  await factory.getByRole('button', { name: run, exact: true }).click()
  return factory
}

test('a comic is produced, waits where it needs a person, and can be ended; a finished film plays', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const comic = 'Milo Draws the Dark'
  // The comic's run is named after the project: "Milo Draws the Dark production plan".
  const factory = await openFactory(page, 'books', comic, `${comic} production plan`)
  const status = factory.getByRole('region', { name: 'Production status' })
  await status.getByRole('button', { name: 'Publish plan' }).click()
  await status.getByRole('button', { name: 'Start production' }).click()
  await status.getByRole('button', { name: 'Review' }).click()
  await factory.getByRole('button', { name: 'Advanced details' }).press('Enter')
  // The focus must have moved to an element that contains the details just opened, so that the
  // keyboard can go on from there.
  await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toContain('Output keys')
  await factory.getByRole('tab', { name: 'Overview' }).click()
  await factory.getByRole('button', { name: 'Approve script' }).press('Enter')
  // What was approved goes, and the keys lead on to what comes next.
  await expect.poll(() => status.evaluate((card) => card === document.activeElement)).toBe(true)

  // The menu closes after each choice, so every command opens it again. It is looked up on the
  // page, not inside the factory window.
  const choose = async (command: string) => {
    await factory.getByRole('button', { name: 'More production actions' }).click()
    await page.getByRole('menuitem', { name: command }).click()
  }
  await choose('Cancel run')
  // With exact, upper and lower case count: "Cancel Run" is the button that confirms, "Cancel run"
  // the command in the menu.
  await page.getByRole('button', { name: 'Cancel Run', exact: true }).click()
  await status.getByRole('heading', { name: 'This run was canceled' }).waitFor()
  await choose('Delete run')
  await page.getByRole('button', { name: 'Delete run', exact: true }).click()
  // With its run deleted, the project offers to create a draft again.
  await factory.getByRole('button', { name: 'Create draft' }).waitFor()

  const films = await openFactory(page, 'movies', 'The Hundredth Lamp', 'A teaser of three seconds')
  // A video's duration is NaN until its metadata has loaded, so it is polled until it is the three
  // seconds of the teaser.
  await expect
    .poll(() => films.locator('video').evaluate((film) => (film as HTMLVideoElement).duration))
    .toBe(3)
  // The window goes, or nobody would see where the link leads.
  await films.getByRole('link', { name: 'Open the export' }).click()
  await films.waitFor({ state: 'detached' })
  await page.getByRole('tab', { name: 'Final Cuts', selected: true }).waitFor()
})
