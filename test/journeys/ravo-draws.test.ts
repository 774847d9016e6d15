/*
 * Asks Ravo for a picture from a character's page, chooses a model and waits for the image in the
 * panel. The address of the image is noted before the page is loaded anew and compared afterwards,
 * so another picture in its place wouldn't pass.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('Ravo draws who is open once a model is chosen, and the picture is there when the chat is opened again', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Vesper' }).first().click()
  await page.getByRole('heading', { name: 'Vesper' }).first().waitFor()

  await page.keyboard.press('Control+Shift+K')
  await page.getByRole('textbox', { name: 'Message Ravo' }).fill('Draw her at the window')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: /^FLUX/ }).click()
  const panel = page.getByRole('complementary', { name: 'Ravo' })
  // A locator that is waited for or read must match one element, so a second picture in the panel
  // would fail the test as well.
  const picture = panel.locator('img[src*="/images/"]')
  await picture.waitFor({ timeout: 30_000 })
  const address = await picture.getAttribute('src')

  await page.reload()
  await page.getByRole('heading', { name: 'Vesper' }).first().waitFor()
  await page.keyboard.press('Control+Shift+K')
  await picture.waitFor()
  await expect.poll(() => picture.getAttribute('src')).toBe(address)
  await panel.getByText(/^Generation complete\. The picture goes to the gallery of Vesper/).waitFor()
})
