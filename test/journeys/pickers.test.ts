/*
 * Walks from a character's gallery into the image form and on to the picker above it, using key
 * presses and no clicks. Focus is what is really tested: it has to land in the search field when
 * the picker opens, and back on the button that opened it once a picture is chosen.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a form takes a picture from anywhere in the universe, by keyboard alone', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key)
  }
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).press('Enter')
  await page.getByRole('tab', { name: 'Media' }).press('Enter')
  const gallery = page.getByRole('region', { name: 'Images' })
  await gallery.getByRole('button', { name: 'Generate' }).press('Enter')
  const form = page.getByRole('dialog', { name: 'Create image Character Tove Aldern' })
  await form.getByRole('button', { name: /^Direction & settings/ }).press('Enter')
  await form.getByRole('button', { name: 'References' }).press('Enter')
  const add = form.getByRole('button', { name: 'Add a reference image' })
  await add.press('Enter')

  // One types at once what to look for. Escape closes the list, and neither the picker nor the form beneath it.
  const picker = page.getByRole('dialog', { name: 'Browse Universe Images' })
  // Typing goes to whatever has the focus, so the words would be lost if it began before the
  // search field had it.
  await picker.getByRole('combobox').and(picker.locator(':focus')).waitFor()
  await page.keyboard.type('lantern')
  await page.getByRole('option', { name: /^Lantern Row/ }).waitFor()
  await press('Escape', 'Escape')
  await expect.poll(() => page.getByRole('option').count()).toBe(0)
  // The count doesn't wait, which is why the list has to be gone first. It also shows that the
  // picker outlived both Escapes.
  expect(await picker.getByRole('button', { name: /image \d$/ }).count()).toBe(3)
  await picker.getByRole('button', { name: 'Lantern Row image 2' }).press('Enter')
  await picker.waitFor({ state: 'detached' })
  // The form offers this once it has taken the reference.
  await form.getByRole('button', { name: 'Remove Background' }).waitFor()
  await add.and(form.locator(':focus')).waitFor()
}, 120_000)
