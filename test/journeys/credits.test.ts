/*
 * Buys credits in a studio with sample data, starting from the history with all entries shown.
 * After payment, the test expects that same address again, the higher balance and the new entry.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('whoever buys credits comes back to the history, which lists the purchase', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/ai-generations?view=all', page.url()).href)
  await page.getByText('Credits $20.000').waitFor()

  await page.getByRole('button', { name: 'Purchase Credits' }).click()
  // One cent below the smallest purchase brings the message and keeps the way to payment shut. $50
  // then replaces the amount, so $20.000 becomes $70.000.
  await page.getByRole('spinbutton').fill('0.99')
  await page.getByText('The smallest purchase is $1.00.').waitFor()
  expect(await page.getByRole('button', { name: 'Continue to payment' }).isDisabled()).toBe(true)
  await page.getByRole('button', { name: '$50' }).click()
  await page.getByRole('button', { name: 'Continue to payment' }).click()

  await page.getByText('Payment received').waitFor()
  await page.getByText('Credits $70.000').waitFor()
  await page.getByText('Added $50.00 in credits to your balance').waitFor()
  expect(new URL(page.url()).search).toBe('?view=all')
})
