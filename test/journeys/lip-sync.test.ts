/*
 * Places two sounds on the faces found in a sample film, plays the timeline and has a new film
 * made from it. One sound is dragged and the other is placed through a menu, so both ways are
 * tried. The locators are looked up at each use and so follow the timeline as it changes. The
 * gallery has two films at first and three at the end.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('sounds are dragged onto the faces of a film, which then speaks in its gallery', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('tab', { name: 'Media' }).click()
  await page.getByRole('tab', { name: 'Videos' }).click()
  const films = page.getByRole('region', { name: 'Videos' }).getByRole('article')
  // The cover shows Tove alone, the other film two of her.
  const film = films.filter({ hasNotText: 'cover' })
  await film.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Lip sync studio' }).click()

  const studioDialog = page.getByRole('dialog', { name: 'Lip Sync Studio' })
  const timeline = studioDialog.getByRole('region', { name: 'Timeline' })
  const tracks = timeline.locator('[data-track-id]')
  // A second track appears only when two faces have been found.
  await tracks.nth(1).waitFor({ timeout: 60_000 })
  const clips = timeline.locator('[data-clip-id]')
  const sound = studioDialog.locator('[draggable=true]', { hasText: 'Tove Aldern - Audio 1' })
  await sound.getByText('3s').waitFor()
  await sound.dragTo(tracks.first(), { targetPosition: { x: 50, y: 30 } })
  // The new clip must also be pressed, so dropping a sound selects it.
  await clips.and(page.getByRole('button', { name: 'Audio 2.7s', pressed: true })).waitFor()
  await studioDialog.getByRole('button', { name: 'Place Vesper - Audio 1' }).click()
  await page.getByRole('menuitem', { name: 'Add to Face 1' }).click()
  // Faces are numbered from 0 like the tracks, so `Face 1` is the second.
  await tracks.nth(1).locator('[data-clip-id]').waitFor()

  // What is typed into a field changes no clip, and a press with Shift counts once.
  await studioDialog.getByRole('textbox', { name: 'Search audio' }).fill('x')
  await page.keyboard.press('Backspace')
  await clips.first().click({ modifiers: ['Shift'] })
  // The clip placed last is selected, and the press with Shift adds the first. Counted twice, it
  // would be taken out again and leave one.
  expect(await clips.and(page.getByRole('button', { pressed: true })).count()).toBe(2)

  // The first two characters are cut off, so `0:01.2` is read as 1.2 and minutes are ignored.
  const time = async () => parseFloat((await timeline.getByRole('timer').textContent())?.slice(2) ?? '')
  await timeline.getByRole('button', { name: 'Play' }).click()
  await expect.poll(time).toBeGreaterThan(0.3)
  await timeline.getByRole('button', { name: 'Pause' }).click()
  // Pausing keeps the time and doesn't go back to the start.
  expect(await time()).toBeGreaterThan(0.3)

  await studioDialog.getByRole('button', { name: 'Process' }).click()
  await studioDialog.waitFor({ state: 'detached', timeout: 180_000 })
  await films.nth(2).waitFor()
  await expect.poll(() => films.count()).toBe(3)
}, 300_000)
