import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a comic is produced from its page, and waits where it needs a person', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/books', page.url()).href)
  await page.getByRole('link', { name: 'Milo Draws the Dark' }).click()
  await page.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Open production factory' }).click()
  const factory = page.getByRole('dialog', { name: 'Paper production factory' })
  await factory.getByRole('button', { name: 'Milo Draws the Dark production plan', exact: true }).click()
  const status = factory.getByRole('region', { name: 'Production status' })

  // Whoever leaves with unsaved steps is asked, and whoever publishes means the plan that they see.
  await factory.getByRole('tab', { name: 'Plan' }).click()
  await factory.getByRole('button', { name: 'Remove Export PDF' }).press('Enter')
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Keep editing' }).click()
  await status.getByRole('button', { name: 'Publish plan' }).click()
  await status.getByRole('button', { name: 'Start production' }).click()
  await status.getByRole('button', { name: 'Review' }).click()
  await factory.getByRole('button', { name: 'Approve script' }).press('Enter')
  // What was approved goes, and the keys lead on to what comes next.
  await expect.poll(() => status.evaluate((card) => card === document.activeElement)).toBe(true)

  const choose = async (command: string) => {
    await factory.getByRole('button', { name: 'More production actions' }).click()
    await page.getByRole('menuitem', { name: command }).click()
  }
  await choose('Pause production')
  await status
    .getByRole('heading', { name: 'Production is paused' })
    .or(status.getByText('Needs you'))
    .waitFor()
  await factory.getByRole('tab', { name: 'Technical' }).click()
  await factory.getByText(/^\d+ of \d+ tasks/).waitFor()
  expect(await factory.getByText('Export PDF').count()).toBe(0)

  await choose('Cancel run')
  await page.getByRole('button', { name: 'Cancel Run', exact: true }).click()
  await status.getByRole('heading', { name: 'This run was canceled' }).waitFor()
  await choose('Delete run')
  await page.getByRole('button', { name: 'Delete run', exact: true }).click()
  await factory.getByRole('button', { name: 'Create draft' }).waitFor()
})
