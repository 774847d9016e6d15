/*
 * Makes a voice, lets it speak a line, and then turns to music in the same dialog. The order
 * matters: the voice designed in the first take is the one picked by name for the second, and the
 * words of that second take must not turn up as the style of a song. No song is generated, so the
 * gallery ends with the two takes.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a voice is designed, speaks, and stays apart from a song', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'The Hollow Tide' })
  const mara = await createRecord(page, `/universes/${universe}/characters`, { name: 'Mara Vane' })
  await page.goto(new URL(`/studio/universes/${universe}/characters/${mara}?tab=audios`, page.url()).href)
  const gallery = page.getByRole('region', { name: 'Audios' })
  await gallery.getByRole('button', { name: 'Generate' }).click()

  const dialog = page.getByRole('dialog', { name: /^Create audio/ })
  const words = dialog.getByRole('textbox', { name: 'Your creative direction' })
  // Without `exact`, any button whose name merely contains the word would match too.
  const generate = dialog.getByRole('button', { name: 'Generate', exact: true })
  const takes = dialog.getByRole('region', { name: 'Made so far' })
  const choose = async (select: string, option: string) => {
    await dialog.getByRole('combobox', { name: select }).click()
    // Sought on the whole page, so that the list is found even if it is rendered outside the
    // dialog.
    await page.getByRole('option', { name: option, exact: true }).click()
  }

  await choose('Model', 'MiniMax Voice Design')
  await dialog.getByRole('textbox', { name: 'Voice', exact: true }).fill('An old fisherman, deep and slow')
  await dialog.getByRole('textbox', { name: 'Voice Name' }).fill('Captain Ines')
  await generate.click()
  // The take must be finished before the next step, because its voice is what the speech model
  // offers there.
  await takes.getByRole('button', { name: 'Take 1 · Captain Ines', exact: true }).waitFor({ timeout: 60_000 })

  await choose('Model', 'MiniMax Speech HD')
  await words.fill('The tide is coming in.')
  await choose('Voice', 'Captain Ines')
  // "Custom" is no voice: it leaves the chosen one.
  await choose('Voice', 'Custom')
  await generate.click()
  // The name of the take tells which voice spoke: still Captain Ines, although Custom was picked
  // after her.
  await takes.getByRole('button', { name: 'Take 2 · Captain Ines', exact: true }).waitFor({ timeout: 60_000 })
  const player = dialog.getByRole('group', { name: 'Current audio' })
  await player.getByRole('button', { name: 'Play audio' }).click()
  // The button changes its name once the audio plays, so this shows that playing has begun.
  await player.getByRole('button', { name: 'Pause audio' }).waitFor()

  // What was said is no style of music.
  await dialog.getByRole('button', { name: 'Music', exact: true }).click()
  await dialog.getByRole('textbox', { name: 'Lyrics' }).fill('Carry me home')
  // The notice proves that the style is still empty. Lyrics alone do not suffice; the Indie folk
  // button fills the gap, and Generate becomes available.
  await dialog.getByText(/^Style & mood is required/).waitFor()
  await dialog.getByRole('button', { name: 'Indie folk' }).click()
  await expect.poll(() => generate.isEnabled()).toBe(true)

  await page.keyboard.press('Escape')
  await dialog.waitFor({ state: 'detached' })
  await expect.poll(() => gallery.getByRole('article').count()).toBe(2)
}, 180_000)
