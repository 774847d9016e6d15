/*
 * Creates a character whose description holds facts that its fields lack, accepts some of the
 * suggestions drawn from it, and empties two fields that were filled. The stored record is then
 * read through the API, since the form alone wouldn't show what was kept.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('details come from the lore as far as a person accepts them, and emptied ones stay empty', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Harbour' })
  // The eyes are already known and the hair stands only in the text, so accepting the visual
  // identity has to add to it without losing the eyes.
  const ines = {
    name: 'Ines',
    description: 'Ines is a missing smuggler.\n\nHair: grey braid\n\nSpecies: selkie',
    archetype: 'rebel',
    canon_status: 'draft',
    visual_identity: { eyes: 'green' },
  }
  const path = `/universes/${universe}/characters/${await createRecord(page, `/universes/${universe}/characters`, ines)}`
  await page.goto(new URL(`/studio${path}/edit`, page.url()).href)

  await page.getByRole('button', { name: /details/i }).click()
  await page.getByRole('button', { name: 'Suggest details from lore' }).click()
  await page.getByRole('button', { name: 'Accept: Status' }).click()
  await page.getByRole('button', { name: 'Accept: Visual identity' }).click()
  // The button counts the accepted suggestions. The species is left out on purpose and must not be
  // stored.
  await page.getByRole('button', { name: 'Apply 2' }).click()
  await page.getByRole('button', { name: 'Personality' }).click()
  await page.getByLabel('Archetype').fill('')
  await page.getByRole('button', { name: 'Continuity & Backstory' }).click()
  await page.getByLabel('Canon status').click()
  await page.getByRole('option', { name: '— unset —' }).click()

  const stored = () =>
    page.evaluate(async (path) => (await (await fetch(`/api${path}`)).json()) as unknown, path)
  // Emptied fields are stored as empty strings. This comparison ignores further properties, so the
  // species needs a check of its own.
  await expect.poll(stored).toMatchObject({
    status: 'missing',
    archetype: '',
    canon_status: '',
    visual_identity: { eyes: 'green', hair: 'grey braid' },
  })
  expect(await stored()).not.toHaveProperty('species')
})
