/*
 * Makes a universe, a character and its lore through the page's own controls, then checks where
 * each way back leads. Every step starts from the page the last one left, so the order is fixed.
 * The final part opens a form by its address and leaves it unsaved.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('who makes a first world comes back from each page and form to where they were', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const home = new URL('/studio', page.url()).href
  const goBack = () => page.getByRole('link', { name: /^Back/ }).click()

  await page.goto(home)
  await page.getByRole('link', { name: 'New universe' }).click()
  await page.getByRole('textbox', { name: 'Name' }).fill('Lantern Isles')
  await page.keyboard.press('Control+Enter')
  const world = page.getByRole('region', { name: 'Lantern Isles, the world' })
  await world.getByRole('button', { name: 'Create' }).click()
  await page.getByRole('menuitem', { name: 'New character' }).click()
  await page.getByRole('textbox', { name: 'Name' }).fill('Ilse')
  await page.getByRole('button', { name: 'Create Character' }).click()

  await page.getByRole('tab', { name: 'Lore' }).click()
  await page.getByRole('link', { name: 'Write the lore' }).click()
  const lore = page.getByRole('textbox', { name: 'Lore' })
  // Keys go to whatever has the focus, so typing before the field has it would lose letters.
  await expect.poll(() => lore.evaluate((field) => field === document.activeElement)).toBe(true)
  await page.keyboard.type('She keeps the northern light.')
  await goBack()
  await page.getByRole('link', { name: 'Edit lore' }).waitFor()
  await goBack()
  await world.waitFor()

  // The query is cut off before the form's path is added. `backTo` holds an encoded `/studio`, so
  // Cancel must lead to `home`.
  await page.goto(`${page.url().replace(/\?.*/, '')}/places/new?backTo=%2Fstudio`)
  await page.getByRole('link', { name: 'Cancel' }).click()
  await page.waitForURL(home)
})
