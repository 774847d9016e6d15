/*
 * Puts a speech bubble on a comic page and changes its words and its look. The script line is
 * stored through the API before the page opens, so that the bubble can take its dialogue from
 * there. After each change the stored layers are read back from the server, which shows that the
 * page has saved and not merely drawn it.
 */
import { expect, test } from 'vitest'
import type { PageLayer } from '@/frontend/lib/records/page'
import { beginComic } from '../support/begin-comic'
import { createRecord } from '../support/create-record'

test('a bubble takes its words from the script, and its look from another one, each in one step', async () => {
  const { page, chapter, press } = await beginComic()
  await createRecord(page, `${chapter}/script-revisions`, { content: '# Panel 1\n\n**José:** ¡Espera!' })
  /** Shape and words of each bubble, as they are stored. */
  const bubbles = () =>
    page.evaluate(async (path) => {
      const { pages } = await (await fetch(`/api${path}`)).json()
      const layers: PageLayer[] = pages[0].layers
      // A layer gives its shape or, if it has none, its text. One bubble thus reads as a pair,
      // such as `speechBubble` followed by `José:\n¡Espera!`.
      return layers.flatMap(({ settings: { shape, text } }) => shape ?? text)
    }, chapter)

  await page.goto(new URL(`/studio${chapter}`, page.url()).href)
  await press('Add the first page')
  await press('Add to page')
  await page.getByRole('menuitem', { name: 'Dialogue' }).click()
  await press('Show Inspector')
  await page.getByRole('combobox', { name: 'Bubble script dialogue' }).click()
  await page.getByRole('option', { name: 'José' }).click()
  await expect.poll(bubbles).toEqual(['speechBubble', 'José:\n¡Espera!'])

  await press('Edit bubble')
  const editor = page.getByRole('dialog')
  await press('Whisper bubble')
  await editor.getByRole('textbox', { name: 'Bubble dialogue' }).fill('¡Chis!')
  // Ends the writing, and throws nothing away.
  await page.keyboard.press('Escape')
  await press('Save to this project')
  await editor.getByText('Whisper bubble').waitFor()
  await press('Done')
  await expect.poll(bubbles).toEqual(['whisperBubble', '¡Chis!'])
  // A single Undo takes back both shape and words, so everything done in the editor counts as one
  // step.
  await press('Undo')
  await expect.poll(bubbles).toEqual(['speechBubble', 'José:\n¡Espera!'])

  // The look saved before is now applied to the bubble on the page, and the words stay as they
  // are.
  await press('Whisper bubble')
  await expect.poll(bubbles).toEqual(['whisperBubble', 'José:\n¡Espera!'])
})
