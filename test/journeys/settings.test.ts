/*
 * Walks through the profile page of one signed-in person: connections, plan and deletion of the
 * account. The steps build on each other, since the subscription is removed from the database
 * before the page first opens, bought later on, and the account goes last. In between, addresses
 * with parameters and odd fragments check what the page reads from them and what it leaves
 * standing.
 */
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a link to the connections shows them, a plan is bought and cancelled, and the account deleted', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  // Whoever is new begins with the largest plan.
  const database = new DatabaseSync(join(studio.folder, 'cloud/records.sqlite'))
  database.exec('DELETE FROM storage_subscriptions')
  database.close()

  // The plan above them grows once it is there.
  await page.route('**/billing/storage-plan*', async (route) => {
    // Holding the plan back for a second lets the page scroll to the connections before the part
    // above them has its full height; the heading must still end up near the top.
    await new Promise((resolve) => setTimeout(resolve, 1000))
    await route.continue()
  })
  const open = (address: string) => page.goto(new URL(`/studio/profile${address}`, page.url()).href)
  await open('#connections')
  await page.getByRole('button', { name: 'Choose Pro' }).waitFor()
  const connections = page.getByRole('heading', { name: 'Connections' })
  await expect.poll(async () => (await connections.boundingBox())?.y).toBeLessThan(300)
  // From here on plan requests are no longer slowed down.
  await page.unrouteAll()

  await page.getByRole('button', { name: 'Disconnect' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Disconnect' }).click()
  await page.getByRole('button', { name: 'Connect YouTube' }).click()
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: 'Continue with Google' }).click()
  await page.getByText('Publishing to @').waitFor()
  await expect.poll(() => page.url()).toMatch(/\/studio\/profile#connections$/)

  await open('?error=auth_failed&platform=youtube&tab=x')
  await page.getByText('Couldn’t start the sign-in').waitFor()
  // The parameters of the failed sign-in are taken out of the address once shown, while the
  // unrelated `tab=x` stays.
  await expect.poll(() => new URL(page.url()).search).toBe('?tab=x')

  // What names no section, or nothing readable, opens the page as usual.
  await open('?plan=pro&tab=x#100%')
  await expect.poll(() => new URL(page.url()).search).toBe('?tab=x')
  await page.getByRole('link', { name: 'Creative', exact: true }).click()
  expect(new URL(page.url()).hash).toBe('#creative')
  const sections = page.getByRole('navigation', { name: 'Settings sections' })
  expect(await sections.locator('[aria-current]').textContent()).toBe('Creative')

  await page.getByRole('button', { name: 'Choose Pro' }).click()
  await page.getByText('Subscription activated').waitFor()
  await page.getByRole('heading', { name: 'Plan & storage' }).waitFor()
  expect(new URL(page.url()).search).toBe('')
  await page.getByRole('button', { name: 'Cancel subscription' }).click()
  await page.getByRole('button', { name: 'Keep subscription' }).click()
  await page.getByText('Subscription resumed').waitFor()

  await page.getByRole('button', { name: 'Delete account…' }).click()
  const deletion = page.getByRole('button', { name: 'Delete Account', exact: true })
  // Nothing is clicked first, so the typing also shows that the field has the focus. The trailing
  // space keeps the button disabled until Backspace leaves exactly `DELETE`.
  await page.keyboard.type('DELETE ')
  expect(await deletion.isDisabled()).toBe(true)
  await page.keyboard.press('Backspace')
  await deletion.click()
  await page.getByRole('button', { name: 'Continue in browser' }).waitFor()
})
