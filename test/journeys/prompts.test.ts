/*
 * Drives a running studio through the prompt library: a prompt is put together in the editor
 * dialog, found again by its type and its text, then duplicated. The editor locator looks the
 * dialog up anew at each use, so it also finds the one that Duplicate opens. The copy depends on
 * the prompt saved before it.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a prompt is written by choosing from pictures, kept, and the start of another', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.goto(new URL('/studio/prompt-library', page.url()).href)
  await page.getByRole('button', { name: 'New prompt' }).click()
  const editor = page.getByRole('dialog')
  await editor.getByRole('textbox', { name: 'Name' }).fill('Harbour')
  // Without exact, the name would match as a part of other names in any case, and Edit image
  // direction could be taken too.
  await editor.getByRole('button', { name: 'Image', exact: true }).click()
  await editor.getByRole('button', { name: 'Edit image direction' }).click()
  // The focus goes where the button leads.
  await page.keyboard.type('A harbour for {context}')
  await editor.getByRole('button', { name: 'Style & mood' }).click()
  await editor.getByRole('button', { name: 'Watercolor' }).click()
  // Suggestions open over the dialog, and Escape closes only them.
  await editor.getByRole('combobox', { name: 'Mood' }).click()
  await page.getByRole('option', { name: 'Serene' }).click()
  await editor.getByRole('combobox', { name: 'Composition' }).click()
  await page.keyboard.press('Escape')
  await editor.getByRole('button', { name: 'Create prompt' }).click()

  await page.getByRole('combobox', { name: 'Prompt type' }).click()
  await page.getByRole('option', { name: 'Image' }).click()
  // The typed direction is followed by the two choices. Composition adds nothing, as its list was
  // closed without one, and {context} stays unfilled.
  await page.getByText('A harbour for {context}. Watercolor style. Serene mood').waitFor()
  await page.getByRole('button', { name: 'More prompt actions' }).click()
  await page.getByRole('menuitem', { name: 'Duplicate' }).click()
  expect(await editor.getByRole('textbox', { name: 'Name' }).inputValue()).toBe('Harbour Copy')
  await editor.getByRole('button', { name: 'Create prompt' }).click()
  await page.getByText('Harbour Copy').first().waitFor()
})
