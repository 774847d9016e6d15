/*
 * Talks with a sample character in two conversations at once. The first answer is held back until
 * a second conversation is open, which shows that an answer goes to the talk it was asked in.
 * After a reload both talks are read again and then deleted one by one, down to the empty state.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character answers in the conversation that was asked, and the talk is there after a reload', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('tab', { name: 'Conversations' }).click()
  const field = page.getByRole('textbox', { name: 'Message Tove Aldern' })
  const conversations = page.getByRole('complementary').getByRole('listitem')
  const openTalk = async (title: string) => {
    await page.getByRole('button', { name: 'Show conversations' }).click()
    await conversations.filter({ hasText: title }).getByRole('button').first().click()
    await page.getByRole('heading', { name: title }).waitFor()
  }
  await page.getByText('Forty-one.').waitFor()

  // The answer is still on its way when the next conversation begins.
  let letAnswer: (() => void) | undefined
  // The promise's `resolve` is handed out to `letAnswer`, so the test decides when the held
  // request goes on.
  const held = new Promise<void>((resolve) => {
    letAnswer = resolve
  })
  // The route must be there before the question is sent. It applies once, so the second question
  // isn't held.
  await page.route(
    '**/api/ai/chat*',
    async (route) => {
      await held
      await route.continue()
    },
    { times: 1 },
  )
  await field.fill('What are you afraid of?')
  await page.keyboard.press('Enter')
  await page.getByText('Thinking...').waitFor()
  await page.getByRole('button', { name: 'New chat' }).click()
  await page.getByText('Talk with Tove Aldern').waitFor()
  // Released after the empty new talk is on screen, so the late answer arrives while another
  // conversation is open.
  letAnswer?.()
  // The keys go to whatever has the focus, so starting a new chat must have put it in the message
  // field.
  await page.keyboard.type('What do you carry in your pocket?')
  await page.keyboard.press('Enter')
  await page.getByText('I carry matches in the left pocket').waitFor()
  // A conversation is named after its first message.
  await page.getByRole('heading', { name: 'What do you carry in your p...' }).waitFor()
  // `count()` looks once and doesn't wait, which is why the second answer and the heading are
  // awaited first.
  expect(await page.getByText('The moment between two matches.').count()).toBe(0)

  await page.reload()
  await page.getByText('I carry matches in the left pocket').waitFor()
  await openTalk('How many lamps are there?')
  await page.getByText('The moment between two matches.').waitFor()

  await page.getByRole('button', { name: 'Show conversations' }).click()
  await conversations.first().hover()
  await conversations.first().getByRole('button', { name: 'Delete conversation' }).click()
  // A name matches as part of a longer one by default, so without `exact` the "Delete
  // conversation" buttons would match too.
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect.poll(() => conversations.count()).toBe(1)
  await conversations.first().hover()
  await conversations.first().getByRole('button', { name: 'Delete conversation' }).click()
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await page.getByText('No conversations yet').waitFor()
  await page.getByText('Talk with Tove Aldern').waitFor()
})
