/*
 * Makes a timeline from a film's composition, changes the composition afterwards and brings the
 * timeline up to date. The order matters: the timeline must exist before the removal is applied,
 * or there would be nothing to update. "The sketchbook" is the trace to follow, first an item,
 * then a clip, and gone at the end.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a film becomes a timeline, which takes up what is changed in its composition later', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  await page.getByRole('tab', { name: 'Cuts', exact: true }).click()
  const composition = page.getByTestId('composition-panel')
  // Looks inside the composition panel alone. Buttons of the timeline page are therefore reached
  // through `page`.
  const press = (name: string) => composition.getByRole('button', { name, exact: true }).click()
  const items = composition.getByTestId('composition-item')
  await items.getByText('The sketchbook').waitFor()
  await expect.poll(() => items.count()).toBe(6)

  await press('Create timeline')
  const clips = page.locator('[data-clip]')
  await clips.filter({ hasText: 'The sketchbook' }).waitFor()
  await page.getByText('Up to date').waitFor()
  await page.getByRole('link', { name: 'Back to movie' }).click()

  await press('Review')
  // The removal is ticked by itself before the version is accepted. It takes the six items down to
  // five.
  await composition.getByRole('checkbox', { name: 'Include this removal' }).check()
  await press('Accept this version')
  // Accepting a version and applying it are separate steps, and the composition changes with the
  // second.
  await press('Apply to Composition')
  await composition.getByText('Applied to the Composition', { exact: true }).waitFor()
  await page.keyboard.press('Escape')
  await composition.getByText('5 items · 5 resolved').waitFor()

  // Its details stay open beside the cards, and what was pinned is still so after a reload.
  await items.getByText('The count').click()
  await press('Pin The count')
  await items.getByText('Pinned to this Take').waitFor()
  await page.reload()
  await items.getByText('Pinned to this Take').waitFor()

  // The timeline still holds the clips of the earlier composition. It changes when the update is
  // applied there.
  await composition.getByText('Composition has changed').waitFor()
  await composition.getByRole('link', { name: 'Open the timeline' }).click()
  await page.getByRole('button', { name: 'Review update' }).click()
  await page.getByRole('button', { name: 'Apply compatible changes' }).click()
  await page.getByText('Up to date').waitFor()
  // `count()` doesn't wait, so "Up to date" has to be seen first.
  expect(await clips.filter({ hasText: 'The sketchbook' }).count()).toBe(0)
})
