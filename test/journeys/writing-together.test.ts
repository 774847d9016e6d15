/*
 * Lets two devices type into the same text at once and checks that both end up with every word in
 * the same order. One of them then deletes the character while the other is still on the page. The
 * record is made through the API with a known text, so the expected result can be worked out in
 * full beforehand.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

const loreOf = (page: Page) => page.getByRole('textbox', { name: 'Lore' })

test('two who write in one character at once keep every word, and hear when it was deleted', async () => {
  const studio = await startStudio()
  const device = await studio.startDevice()
  const pages = [studio.page, device.page] as const
  for (const one of [studio, device]) await signIn(one)
  const universe = await createRecord(studio.page, '/universes', { name: 'Emberlane' })
  const characters = `/universes/${universe}/characters`
  // Markdown with two paragraphs and a list. Each writer gets a paragraph, and the list shows
  // whether the text after them stays whole.
  const lore = ['She lights the lamps.', 'She counts them.', '* a ladder\n* a lamp'].join('\n\n')
  const tove = await createRecord(studio.page, characters, { name: 'Tove', description: lore })
  for (const page of pages) {
    await page.goto(new URL(`/studio${characters}/${tove}/edit`, page.url()).href)
    await loreOf(page).waitFor()
  }

  const words = Array.from({ length: 24 }, (_, index) => index)
  const write = async (page: Page, paragraph: number, who: string) => {
    // The paragraph is looked up once, before any typing. Later its number no longer holds, since
    // the other writer's Enter adds paragraphs above or below.
    await loreOf(page).locator('p').nth(paragraph).click()
    await page.keyboard.press('End')
    for (const index of words) {
      // Breaks the paragraph before words 5, 11, 17 and 23, so that splitting paragraphs is merged
      // as well as typing.
      if (index % 6 === 5) await page.keyboard.press('Enter')
      await page.keyboard.type(`${who}${index} `, { delay: 40 })
    }
  }
  await Promise.all([write(studio.page, 0, ' ada'), write(device.page, 1, ' ben')])
  const written = (who: string) => words.map((index) => `${who}${index}`).join(' ')
  const everything = `She lights the lamps. ${written('ada')} She counts them. ${written('ben')} a ladder a lamp`
  for (const page of pages) {
    // List items are read whole and paragraphs just at the top level, so a paragraph inside an
    // item is not counted twice. Joining with spaces and folding white space makes the new
    // paragraphs vanish: "ada4", a break and "ada5" read as "ada4 ada5".
    const blocks = loreOf(page).locator('> p, li')
    const read = async () => (await blocks.allTextContents()).join(' ').replace(/\s+/g, ' ')
    await expect.poll(read, { timeout: 30_000 }).toBe(everything)
  }

  // Deletes through the API and not through the editor, so the other device has to learn of it by
  // itself.
  await studio.page.evaluate((path) => fetch(path, { method: 'DELETE' }), `/api${characters}/${tove}`)
  await device.page.keyboard.type('Gone.')
  await device.page.getByText('This was deleted elsewhere.').waitFor()
  // What was typed after the deletion must remain readable, so that the writer can still copy it.
  expect(await loreOf(device.page).textContent()).toContain('Gone.')
  await device.page.getByRole('link', { name: 'Back to asset' }).click()
  await device.page.waitForURL(/tab=characters/)
})
