/*
 * Uploads a model and a splat to the inbox and opens each of them large. Whether the model is
 * really drawn is judged from the pixels of its canvas, first in the list and then in the dialog.
 * The splat serves to try the flight, which captures the mouse and must release it before Escape
 * may close the dialog.
 */
import { fileURLToPath } from 'node:url'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

const sample = (name: string) =>
  fileURLToPath(new URL(`../../cloud/sample-universe/media/${name}`, import.meta.url))

test('models and splats show in the inbox and large, and a flight gives the mouse back first', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  await page.goto(new URL('/studio/inbox', page.url()).href)
  const upload = async (name: string) => {
    await page.getByRole('button', { name: 'Upload' }).first().click()
    // The wait begins before the click, or the event could pass unnoticed.
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('menuitem', { name: 'Upload 3D (.glb / .spz)' }).click()
    await (await chooser).setFiles(sample(name))
  }

  await upload('tove-in-her-coat.glb')
  const model = page.getByRole('button', { name: 'Preview 3D model' })
  await model.waitFor()
  await expect.poll(() => drawnShare(page, 'main canvas'), { timeout: 20_000 }).toBeGreaterThan(0.03)

  await model.click()
  await page.getByRole('button', { name: 'Pause rotation' }).click()
  expect(await drawnShare(page, '[role=dialog] canvas')).toBeGreaterThan(0.03)
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await upload('lantern-row.spz')
  await page.getByRole('button', { name: 'Preview 3D splat' }).click()
  await page.getByRole('button', { name: 'Fly navigation' }).click()
  await page.locator('[role=dialog] canvas').click()
  const hasMouse = () => page.evaluate(() => document.pointerLockElement !== null)
  await expect.poll(hasMouse).toBe(true)
  // The first Escape only ends the capture. The dialog must stay open, since its orbit button is
  // pressed next; the second Escape closes it.
  await page.keyboard.press('Escape')
  await expect.poll(hasMouse).toBe(false)
  await page.getByRole('button', { name: 'Orbit navigation' }).click()
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})

/** How much of a canvas shows something. */
function drawnShare(page: Page, selector: string): Promise<number> {
  // The function runs inside the page and cannot see variables from here, so the selector is
  // handed over as an argument.
  return page.evaluate((selector) => {
    const canvas = document.querySelector<HTMLCanvasElement>(selector)
    // A missing canvas, or one that already has another kind of context, gives an empty list and
    // so a share of 0.
    const pixels = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data ?? []
    let drawn = 0
    // Every fourth byte, from index 3, is the opacity of a pixel, and those above 200 count with
    // all four bytes. In a canvas of 100 pixels, 5 opaque ones give 20 / 400 = 0.05.
    for (let place = 3; place < pixels.length; place += 4) if ((pixels[place] ?? 0) > 200) drawn += 4
    return drawn / (pixels.length || 1)
  }, selector)
}
