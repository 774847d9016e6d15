/*
 * Goes through two chats with Ravo, each in a studio of its own with the sample. The first chat
 * moves from the panel beside a universe to its full page, where it is renamed, archived and
 * restored. The second asks for a film edit, then switches to a chat and back to proposing. Text
 * left unsent in a field is carried along in both, to show that it outlasts the change of view.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('Ravo does beside a page what is asked there, and the chat goes on wherever it is opened', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.getByRole('link', { name: 'Emberlane' }).first().click()
  await page.getByRole('heading', { name: 'Characters' }).waitFor()

  // Whoever opens Ravo can write at once.
  const panel = page.getByRole('complementary', { name: 'Ravo' })
  // Looked up in the whole page and not in the panel, so the same locator finds the field on the
  // full page later.
  const field = page.getByRole('textbox', { name: 'Message Ravo' })
  await page.keyboard.press('Control+Shift+K')
  await panel.getByRole('heading', { name: 'Ask about Emberlane' }).waitFor()
  await page.keyboard.type('Create a character called Quill')
  await page.keyboard.press('Enter')
  await page.getByRole('main').getByText('Quill', { exact: true }).waitFor()

  // What is written waits behind a dialog, which has the window for itself.
  await field.fill('Who is')
  await page.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete universe' }).click()
  // isVisible answers at once with what is true at that moment, so it is polled until the dialog
  // has taken over.
  await expect.poll(() => field.isVisible()).toBe(false)
  await page.keyboard.press('Escape')
  await expect.poll(() => field.isVisible()).toBe(true)

  await panel.getByRole('link', { name: 'Open full Ravo' }).click()
  // The first message serves as the heading until the chat is renamed below.
  await page.getByRole('heading', { name: 'Create a character called Quill' }).waitFor()
  await expect.poll(() => field.textContent()).toContain('Who is')

  const chat = page.getByRole('region', { name: 'Conversation history' }).getByRole('listitem')
  // This acts on whichever chat is listed first, so the chat under test has to stay at the top.
  const choose = async (action: string) => {
    await chat.first().hover()
    await chat.first().getByRole('button', { name: 'Chat actions' }).click()
    await page.getByRole('menuitem', { name: action }).click()
  }
  await choose('Rename')
  // Matches only once the dialog has put the focus in its input.
  await page.getByRole('dialog').locator('input:focus').fill('The new one')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'The new one' }).waitFor()
  // After a reload the name can't come from what the page still held.
  await page.reload()
  await page.getByRole('heading', { name: 'The new one' }).waitFor()

  // A chat that is put away makes room for a new one, and can't go on until it is back.
  await choose('Archive chat')
  await page.getByRole('heading', { name: 'What shall we create?' }).waitFor()
  await page.getByRole('radio', { name: 'Archived' }).click()
  await chat.getByRole('button', { name: 'The new one' }).first().click()
  await page.getByRole('button', { name: 'Restore chat' }).click()
  await field.waitFor()
})

test('beside a film Ravo proposes edits, which wait for review, until somebody asks for the chat', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).first().click()
  await page.getByRole('tab', { name: 'Cuts', exact: true }).click()
  await page.getByRole('heading', { name: 'Composition' }).waitFor()

  await page.keyboard.press('Control+Shift+K')
  const request = page.getByRole('textbox', { name: 'Ask Ravo for an editorial change' })
  // The element must be the request field and have the focus at once. The keyboard types into
  // whatever is focused, so starting earlier could lose letters.
  await request.and(page.locator(':focus')).waitFor()
  await page.keyboard.type('Remove The sketchbook')
  await page.keyboard.press('Enter')
  await page.keyboard.type(' Keep the rest')
  const adjustment = page.getByRole('textbox', { name: 'Adjust this proposal with Ravo' })
  await adjustment.waitFor()
  await page.getByRole('main').getByRole('heading', { name: 'Remove “The sketchbook”' }).waitFor()
  // These words were typed right after Enter, while the answer could still be on its way, and must
  // end up in the field that comes with the proposal. The space they began with may be kept or
  // dropped.
  await expect.poll(() => adjustment.inputValue()).toMatch(/^ ?Keep the rest$/)

  await page.getByRole('button', { name: 'New chat' }).click()
  await page.getByRole('textbox', { name: 'Message Ravo' }).waitFor()
  await page.getByRole('radio', { name: 'Propose edits' }).click()
  // Going to a new chat and back must not empty the adjustment.
  await expect.poll(() => adjustment.inputValue()).toMatch(/^ ?Keep the rest$/)
})
