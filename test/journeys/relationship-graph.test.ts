/*
 * Works on the graph of a universe with two characters, by mouse moves reckoned from where their
 * cards stand on the screen. One test draws a relationship, relabels one direction of it, moves a
 * card, deletes the line and opens the graph from a character's page. Positions hold only until
 * the cards move, so they are read again after that. Reloads in between tell what was kept from
 * what was merely shown.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/**
 * An element that isn't visible has no box, and its place is then given as 0, 0 instead of an
 * error.
 */
async function placeOf(card: Locator) {
  const { x = 0, y = 0 } = (await card.boundingBox()) ?? {}
  return { x, y }
}

test('a relationship is drawn, changed and deleted where it is seen, and cards stay where they are laid', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Harbour' })
  const characters = `/universes/${universe}/characters`
  await createRecord(page, characters, { name: 'Ilan', description: '' })
  const maraId = await createRecord(page, characters, { name: 'Mara', description: '' })
  // What can't be read hides nothing else.
  const places = /\/places(\?|$)/
  // The pattern takes addresses that end in /places or go on with a query, such as /places?page=2,
  // but not /places/12.
  await page.route(places, (request) => request.abort())
  await page.goto(new URL(`/studio/universes/${universe}?tab=graph`, page.url()).href)
  await page.getByText('Some entities couldn’t be loaded.').waitFor()
  // Lifted again, so that the reloads below get their places.
  await page.unroute(places)
  const [mara, ilan] = ['Mara', 'Ilan'].map((name) => page.getByRole('group', { name, exact: true }))
  // To the type checker a mapped array may be shorter than two. This makes both cards certain for
  // the rest of the test.
  if (!mara || !ilan) throw new Error('Two cards')
  const drag = async (from: Locator, to: { x: number; y: number }) => {
    const { x = 0, y = 0, width = 0, height = 0 } = (await from.boundingBox()) ?? {}
    await page.mouse.move(x + width / 2, y + height / 2)
    await page.mouse.down()
    // The way is split into five moves, so the page sees a pull and not a single jump.
    await page.mouse.move(to.x, to.y, { steps: 5 })
    await page.mouse.up()
  }

  await mara.hover()
  const { x, y } = await placeOf(ilan)
  await drag(mara.getByRole('button', { name: 'Relationship from Mara' }), { x: x + 90, y: y + 60 })
  await page.getByRole('combobox', { name: 'Label' }).first().click()
  await page.getByRole('option', { name: 'Mentor' }).click()
  await page.getByRole('button', { name: 'Create link' }).click()

  await page.getByRole('button', { name: 'Mentor/Student' }).click()
  // One line carries a label for each direction. Mentor from Mara to Ilan brought Student for the
  // way back, and only that one is changed here.
  const reverse = page.getByRole('region', { name: 'Ilan → Mara' })
  await reverse.getByRole('combobox').click()
  await page.getByRole('option', { name: 'Custom…' }).click()
  // "Friend" is offered too, and must not take the field away half-way.
  await page.locator('input:focus').pressSequentially('Friend in need')
  await page.keyboard.press('Enter')
  const line = page.getByRole('button', { name: 'Mentor/Friend in need' })
  await line.waitFor()

  await drag(ilan.getByRole('heading'), { x: 700, y: 640 })
  // The distance between the cards is compared, not their places, since the whole graph may be
  // shown elsewhere after a reload.
  const apart = async () => (await placeOf(ilan)).y - (await placeOf(mara)).y
  const distance = await apart()
  expect(distance).toBeGreaterThan(130)
  await page.reload()
  await line.waitFor()
  // A precision of -1 allows a difference of less than 5 pixels: for 200, 204 passes and 206
  // fails.
  expect(await apart()).toBeCloseTo(distance, -1)

  // Selected cards keep their relationships, also when a frame was drawn around them.
  await ilan.click({ position: { x: 150, y: 8 } })
  await page.keyboard.press('Delete')
  const [first, last] = [await placeOf(mara), await placeOf(ilan)]
  // The frame starts 10 pixels outside the upper left of both cards and ends 230 and 140 beyond
  // the larger coordinates. With cards at 100, 200 and 700, 640 it runs from 90, 190 to 930, 780.
  const corner = [Math.min(first.x, last.x) - 10, Math.min(first.y, last.y) - 10] as const
  await page.keyboard.down('Shift')
  await page.mouse.move(...corner)
  await page.mouse.down()
  await page.mouse.move(Math.max(first.x, last.x) + 230, Math.max(first.y, last.y) + 140, { steps: 3 })
  await page.mouse.up()
  await page.keyboard.up('Shift')
  // The second selected card has to be there before Delete is pressed, or the key would try only
  // one of them.
  await page.locator('.react-flow__node.selected').nth(1).waitFor()
  await page.keyboard.press('Delete')
  // The corner lies beside both cards, so this click lets go of them before the line is picked.
  await page.mouse.click(...corner)
  await line.click()
  await page.getByRole('button', { name: 'Cancel' }).click()
  // Cancel closes only the editor. The line is still the selected one, and Delete now removes it.
  await page.keyboard.press('Delete')
  await line.waitFor({ state: 'detached' })
  await page.reload()
  await ilan.waitFor()
  await expect.poll(() => line.count()).toBe(0)

  // A character's own page opens the same graph, and its address remembers that.
  await page.goto(new URL(`/studio${characters}/${maraId}?tab=description`, page.url()).href)
  await page.getByRole('button', { name: 'View graph' }).click()
  await ilan.waitFor()
  await page.reload()
  await ilan.waitFor()
  await page.goBack()
  await ilan.waitFor({ state: 'detached' })
})
