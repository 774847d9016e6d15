/*
 * Tries the layout view by itself in a browser, without the studio around it. All three tests
 * share one browser and one page and reach the view through window.page inside evaluate, so only
 * plain data passes between the page and the tests. What one test leaves in the view is still
 * there for the next, which is why each shows the layout it needs.
 */
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { findChromium } from '@/shell/chromium'
import { showLayoutView, shownModel } from '../support/layout-view-page'

let browser: Browser
let page: Page

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  page = await browser.newPage({ viewport: { width: 800, height: 600 } })
  await showLayoutView(page)
})
afterAll(() => browser.close())

test('pictures of a layout tell how far off all is, and look like what people see', async () => {
  const seen = await page.evaluate(async () => {
    const { view, shown, cameraLookingAt, readPicture } = window.page
    view.show({ ...shown, selectedId: 'box' })
    const wide = cameraLookingAt([0, 0, 4.5], [0, 0, 0], 55)
    // The same camera with an upright picture. Its centre moves to half of each side, 360 and 640,
    // so the box stays in the middle and at the same distance.
    const upright = { ...wide.intrinsics, width: 720, height: 1280, cx: 360, cy: 640 }
    const { views, previews } = await view.capture([wide, { ...wide, intrinsics: upright }])
    // The order counts: depth of the wide picture, its colors, then depth of the upright one. They
    // are taken apart in that order below.
    return Promise.all([views[0]?.depth_png, previews[0], views[1]?.depth_png].map(readPicture))
  })
  // The front of the box is four units away: 1 − ln(4 / 0.05) / ln(200 / 0.05) of 255.
  const depth = { middle: [120, 120, 120, 255], corner: [0, 0, 0, 255] }
  // In numbers, ln 80 is about 4.382 and ln 4000 about 8.294. One minus their quotient is 0.472,
  // which gives 120 of 255. Farther is darker, down to 0 at a distance of 200.
  const [wide, colors, upright] = seen
  expect(wide).toEqual({ size: [1280, 720], ...depth })
  expect(upright).toEqual({ size: [720, 1280], ...depth })
  expect(colors?.corner).toEqual([17, 17, 20, 255])
  const shown = await page.evaluate(async () => {
    const { view, cameraLookingAt } = window.page
    view.show(window.page.shown)
    view.preview(cameraLookingAt([0, 0, 4.5], [0, 0, 0], 55))
    const canvas = document.querySelector('canvas')
    const copy = Object.assign(document.createElement('canvas'), { width: 1, height: 1 }).getContext('2d')
    // The canvas is moved left and up by half its size, so that its middle falls on the single
    // pixel of the copy.
    if (canvas) copy?.drawImage(canvas, -canvas.width / 2, -canvas.height / 2)
    return [...(copy?.getImageData(0, 0, 1, 1).data ?? [])]
  })
  // Each channel may differ by less than 5, as one color comes from a captured picture and the
  // other from the canvas on the page.
  expect(colors?.middle).toEqual(shown.map((value) => expect.closeTo(value, -1)))
})

/**
 * Hands over what the view has reported so far and empties the list, so each call gets only what
 * is new.
 */
const told = () => page.evaluate(() => window.page.told.splice(0))

/** Undo can reach what somebody holds. */
const undo = () => {
  // This runs inside the page, where nothing else of the test can be reached. The objects are
  // fresh copies in another color, so the box is replaced while the mouse still holds it.
  const { view, shown } = window.page
  const objects = shown.objects.map((object) => ({ ...object, color: '#aa0000' }))
  view.show({ ...shown, objects, selectedId: 'box' })
}

test('an object is pressed and pulled where it is seen, and what Undo changes meanwhile stays', async () => {
  await page.evaluate(() => {
    const { view, shown, cameraLookingAt } = window.page
    // Seen through a camera of another shape than the window.
    view.preview(cameraLookingAt([0, 0, 4.5], [0, 0, 0], 55))
    view.show(shown)
  })
  // Throws away what showing the layout reported, or it would be counted with the clicks.
  await told()
  const { mouse } = page
  // The middle of the 800 by 600 window is where the box is. The second click lands 300 pixels to
  // its right, beside it, and selects nothing.
  await mouse.click(400, 300)
  await mouse.click(700, 300)
  expect(await told()).toEqual([
    ['select', 'box'],
    ['select', undefined],
  ])

  const pull = async (meanwhile = () => {}) => {
    await page.evaluate(() => window.page.view.show({ ...window.page.shown, selectedId: 'box' }))
    // The pull runs 47 pixels to the right at the height of the middle, so only the first
    // coordinate may change.
    await mouse.move(453, 300)
    await mouse.down()
    await mouse.move(500, 300, { steps: 3 })
    await page.evaluate(meanwhile)
    await mouse.up()
    // Reports about models have nothing to do with the pull and could come at any time, so they
    // are left out.
    return (await told()).filter(([what]) => what !== 'models')
  }
  const [pulled] = await pull()
  // A precision of 1 allows less than 0.05 to either side of 0.49. The other coordinates and the
  // scale must be exactly as before.
  expect(pulled).toMatchObject([
    'transform',
    'box',
    { position: [expect.closeTo(0.49, 1), 0, 0], scale: [1, 1, 1] },
  ])
  // When the layout changes during the pull, letting go reports nothing, so the old position can't
  // overwrite what Undo brought.
  expect(await pull(undo)).toEqual([])
})

test('a model loads once, whatever is typed about it, and what stands still isn’t drawn', async () => {
  const counts = await page.evaluate(async (address) => {
    const { view, shown, newModel, told, pause, countDrawings } = window.page
    const drawn = countDrawings()
    const model = newModel('Tove', address)
    view.show({ ...shown, objects: [model] })
    // Right after it is shown the model can't be loaded yet, so the capture is refused. Its
    // message is kept as a value to be compared below.
    const early = await view.capture([]).catch(({ message }: Error) => message)
    // Waits for the latest report to say ready. A model that never loads keeps this going until
    // the test runs out of time.
    while (told.at(-1)?.[1] !== 'ready') await pause(20)
    for (const name of ['T', 'To', 'Tov']) view.show({ ...shown, objects: [{ ...model, name }] })
    await pause(300)
    // The 300 milliseconds before this let the renaming be drawn. From here the number must not
    // grow for another 500.
    const before = drawn()
    await pause(500)
    // The browser keeps an entry for each load of an address, so the three renamings must leave it
    // at one.
    const loads = performance.getEntriesByName(address).length
    return { early, loads, isDrawn: before > 0, drawnLater: drawn() - before }
  }, shownModel)
  expect(counts).toEqual({
    early: 'Wait for all 3D models to load, or remove unavailable models.',
    loads: 1,
    isDrawn: true,
    drawnLater: 0,
  })
})
