/*
 * Hands questions to Ravo from three places of one sample studio: a universe, a film's Cut and a
 * marked passage in a book. The first is checked in the request that leaves the browser, the other
 * two in what the page shows afterwards.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('pages hand their questions to Ravo, which know who and what is meant', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const main = page.getByRole('main')
  const field = page.getByRole('textbox', { name: 'Message Ravo' })
  await page.getByRole('link', { name: 'Emberlane' }).first().click()

  // Who was mentioned and is gone again isn't meant any more.
  await main.getByRole('button', { name: 'Ask Ravo' }).click()
  await field.click()
  await page.keyboard.type('Who is @vesp')
  // Enter takes a suggestion only while the list is open. Pressed earlier, it could send the
  // unfinished question.
  await page.getByRole('option', { name: 'Vesper' }).waitFor()
  await page.keyboard.press('Enter')
  await page.keyboard.type('and @Milo Fenn?')
  await page.keyboard.press('Control+a')
  await page.keyboard.type('Who is @Agnes')
  await page.getByRole('option', { name: 'Agnes Quill' }).click()
  await page.keyboard.type('?')
  // The wait has to begin before Enter, or a quick request could be missed. It is awaited only
  // afterwards, as nothing is sent until then.
  const sending = page.waitForRequest('**/api/agent/chat/stream')
  await page.keyboard.press('Enter')
  const { message } = (await sending).postDataJSON() as { message: string }
  // A colon and 36 characters of an id are cut out first, as the ids aren't known here. Just one
  // entity may then follow the question: one left over for Vesper between it and the end would
  // fail the match.
  expect(message.replace(/:[\da-f-]{36}/g, '')).toMatch(/Who is @Agnes Quill\? @entity:character$/)
  await page.getByText('Agnes Quill', { exact: false }).last().waitFor()

  // A proposal that is asked for beside the composition opens in it.
  const open = (list: string) => page.goto(new URL(list, page.url()).href)
  await open('/studio/movies')
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  await page.getByRole('tab', { name: 'Cuts', exact: true }).click()
  await page.getByTestId('composition-item').first().waitFor()
  await page.keyboard.press('Control+Shift+K')
  await page.getByRole('textbox', { name: 'Ask Ravo for an editorial change' }).fill('Remove The sketchbook')
  await page.keyboard.press('Enter')
  await page.getByTestId('proposal-review').getByText('You asked: “Remove The sketchbook”').waitFor()

  await open('/studio/books')
  await page.getByRole('link', { name: 'Rules for Lamplighters' }).click()
  await main.getByRole('link', { name: 'Of the first lamp' }).click()
  const text = page.getByRole('textbox', { name: 'Chapter text' })
  await text.focus()
  // From the start of the text to the end of its first line, this marks the passage that the
  // button asks about.
  await page.keyboard.press('Control+Home')
  await page.keyboard.press('Shift+End')
  await page.getByRole('button', { name: 'Ask Ravo about this passage' }).click()
  // The pattern is tied to the start, so what was in the field before may not stand in front of
  // the passage.
  await expect
    .poll(() => field.textContent())
    .toMatch(/^About this passage in chapter 1 of “Rules for Lamplighters”/)
})
