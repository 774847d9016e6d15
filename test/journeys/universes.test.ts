import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a long list of universes is searched, and found again where it was left', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.getByText('No universes yet').waitFor()
  for (let number = 1; number <= 90; number++) {
    await createRecord(page, '/universes', { name: `World ${number}`, description: `Moon ${number % 7}` })
  }
  await page.getByRole('button', { name: 'Refresh' }).click()
  const cards = page.getByRole('link', { name: /^World \d+\./ })
  await page.getByRole('heading', { name: 'Universes 90' }).waitFor()
  expect(await cards.count()).toBeLessThan(40)

  const search = page.getByRole('searchbox', { name: 'Search universes...' })
  await search.fill('MOON 3')
  await page.getByRole('heading', { name: 'Universes 13' }).waitFor()
  await search.fill('')

  // The header makes way for the list, and is back once there is nothing to scroll.
  const headerTop = async () => (await page.getByRole('banner').boundingBox())?.y
  await cards.first().hover()
  await page.mouse.wheel(0, 60)
  await expect.poll(headerTop).toBe(-52)
  await search.fill('sun')
  await page.getByText('No universes found matching your criteria').waitFor()
  await expect.poll(headerTop).toBe(0)
  await search.fill('')

  await cards.first().hover()
  await page.mouse.wheel(0, 4000)
  const card = page.getByRole('link', { name: 'World 40.' })
  await card.click()
  await page.waitForURL('**/studio/universes/*')
  await page.goBack()
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(3000)
  await card.waitFor()
})
