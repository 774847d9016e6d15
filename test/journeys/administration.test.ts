/*
 * Walks through the admin console of a running Studio: a limit is typed, credits are adjusted, and
 * a price is changed and then deleted. The steps build on one another, as the deletion removes the
 * row that was edited before.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('credits are given in two steps, and prices are changed and deleted', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.goto(new URL('/studio/admin', page.url()).href)

  // Scrolling on moves the page, and not the number that was just typed.
  const limit = page.getByLabel('Free accounts')
  await limit.fill('500')
  await limit.hover()
  // Read after the hover, which may itself scroll the field into view.
  const top = await page.evaluate(() => scrollY)
  await page.mouse.wheel(0, 200)
  // Without this wait, the number could be checked before the wheel had any effect.
  await page.waitForFunction((former) => scrollY > former, top)
  await expect.poll(() => limit.inputValue()).toBe('500')

  await page.getByRole('tab', { name: 'Operations' }).click()
  await page.getByRole('button', { name: 'ada@example.com' }).click()
  await page.getByText('Credits: $20.00').waitFor()
  await page.getByLabel('Required for every preview and confirmation').fill('A film was lost')
  await page.getByLabel('Credit amount').fill('12.5')
  await page.getByRole('button', { name: 'Preview credit adjustment' }).click()
  // The phrase repeats the action and the account chosen above.
  await page.getByLabel('Confirmation phrase').fill('adjust ada@example.com')
  await page.getByRole('button', { name: 'Confirm action' }).click()
  // $20.00 and 12.5 make $32.50, so the amount is added to the balance and doesn't replace it.
  await page.getByText('Credits: $32.50').waitFor()
  await page.getByText('Credits $20.00 -> $32.50').waitFor()

  await page.getByRole('tab', { name: 'Pricing' }).click()
  await page.getByLabel('Filter by provider, model, notes...').fill('pixal3d')
  const price = page.getByRole('row', { name: 'fal-ai/pixal3d' })
  await price.getByRole('button', { name: 'Edit' }).click()
  await page.getByLabel('Unit override').fill('2.5')
  await page.getByRole('button', { name: 'Save changes' }).click()
  await price.getByText('$2.5').waitFor()
  // The model's name holds a slash, which has to get through the whole way.
  await page.getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('button', { name: 'Confirm delete' }).click()
  // The filter typed above still applies, so its empty message means that no matching row is left.
  await page.getByText('No pricing entries match this filter.').waitFor()
  await expect.poll(() => price.count()).toBe(0)
})
