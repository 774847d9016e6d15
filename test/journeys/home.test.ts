/*
 * Shows the home page to an account without any work, then again once it has a universe, a movie
 * and a scene. The records are made beside the page, so home is opened anew to show them. From
 * there the test leaves by the Create menu and later by the link that continues the last work.
 * Guides are switched on, and each one has to be closed before the page under it is used.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('home greets a newcomer, then leads on from the last work', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasGuides: true })
  const { page } = studio
  const home = new URL('/studio', page.url()).href
  await page.goto(home)
  await page.getByRole('heading', { name: 'Create your first universe' }).waitFor()

  // The guide points at the one button that makes something.
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('dialog', { name: 'Start Something New' }).waitFor()
  const spotlight = page.locator('[data-studio-tour="spotlight"]')
  // A narrow spotlight frames one button and not a whole row. Until it has a box the width is
  // undefined, which fails the comparison, and the poll goes on.
  await expect.poll(async () => (await spotlight.boundingBox())?.width).toBeLessThan(200)
  await page.keyboard.press('Escape')

  const universe = await createRecord(page, '/universes', { name: 'The Hollow Tide', genre: 'noir' })
  const movies = `/universes/${universe}/movies`
  const movie = await createRecord(page, movies, { name: 'Undertow' })
  // The scene is made last, so it is the work that home offers to continue.
  await createRecord(page, `${movies}/${movie}/scenes`, { title: 'Dawn at the quay' })
  await page.goto(home)
  await page.getByRole('heading', { name: 'Dawn at the quay' }).waitFor()
  await page.getByText('Scene · Undertow · The Hollow Tide').waitFor()
  const worlds = page.getByRole('region', { name: 'Worlds' })
  await worlds.getByRole('link', { name: 'The Hollow Tide. Universe · Noir' }).waitFor()

  await page.getByRole('button', { name: 'Create' }).focus()
  await page.keyboard.press('Enter')
  await page.keyboard.type('char')
  // The letters find the entry for a character, and the arrow opens the universes it can be made
  // in.
  await page.keyboard.press('ArrowRight')
  await page.getByRole('menuitem', { name: 'The Hollow Tide' }).click()
  await page.waitForURL(`**/studio/universes/${universe}/characters/new?backTo=%2Fstudio`)
  // After the guide of a form, typing begins where it would have begun without one.
  await page.getByRole('dialog', { name: 'Name Your Character' }).waitFor()
  await page.keyboard.press('Escape')
  await page.keyboard.type('Ines')
  await page.getByRole('textbox', { name: 'Name' }).filter({ hasText: 'Ines' }).waitFor()
  await page.getByRole('link', { name: 'Cancel' }).click()

  await page.goto(home)
  const onward = page.getByRole('link', { name: 'Continue', exact: true })
  // The ring of a focused button is there at once. Fading in, it would begin with the colour of the text.
  await page.keyboard.press('Tab')
  // The focus and the reading happen in one call, so a transition set off by the focus would still
  // be running and be listed. The Tab before it makes the browser treat focus set by a script as
  // keyboard focus.
  const fading = await onward.evaluate((link) => {
    link.focus()
    return link.getAnimations().map((animation) => (animation as CSSTransition).transitionProperty)
  })
  expect(fading).toEqual([])
  await onward.click()
  await page.waitForURL(`**/studio${movies}/${movie}/scenes/*`)
})
