/*
 * Checks saving from both sides: words typed just before leaving must reach the service, and a
 * version written by someone else must survive until the user decides. The other writer is a plain
 * PUT from the same browser page, which goes past the editor and its state.
 */
import { expect, test } from 'vitest'
import { beginComic } from '../support/begin-comic'

const pagesWith = (text: string) => {
  const box = { x: 200, y: 200, width: 1600, height: 600 }
  return [{ id: 'page', layers: [{ id: 'words', type: 'text', ...box, settings: { text, fontSize: 120 } }] }]
}

test('words on a page are kept when it is left in the middle of one, and those of others aren’t written over', async () => {
  const { page, chapter } = await beginComic({ pages: pagesWith('Hello') })
  const stored = () =>
    page.evaluate(async (path) => {
      const { pages } = await (await fetch(path)).json()
      return pages[0].layers[0].settings.text as string
    }, `/api${chapter}`)
  const writeElsewhere = (text: string) =>
    page.evaluate(
      async ([path, body]) => {
        const headers = { 'Content-Type': 'application/json' }
        await fetch(path, { method: 'PUT', headers, body })
      },
      [`/api${chapter}`, JSON.stringify({ pages: pagesWith(text) })] as const,
    )
  async function type(shown: string, text: string) {
    // The page itself takes the presses, and finds what lies there.
    await page.getByText(shown, { exact: true }).last().dblclick({ force: true })
    // The caret goes to the end first, so that the typing adds to the words that are there.
    await page.keyboard.press('ControlOrMeta+End')
    await page.keyboard.type(text)
  }

  await page.goto(new URL(`/studio${chapter}`, page.url()).href)
  await type('Hello', ' there, midni')
  await page.getByRole('link', { name: 'Back to book' }).click()
  await expect.poll(stored).toBe('Hello there, midni')

  await page.goBack()
  // The editor has to hold its own version before the other one is written. Otherwise it could
  // load "Theirs", and there would be no conflict.
  await page.getByText('Hello there, midni').last().waitFor()
  await writeElsewhere('Theirs')
  await type('Hello there, midni', 'ght')
  await page.getByRole('button', { name: 'Keep my pages' }).waitFor()
  // The question alone must change nothing: until it is answered, the other version stays stored.
  expect(await stored()).toBe('Theirs')
  await page.getByRole('button', { name: 'Keep my pages' }).click()
  await expect.poll(stored).toBe('Hello there, midnight')
})
