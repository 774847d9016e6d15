/*
 * Opens two chats of the sample and uses what their messages offer: a mention, video and audio, an
 * image to enlarge, changes to choose from and a model to draw with. In the second chat the
 * changes are applied before the model is chosen.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('what Ravo suggests for a picture is chosen, priced and drawn within the chat', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/agent', page.url()).href)
  const open = (chat: string) => page.getByRole('button', { name: chat }).first().click()
  const said = page.getByRole('log').getByRole('article')

  await open('What does @Vesper want')
  await said.first().getByTitle('Vesper · Character').waitFor()
  expect(await said.locator('video, audio').count()).toBe(2)

  await open('Look at this frame')
  await said.first().getByRole('button', { name: 'Image 1' }).click()
  await page.getByRole('button', { name: 'Close' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Choose changes' }).click()
  await page.getByRole('checkbox', { name: /^Mood/ }).uncheck()
  // With Mood unticked two changes remain, and the button has that number in its name. Any other
  // number would leave this click waiting until it times out.
  await page.getByRole('button', { name: 'Apply 2 changes' }).click()
  await said.getByText('2. Shadow: colder and longer.').waitFor()

  // The answer of a card is for Ravo alone.
  const model = page.getByRole('region', { name: 'Choose an image model' }).getByRole('button').first()
  // The price may come later than the button, so the model is chosen only once a dollar sign is
  // there.
  await expect.poll(() => model.textContent()).toMatch(/\$/)
  await model.click()
  await said.last().getByText('Generation complete').waitFor()
  await said.last().getByRole('button', { name: 'Image 1' }).waitFor()
  // A count doesn't wait. It is taken after the picture has arrived, since a zero before that
  // would prove little.
  expect(await said.getByText('Use model').count()).toBe(0)
})
