/*
 * Builds a universe, a character, a movie and a scene through the API, then directs the scene's
 * Shots by keyboard and mouse. The order, the text typed around a save, and the direction for a
 * character are each changed once. After a reload they are read again, so what counts is what was
 * stored.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a sequence is directed Shot by Shot, and every word and the order are kept', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const tove = await createRecord(page, `/universes/${universe}/characters`, { name: 'Tove' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  // The two panels become two Shots with their names and durations: Quay with 4 s and Lamp with 6
  // s.
  const scene = await createRecord(page, `/universes/${universe}/movies/${movie}/scenes`, {
    title: 'Dusk',
    content: '# Panel 1: Quay\nDuration: 4s\nIt snows.\n\n# Panel 2: Lamp\nDuration: 6s\nShe waits.',
    context: { characters: [{ id: tove, name: 'Tove' }], places: [], items: [] },
  })
  await page.goto(
    new URL(`/studio/universes/${universe}/movies/${movie}/scenes/${scene}?tab=storyboard`, page.url()).href,
  )
  await page.getByRole('button', { name: 'New sequence', exact: true }).first().click()

  const shots = page.getByTitle(/Drag to reorder/)
  const names = () => shots.evaluateAll((tiles) => tiles.map((tile) => tile.getAttribute('aria-label')))
  await shots.nth(1).waitFor()
  // Moves the first Shot one place to the right. The numbers belong to the places, so Lamp becomes
  // Shot 1 and Quay Shot 2.
  await shots.nth(0).press('Alt+ArrowRight')
  await expect.poll(names).toEqual(['Shot 1, Lamp, 6.0s, No take yet', 'Shot 2, Quay, 4.0s, No take yet'])

  await shots.nth(0).click()
  await page.getByRole('button', { name: 'Direct', exact: true }).click()
  const direction = page.getByLabel('Shot direction')
  await direction.fill('She for him.')
  // The wait begins before the typing, or a quick answer could be missed.
  const saved = page.waitForResponse((answer) => answer.request().method() === 'PATCH' && answer.ok())
  // The caret goes behind "She", at place 3. With " wai" and "ts" typed there, the text reads "She
  // waits for him."
  await direction.evaluate((field: HTMLTextAreaElement) => field.setSelectionRange(3, 3))
  await direction.pressSequentially(' wai')
  await saved
  // The caret isn't set again after the save. If the answer reset the field or moved the caret,
  // these letters would be lost or land elsewhere.
  await direction.pressSequentially('ts')

  await page.getByRole('button', { name: 'Character direction' }).click()
  await page.getByLabel('Tove: action').fill('counts the lamps')
  // The field has to lose the focus first, or the bracket would be typed into it instead of
  // leading to the next Shot.
  await page.getByLabel('Tove: action').blur()
  await page.keyboard.press(']')
  await expect.poll(() => direction.inputValue()).toBe('It snows.')

  await page.reload()
  await expect.poll(names).toHaveLength(2)
  await shots.nth(0).click()
  await page.getByRole('button', { name: 'Direct', exact: true }).click()
  await expect.poll(() => direction.inputValue()).toBe('She waits for him.')
  await page.getByRole('button', { name: 'Character direction' }).click()
  expect(await page.getByLabel('Tove: action').inputValue()).toBe('counts the lamps')
})
