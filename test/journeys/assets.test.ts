/*
 * Fills an empty asset list with one item, one place and one character, then checks their order,
 * the sorting, the filter by kind and the keyboard path to a new place.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('assets of every kind stand together, are narrowed down, and made', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.goto(new URL('/studio/assets', page.url()).href)
  await page.getByText('No assets yet').waitFor()

  const universe = await createRecord(page, '/universes', { name: 'The Hollow Tide' })
  await createRecord(page, `/universes/${universe}/items`, { name: 'Brass astrolabe' })
  await createRecord(page, `/universes/${universe}/places`, { name: 'The Drowned Lighthouse' })
  await createRecord(page, `/universes/${universe}/characters`, { name: 'Mara Vane' })
  // The records were made by a helper and not through this list, so it is refreshed before they
  // are expected.
  await page.getByRole('button', { name: 'Refresh' }).click()
  await page.getByRole('heading', { name: 'Assets 3' }).waitFor()
  const names = () =>
    page.locator('main a[data-card-transition]').evaluateAll((cards) => cards.map((card) => card.ariaLabel))
  // The newest comes first: the exact reverse of the order in which they were made.
  expect(await names()).toEqual(['Mara Vane', 'The Drowned Lighthouse', 'Brass astrolabe'])

  const sort = page.getByRole('combobox', { name: 'Sort' })
  await sort.press('Enter')
  await page.getByRole('option', { name: 'Recent' }).press('ArrowUp')
  // The list is still fading away: the second key chooses nothing.
  await page.keyboard.press('Escape')
  await page.keyboard.press('Enter')
  await page.getByRole('listbox').waitFor({ state: 'detached' })
  // ArrowUp had moved on from Recent. Had the Enter reached the fading list, another label could
  // stand here.
  await expect.poll(() => sort.textContent()).toBe('Recent')
  await sort.click()
  await page.getByRole('option', { name: 'A-Z' }).click()
  // The article counts in the sorting: the lighthouse stands under T, after Mara, and not under D.
  await expect.poll(names).toEqual(['Brass astrolabe', 'Mara Vane', 'The Drowned Lighthouse'])
  await page.getByRole('button', { name: 'Places 1' }).click()
  await expect.poll(names).toEqual(['The Drowned Lighthouse'])

  await page.getByRole('button', { name: 'New asset' }).focus()
  await page.keyboard.press('Enter')
  // The letters, space included, lead to the entry for a new place, and ArrowRight opens its list
  // of universes.
  await page.keyboard.type('new p')
  await page.keyboard.press('ArrowRight')
  await page.getByRole('menuitem', { name: 'The Hollow Tide' }).click()
  await page.waitForURL(`**/studio/universes/${universe}/places/new`)
})
