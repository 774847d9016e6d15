/*
 * Drives the frame around the Studio's pages once by keys and once by mouse. Both tests begin with
 * `openCharacter`, which makes the records and returns the page with their paths, and `isAt` then
 * waits for one of those paths. Within a test each step builds on the focus, scroll position or
 * history that the step before left, so steps can't be moved freely.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/** A signed-in Studio with two universes, on the page of a character in the first one. */
async function openCharacter() {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  // What `createRecord` returns is put into later paths, so a universe has to be made before its
  // characters.
  const make = (path: string, name: string) => createRecord(page, path, { name })
  const world = await make('/universes', 'The Salt Archive')
  const maren = await make(`/universes/${world}/characters`, 'Maren')
  const tobias = await make(`/universes/${world}/characters`, 'Tobias')
  const coast = await make('/universes', 'Ember Coast')

  const addresses = {
    maren: `/studio/universes/${world}/characters/${maren}`,
    tobias: `/studio/universes/${world}/characters/${tobias}`,
    coast: `/studio/universes/${coast}`,
  }
  await page.goto(new URL(addresses.maren, page.url()).href)
  await page.getByRole('banner').getByText('Maren').waitFor()
  return { page, addresses }
}

/**
 * Only the path is compared, so a query on the address makes no difference.
 */
const isAt = (page: Page, path: string) => page.waitForURL((address) => address.pathname === path)

test('the frame is used by keyboard alone', async () => {
  const { page, addresses } = await openCharacter()
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'))

  await page.getByRole('button', { name: 'Browse Tembrel' }).focus()
  await page.keyboard.press('Enter')
  await page.getByRole('link', { name: 'Collections' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('link', { name: 'Collections' }).waitFor({ state: 'hidden' })
  // The focus is back on the button that opened the list. The two Tabs below count from there, so
  // a lost focus would make them land elsewhere.
  expect(await focused()).toBe('Browse Tembrel')

  // Past the universe's crumb to the character's, whose list leads to the next one.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  expect(await focused()).toBe('Switch characters')
  await page.keyboard.press('Enter')
  await page.getByRole('menuitem', { name: 'Tobias' }).waitFor()
  // Typing moves to the entry that begins with these letters, and Enter follows it.
  await page.keyboard.type('tob')
  await page.keyboard.press('Enter')
  await isAt(page, addresses.tobias)
  await page.getByRole('banner').getByText('Tobias').waitFor()

  // Both pages are recent work now.
  await page.keyboard.press('Control+k')
  // The focus is polled before typing, since letters sent too early would miss the field.
  await expect.poll(focused).toBe('Go to, search, or create...')
  await page.keyboard.type('maren')
  await page.keyboard.press('Enter')
  await isAt(page, addresses.maren)

  // From the universe's crumb into the list of its places, which loads only now.
  await page.getByRole('button', { name: 'Switch universes' }).focus()
  await page.keyboard.press('Enter')
  await page.getByRole('menuitem', { name: 'The Salt Archive', exact: true }).waitFor()
  await page.keyboard.type('the')
  // The right arrow opens the list of the entry that the letters have found, here first the
  // universe and then its places.
  await page.keyboard.press('ArrowRight')
  await page.getByRole('menuitem', { name: 'Places' }).waitFor()
  await page.keyboard.type('pl')
  await page.keyboard.press('ArrowRight')
  await page.getByRole('menuitem', { name: 'Create place' }).waitFor()
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await page.waitForURL('**/places/new')
})

test('the frame is used by mouse, and makes way for the page', async () => {
  const { page, addresses } = await openCharacter()
  const header = page.getByRole('banner')
  const scrolled = () => page.evaluate(() => scrollY)
  const pageLeft = () => page.getByRole('main').evaluate((main) => main.getBoundingClientRect().left)

  await page.getByRole('button', { name: 'Browse Tembrel' }).click()
  // The open panel pushes the page 260 px to the right. In a window 640 px wide the page is back
  // at the left edge with the panel still unclosed. The click beside it closes it, which shows
  // once the window is wide again: the page stays at 0 and doesn't return to 260.
  await expect.poll(pageLeft).toBe(260)
  await page.setViewportSize({ width: 640, height: 700 })
  await expect.poll(pageLeft).toBe(0)
  await page.mouse.click(600, 300)
  await page.setViewportSize({ width: 1160, height: 820 })
  expect(await pageLeft()).toBe(0)

  // The height gives the page room to scroll, however little the character has to show.
  await page.getByRole('main').evaluate((main) => {
    main.style.minHeight = '4000px'
  })
  await page.mouse.move(600, 400)
  await page.mouse.wheel(0, 400)
  await expect.poll(scrolled).toBe(400)
  // At -52 the header has moved up out of view. Scrolling back by only 40 px is enough to bring it
  // down again.
  await expect.poll(() => header.boundingBox()).toMatchObject({ y: -52 })
  await page.mouse.wheel(0, -40)
  await expect.poll(() => header.boundingBox()).toMatchObject({ y: 0 })

  // While one of its menus is open, the header stays.
  await page.getByRole('button', { name: 'Switch universes' }).click()
  await page.mouse.move(600, 700)
  await page.mouse.wheel(0, 100)
  // 400 down, 40 up and 100 down again make 460.
  await expect.poll(scrolled).toBe(460)
  // The header gets time to move away if it were going to. Read at once, its place could still be
  // 0 at the start of such a move.
  await page.waitForTimeout(400)
  expect(await header.boundingBox()).toMatchObject({ y: 0 })
  await page.getByRole('menuitem', { name: 'Ember Coast' }).click()
  await isAt(page, addresses.coast)
  // An open menu holds the header in place, so it has to be gone before the scrolling below.
  await page.getByRole('menu').waitFor({ state: 'detached' })

  // A page that is brought back to its place has not been scrolled, and keeps the header.
  await page.mouse.wheel(0, 400)
  await expect.poll(scrolled).toBe(400)
  await page.keyboard.press('Control+k')
  await page.getByRole('combobox', { name: 'Go to' }).fill('inbox')
  await page.keyboard.press('Enter')
  await isAt(page, '/studio/inbox')
  await page.goBack()
  await expect.poll(scrolled).toBe(400)
  await page.waitForTimeout(400)
  expect(await header.boundingBox()).toMatchObject({ y: 0 })
  await page.goForward()
  await expect.poll(scrolled).toBe(0)
})
