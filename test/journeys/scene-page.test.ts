/*
 * Follows two scenes of one movie: Dusk, which has no script, and Dawn, whose script has two
 * panels. Next leads from the first to the second, Dawn's panels become the shots of a sequence,
 * and then Dawn is deleted. Its old address must say so.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a scene is read, told in shots made of its script, and deleted for good', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  const dusk = await createRecord(page, scenes, { title: 'Dusk' })
  // Two panels of 4 and 6 seconds, which give the 2 shots and 10.0s expected below.
  const script =
    '# Panel 1: The quay\nDuration: 4s\nIt snows.\n\n# Panel 2: The lamp\nDuration: 6s\nShe waits.'
  const dawn = await createRecord(page, scenes, { title: 'Dawn', content: script })
  const open = (address: string) => page.goto(new URL(`/studio${scenes}/${address}`, page.url()).href)
  const button = (name: string) => page.getByRole('button', { name, exact: true })

  await open(dusk)
  await page.getByText('No script yet.').waitFor()
  await page.getByRole('link', { name: 'Next' }).click()
  await page.getByText('She waits.').waitFor()

  await page.getByRole('tab', { name: 'Storyboards' }).click()
  // Begun before the click, so that a quick answer isn't missed. Any POST that succeeds is
  // accepted, whatever its address.
  const made = page.waitForResponse((answer) => answer.request().method() === 'POST' && answer.ok())
  await button('New sequence').first().click()
  await made
  // The page is left only after the sequence was answered for, as leaving earlier could cut the
  // request off.
  await open(`${dawn}?tab=storyboard&backTab=scenes`)
  await page.getByText('2 shots · 0 generated · 10.0s').waitFor()

  await button('More actions').click()
  await page.getByRole('menuitem', { name: 'Delete scene' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete scene' }).click()
  await page.getByRole('link', { name: /Dusk/ }).waitFor()
  // The count doesn't wait, so it means something only after Dusk has shown that the list is
  // there.
  expect(await page.getByRole('link', { name: /Dawn/ }).count()).toBe(0)
  await page.goBack()
  await page.getByText('Scene not found').waitFor()
})
