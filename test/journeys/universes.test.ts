import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

const topOf = async (element: Locator) => (await element.boundingBox())?.y

test('a long list of universes is searched, and found again where it was left', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.getByText('No universes yet').waitFor()
  for (let number = 1; number <= 100; number++) {
    await createRecord(page, '/universes', { name: `World ${number}`, description: `Moon ${number % 7}` })
  }
  await createRecord(page, '/universes', { name: 'Last Light' })
  await page.getByRole('button', { name: 'Refresh' }).click()
  const cards = page.getByRole('link', { name: /^World \d+\./ })
  await page.getByRole('heading', { name: 'Universes 101' }).waitFor()
  expect(await cards.count()).toBeLessThan(40)

  // The guide shows where a long list begins, and can be used in a window of any height.
  await page.getByRole('button', { name: 'Page guide options' }).click()
  await page.getByRole('switch', { name: 'Enable page guides' }).click()
  await page.getByRole('menuitem', { name: 'Replay this page guide' }).click()
  // The card moves with each step, and a pointer might come down beside it.
  await page.getByRole('button', { name: 'Next' }).press('Enter')
  await page.getByRole('button', { name: 'Next' }).press('Enter')
  await expect.poll(() => topOf(page.locator('[data-studio-tour="spotlight"]'))).toBeGreaterThan(0)
  await page.setViewportSize({ width: 1160, height: 200 })
  const done = page.getByRole('button', { name: 'Done' })
  await expect.poll(() => topOf(done)).toBeLessThan(150)
  await done.click()
  await page.setViewportSize({ width: 1160, height: 820 })

  const search = page.getByRole('searchbox', { name: 'Search universes...' })
  await search.fill('MOON 3')
  await page.getByRole('heading', { name: 'Universes 14' }).waitFor()
  await search.fill('')

  // The header makes way for the list, and is back once there is nothing to scroll.
  const headerTop = () => topOf(page.getByRole('banner'))
  await cards.first().hover()
  await page.mouse.wheel(0, 60)
  await expect.poll(headerTop).toBe(-52)
  await search.fill('sun')
  await page.getByText('No universes found matching your criteria').waitFor()
  await expect.poll(headerTop).toBe(0)
  await search.fill('')

  await cards.first().hover()
  await page.mouse.wheel(0, 4000)
  const card = page.getByRole('link', { name: 'World 50.' })
  await card.click()
  await page.waitForURL('**/studio/universes/*')
  await page.goBack()
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(3000)
  await card.waitFor()

  // The newest is the last in this list, far below the rows that a menu begins with.
  await card.click()
  await page.getByRole('button', { name: 'Skip' }).click()
  await page.getByRole('button', { name: 'Switch universes' }).press('Enter')
  await page.getByRole('menuitem', { name: 'World 1', exact: true }).waitFor()
  await page.keyboard.type('last')
  await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toBe('Last Light')
})
