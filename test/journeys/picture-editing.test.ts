/*
 * Takes one portrait through three kinds of editing: cutting out the figure, moving it, and
 * painting over a part for a described change. The outcome is judged by the pixels of the shown
 * pictures where that is possible: opacity for the cutout, and colour distance between source and
 * result for the painted part. All three start from the same gallery entry, and the words written
 * for the edit are left in place until the painting uses them.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/** Red, green, blue and opacity of a shown picture at places that are told in parts of its sides. */
const coloursIn = (picture: Locator, places: [number, number][]) =>
  picture.evaluate(async (image: HTMLImageElement, places) => {
    // Until the picture is decoded, its natural size may be 0 and there would be nothing to draw.
    await image.decode()
    const { naturalWidth: width, naturalHeight: height } = image
    const surface = new OffscreenCanvas(width, height).getContext('2d')
    surface?.drawImage(image, 0, 0)
    // Places are shares of the natural size, so they hold however large the picture is shown: 0.5
    // of 800 is pixel 400. A share has to stay below 1, since 1 lies just outside and reads as
    // empty.
    return places.map(([x, y]) => [...(surface?.getImageData(x * width, y * height, 1, 1).data ?? [])])
  }, places)

test('a figure is cut out, moved, and painted over where it is to change', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('tab', { name: 'Media' }).click()
  const pictures = page.getByRole('region', { name: 'Images' }).getByRole('article')
  const portrait = pictures.filter({ hasText: 'cover' })
  const open = async (entry: string) => {
    await portrait.getByRole('button', { name: 'More actions' }).click()
    await page.getByRole('menuitem', { name: entry }).click()
  }

  await open('Extract subject')
  const cutout = page.getByRole('dialog', { name: 'Extract subject' })
  await cutout.getByRole('button', { name: 'Find subjects' }).click()
  await cutout.getByRole('button', { name: /^Extract Person/ }).click()
  const save = cutout.getByRole('button', { name: 'Save transparent PNG' })
  // A trial click waits until the button could be pressed, but doesn't press it. That way the
  // cutout is ready, and still unsaved, when the slips below come.
  await save.click({ timeout: 60_000, trial: true })
  // Neither a step back nor Escape throws it away.
  for (const slip of [() => page.evaluate(() => history.back()), () => page.keyboard.press('Escape')]) {
    await slip()
    await page.getByRole('dialog', { name: 'Close without saving?' }).getByText('Cancel').click()
  }
  await save.click()
  await page.getByText('Transparent PNG saved').waitFor()
  await cutout.waitFor({ state: 'detached' })
  // The fifth article has to be there before the first is read, or the pixels could be those of an
  // older picture.
  await pictures.nth(4).waitFor()
  const [corner, middle] = await coloursIn(pictures.first().locator('img').first(), [
    [0.01, 0.01],
    [0.5, 0.5],
  ])
  // The fourth value is opacity: the corner must be fully clear, and the middle, where the figure
  // stands, fully solid.
  expect([corner?.[3], middle?.[3]]).toEqual([0, 255])

  await open('Edit image')
  const studioDialog = page.getByRole('dialog', { name: /^Edit image/ })
  const words = studioDialog.getByRole('textbox', { name: 'Your creative direction' })
  await words.fill('Make it green')
  await studioDialog.getByRole('button', { name: 'Close', exact: true }).click()
  await open('Edit image')
  // Closing the dialog must not lose the direction. It is polled, as the field may show before its
  // words are back.
  await expect.poll(() => words.inputValue()).toBe('Make it green')
  await studioDialog.getByRole('button', { name: 'Edit object' }).click()
  const stage = studioDialog.getByRole('application')
  const { width, height } = (await stage.boundingBox()) ?? { width: 0, height: 0 }
  // Half across and four fifths down: on a stage of 800 by 1000 that is the point 400, 800.
  await stage.click({ position: { x: width / 2, y: height * 0.8 } })
  await studioDialog.getByRole('button', { name: 'Prepare move and resize' }).click()
  await studioDialog.getByText('Drag to move.').waitFor({ timeout: 60_000 })
  await stage.press('Shift+ArrowRight')
  await studioDialog.getByRole('button', { name: 'Save new version' }).click()
  await studioDialog.getByText('New version saved to the gallery').waitFor()
  // Escape leads back to the whole picture, not out of the dialog.
  await page.keyboard.press('Escape')

  await studioDialog.getByRole('button', { name: 'Inpaint' }).click()
  const painter = studioDialog.locator('canvas')
  const { x, y, ...box } = (await painter.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  // The stroke runs from 10% to 30% of the width at 20% of the height, so the place 0.2, 0.2 read
  // below lies in its middle, and 0.8, 0.8 far from it. The steps send moves in between, as a hand
  // would.
  await page.mouse.move(x + box.width * 0.1, y + box.height * 0.2)
  await page.mouse.down()
  await page.mouse.move(x + box.width * 0.3, y + box.height * 0.2, { steps: 4 })
  await page.mouse.up()
  // Nothing is typed here: the words kept from before go along with the painted part.
  await words.press('Control+Enter')
  const result = studioDialog.getByRole('img', { name: 'Edited result' })
  await result.waitFor({ timeout: 60_000 })
  const places: [number, number][] = [
    [0.2, 0.2],
    [0.8, 0.8],
  ]
  const [painted, untouched] = await coloursIn(result, places)
  await studioDialog.getByRole('button', { name: 'Show source' }).click()
  await studioDialog.getByRole('button', { name: 'AI Edit' }).click()
  const before = await coloursIn(studioDialog.getByRole('img', { name: 'Source image' }), places)
  // Two kinds of files never hold quite the same colours.
  expect(difference(painted, before[0])).toBeGreaterThan(40)
  // The 8 are spread over four channels, so each may be off by 2 on average.
  expect(difference(untouched, before[1])).toBeLessThan(8)
}, 240_000)

/**
 * Adds up how far each channel is apart: 200, 10, 10, 255 against 150, 20, 10, 255 gives 50 + 10 =
 * 60, which counts as changed. It may stand below the test because that runs only after the whole
 * module is loaded.
 */
const difference = (one: number[] = [], other: number[] = []) =>
  one.reduce((sum, value, index) => sum + Math.abs(value - (other[index] ?? 0)), 0)
