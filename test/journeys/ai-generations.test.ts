/*
 * Follows a purchase of credits from the generation history through payment and back, then saves
 * the history as a PDF and its assets as a ZIP.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('whoever buys credits comes back to the history, and takes it and its files along', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page, programs, folder } = studio
  await page.goto(new URL('/studio/ai-generations?view=all', page.url()).href)
  await page.getByText('Credits $20.000').waitFor()

  await page.getByRole('button', { name: 'Purchase Credits' }).click()
  // Typed with a decimal comma, the amount lies just under the minimum and keeps payment disabled.
  await page.getByLabel('Or an amount of your own').fill('0,99')
  await page.getByText('The smallest purchase is $1.00.').waitFor()
  expect(await page.getByRole('button', { name: 'Continue to payment' }).isDisabled()).toBe(true)
  await page.getByRole('button', { name: '$50' }).click()
  await page.getByRole('button', { name: 'Continue to payment' }).click()

  await page.getByText('Payment received').waitFor()
  await page.getByText('Credits $70.000').waitFor()
  await page.getByText('Added $50.00 in credits to your balance').waitFor()
  // The view chosen in the first address has survived the way through payment.
  expect(new URL(page.url()).search).toBe('?view=all')

  const savedFile = async (name: string) => {
    const place = join(folder, name)
    // Set before the click, so that the place is known when the download asks for it.
    programs.dialogs.accept(place)
    await page.getByRole(name.endsWith('.zip') ? 'link' : 'button', { name: 'Download' }).click()
    // The read throws until the file exists, and waitFor tries again. As latin1, each byte becomes
    // one character, so the signature of a binary file can be matched as text.
    return vi.waitFor(() => readFileSync(place, 'latin1'), { timeout: 20_000 })
  }
  expect(await savedFile('history.pdf')).toMatch(/^%PDF/)
  await page.getByRole('button', { name: 'Assets ZIP' }).click()
  await page.getByRole('menuitem', { name: 'Download all assets' }).click()
  expect(await savedFile('assets.zip')).toMatch(/^PK/)
})
