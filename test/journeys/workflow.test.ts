/*
 * Plays through the workflow canvas from end to end: a chain of three cards is built, linked,
 * deleted, restored, run and saved as a template, which is then tried on a second character.
 * `canvasOf` gathers the locators and the gestures that come back several times, and the one test
 * destructures them. Since locators are looked up at every use, they stay valid when the canvas is
 * closed and opened again for someone else.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

const canvasOf = (page: Page) => {
  const canvas = page.getByRole('dialog', { name: 'Workflow canvas' })
  const card = (title: string) =>
    canvas.locator('.react-flow__node').filter({ has: page.getByRole('heading', { name: title }) })
  return {
    canvas,
    card,
    prompt: card('Prompt').getByRole('textbox', { name: 'Text prompt' }),
    state: canvas.locator('[aria-live=polite]').first(),
    /** From the list of characters. */
    openFor: async (name: string) => {
      // This must start on a page that has a link with the character's name. It ends once the
      // canvas shows its "Add node" button, so callers can act on it at once.
      await page.getByRole('link', { name }).click()
      await page.getByRole('button', { name: 'More actions' }).click()
      await page.getByRole('menuitem', { name: 'Open workflow canvas' }).click()
      await canvas.getByRole('button', { name: 'Add node' }).waitFor()
    },
    // Links two cards by keyboard: Enter on the output of the first picks it up, and Enter on the
    // matching port of the second sets it down. It does not check the result, so it serves for
    // refused links too.
    link: async (from: string, to: string, port: RegExp) => {
      await card(from)
        .getByRole('button', { name: /^Output/ })
        .press('Enter')
      await card(to).getByRole('button', { name: port }).press('Enter')
    },
  }
}

test('a chain leads from a few words to a film, and on to the next character', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const { canvas, card, prompt, state, openFor, link } = canvasOf(page)

  await page.goto(new URL('/studio/characters', page.url()).href)
  await openFor('Agnes Quill')
  await canvas.getByRole('button', { name: 'Add node' }).click()
  const palette = canvas.getByRole('region', { name: 'Add node' })
  for (const step of ['Prompt', 'Image model', 'Video model']) {
    await palette.getByRole('button', { name: step, exact: true }).click()
  }
  await prompt.press('Escape')
  // The palette must be gone before the ports are used. Escape may close the palette but not the
  // canvas, which the next steps still need.
  await palette.waitFor({ state: 'detached' })
  await link('Prompt', 'Image model', /^Prompt/)
  await link('Image model', 'Video model', /^Start/)
  // This link would lead a film back into the picture it was made from. It has to be refused with
  // a message.
  await link('Video model', 'Image model', /^References/)
  await canvas.getByRole('alert').getByText('incompatible').waitFor()
  await prompt.fill('An old postmistress at her desk')

  // All cards at once are deleted by a slip.
  const { width = 0, height = 0 } = (await canvas.boundingBox()) ?? {}
  // With Shift held, the mouse is drawn from the upper right to the lower left, so that the frame
  // takes in the cards. The moves in between (`steps`) make it a drag and not a single jump.
  await page.keyboard.down('Shift')
  await page.mouse.move(width - 10, 90)
  await page.mouse.down()
  await page.mouse.move(345, height - 10, { steps: 5 })
  await page.mouse.up()
  await page.keyboard.up('Shift')
  await page.keyboard.press('Delete')
  await prompt.waitFor({ state: 'detached' })
  await page.keyboard.press('Control+z')
  // Undoing must bring back the text in the card too, not just an empty card.
  expect(await prompt.inputValue()).toBe('An old postmistress at her desk')

  // A run goes on while people write, close the canvas and leave the page.
  const run = canvas.getByRole('button', { name: /^Run workflow \(\$/ })
  await run.click()
  await canvas.getByRole('button', { name: 'Running' }).waitFor()
  // The text changes after the run has begun. What the run brings back must not overwrite it,
  // which is checked once the film is there.
  await prompt.fill('An old postmistress who laughs')
  await page.keyboard.press('Escape')
  // Escape is met with a question, and this answer declines to close. The page is then left
  // without waiting for the run.
  await page.getByRole('button', { name: 'Keep editing' }).click()
  await page.goBack()
  await openFor('Agnes Quill')
  await card('Video model').locator('video').waitFor({ timeout: 120_000 })
  await run.waitFor()
  expect([await prompt.inputValue(), await state.innerText()]).toEqual([
    'An old postmistress who laughs',
    'Saved',
  ])
  // Links that go on moving keep the whole page busy.
  await page.mouse.move(0, 0)
  // Counts the animations on the links and everything inside them. If the links are missing
  // altogether the result is undefined, not 0, so the check cannot pass on an empty canvas.
  const countMoving = () =>
    page.evaluate(() => document.querySelector('.react-flow__edges')?.getAnimations({ subtree: true }).length)
  await expect.poll(countMoving, { timeout: 10_000 }).toBe(0)

  await canvas.getByRole('button', { name: 'More workflow actions' }).click()
  await page.getByRole('menuitem', { name: 'Save as template' }).click()
  const title = page.getByRole('textbox', { name: 'Template title' })
  await title.focus()
  await page.keyboard.type('Laughing')
  await page.keyboard.press('Enter')
  // The field has to be gone before Escape is pressed, or the key could go to the form instead of
  // closing the canvas.
  await title.waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await canvas.waitFor({ state: 'detached' })
  await page.goBack()

  // The next character begins with the same chain, and with nothing that was made for the last one.
  await openFor('Milo')
  await canvas.getByRole('button', { name: 'Templates' }).click()
  await page.getByRole('searchbox', { name: 'Search workflow templates' }).fill('laugh')
  // Enter is pressed from the search field, so the wait makes sure that the template is listed
  // before the key takes it.
  await page.getByRole('button', { name: /^Laughing/ }).waitFor()
  await page.keyboard.press('Enter')
  await card('Video model').waitFor()
  // `count` does not wait for anything. The card awaited just before shows that the template has
  // been laid out, so 0 means that it came without pictures or films.
  expect(await canvas.locator('video, img').count()).toBe(0)
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Discard changes' }).click()
  await canvas.waitFor({ state: 'detached' })
  // After discarding, the canvas is opened once more from the list. It must be empty, which shows
  // that trying a template stored nothing for this character.
  await page.goBack()
  await openFor('Milo')
  await canvas.getByText('Build a workflow').waitFor()
}, 240_000)
