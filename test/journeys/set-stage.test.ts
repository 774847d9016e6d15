/*
 * Lets AI place a character on the stage of a shot, then moves her by hand. A placement is first
 * previewed and then applied; from there the Position X field is the measure, which a drag must
 * raise and one undo must bring back.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character stands where AI puts her, in sight beside the panel, and can be carried on from there', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  // A pattern ignores `exact`, so patterns bring their own `^`, while plain strings must match the
  // whole name.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  await page.getByRole('link', { name: /^The woman in my coat\./ }).click()
  await page.getByRole('tab', { name: 'Stage' }).click()
  await button(/^The Violet Side\./).click()

  await button('AI placement').click()
  await button(/^Select Tove Aldern/).click()
  await page.getByRole('textbox', { name: 'Placement directions' }).fill('Tove on the left')
  await button('Preview placement · 1').click({ timeout: 60_000 })
  await button('Apply').click({ timeout: 60_000 })
  await button('On set 3').waitFor()
  const scale = page.getByLabel('Uniform scale')
  const place = page.getByLabel('Position X')
  expect(Number(await scale.inputValue())).toBeCloseTo(1, 1)

  const before = await place.inputValue()
  // By her face, which the panel would hide on its usual side.
  const set = await page.locator('canvas').last().boundingBox()
  // With a canvas 1000 wide and 800 high whose top is at 50, the press lands at x 240 and y 50 +
  // 608 - 220 = 438.
  const [x, y] = [(set?.width ?? 0) * 0.24, (set?.y ?? 0) + (set?.height ?? 0) * 0.76 - 220]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + 200, y, { steps: 4 })
  await page.mouse.up()
  await expect.poll(async () => Number(await place.inputValue())).toBeGreaterThan(Number(before) + 0.5)
  await page.keyboard.press('Control+z')
  await expect.poll(() => place.inputValue()).toBe(before)
})
