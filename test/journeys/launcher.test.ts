/*
 * Leads one person from the first guide to a scene found by typing, while guide and launcher share
 * the page. Closed guides are remembered by the server, which the answer after a reload shows.
 * Records are made under paths built from the ids of those before them. At the end one list fails
 * to load and recovers, and an address without a page is opened.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a newcomer is shown around once, and later finds a scene by typing', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasGuides: true })
  const { page } = studio
  const guide = page.getByRole('dialog', { name: 'Your Universe Shelf' })
  const launcher = page.getByRole('dialog', { name: 'Tembrel launcher' })

  // The launcher opens over the guide, and one Escape closes only one of them.
  await guide.waitFor()
  await page.keyboard.press('Control+k')
  await launcher.getByRole('option', { name: 'Collections' }).hover()
  await page.keyboard.press('Escape')
  await launcher.waitFor({ state: 'detached' })
  // `Next` can be clicked only if the Escape before it left the guide open.
  await guide.getByRole('button', { name: 'Next' }).click()
  await page.keyboard.press('Escape')
  await page.locator('[data-studio-tour]').waitFor({ state: 'detached' })

  const universe = `/universes/${await createRecord(page, '/universes', { name: 'The Hollow Tide' })}`
  const movie = `${universe}/movies/${await createRecord(page, `${universe}/movies`, { name: 'Undertow' })}`
  // The wanted scene is the second one, so an Enter that just took the movie's first scene would
  // end at the wrong address.
  await createRecord(page, `${movie}/scenes`, { title: 'The keeper', order: 0 })
  const dawn = await createRecord(page, `${movie}/scenes`, { title: 'Dawn at the quay', order: 1 })

  // The wait begins before the reload, as the answer might otherwise have come and gone unseen.
  const preferences = page.waitForResponse('**/api/user/studio-guides')
  await page.reload()
  expect(await (await preferences).json()).toMatchObject({ dismissed_guide_ids: ['studio-universes-list'] })
  await page.getByRole('button', { name: 'Page guide options' }).click()
  await page.getByRole('menuitem', { name: 'Replay this page guide' }).click()
  await guide.getByRole('button', { name: 'Skip' }).click()

  await page.goto(new URL(`/studio${movie}`, page.url()).href)
  await page
    .getByRole('dialog', { name: 'Movie Project Header' })
    .getByRole('button', { name: 'Skip' })
    .click()
  await page.keyboard.press('Control+k')
  // Enter waits for what is still being read.
  await page.keyboard.type('scene dawn')
  await page.keyboard.press('Enter')
  await page.waitForURL(`**/studio${movie}/scenes/${dawn}`)
  await page.getByRole('dialog', { name: 'Scene Context' }).getByRole('button', { name: 'Skip' }).click()

  // A list that couldn't be read is no list without matches.
  await page.route(/\/characters\?/, (request) => request.abort())
  await page.reload()
  await page.getByRole('banner').getByText('Dawn at the quay').waitFor()
  await page.keyboard.press('Control+k')
  await page.keyboard.type('mara')
  await launcher.getByText('Couldn’t load: Characters').waitFor()
  // No wait is needed here, as the notice of the failure is already showing.
  expect(await launcher.getByText('No matches').count()).toBe(0)
  // With the route gone the second try reaches the server, and only then may the launcher say that
  // nothing matches.
  await page.unrouteAll()
  await launcher.getByRole('button', { name: 'Try again' }).click()
  await launcher.getByText('No matches for “mara”').waitFor()
  await page.keyboard.press('Control+k')
  await launcher.waitFor({ state: 'detached' })

  // A page that doesn't exist has no guide.
  await page.goto(new URL('/studio/nowhere', page.url()).href, { waitUntil: 'networkidle' })
  expect(await page.locator('[data-studio-tour]').count()).toBe(0)
})
