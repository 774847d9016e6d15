/*
 * Follows 3D models through a gallery: upload, viewing, deletion and rigging, and then pictures
 * taken from a place's set. The first two tests share openGalleryWithModel, which ends with
 * exactly one uploaded model in a new character's gallery. Whether a pose really moves the model
 * is measured on the drawn pixels with drawnWidth, not read from the controls.
 */
import { fileURLToPath } from 'node:url'
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/**
 * Resolved from the place of this module, so the folder in which the tests are started doesn't
 * matter.
 */
const model = fileURLToPath(
  new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url),
)

/** Opens the 3D gallery of a new character and puts a model into it. */
async function openGalleryWithModel() {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Harbour' })}`
  const mara = `${universe}/characters/${await createRecord(page, `${universe}/characters`, { name: 'Mara' })}`
  await page.goto(new URL(`/studio${mara}?tab=threed`, page.url()).href)

  const gallery = page.getByRole('region', { name: '3D' })
  await gallery.getByText('No 3D media yet').waitFor()
  await gallery.getByRole('button', { name: 'More' }).click()
  // The promise is made before the click and awaited after it. Awaiting it here would block for
  // good, since only the click opens the chooser.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Upload 3D file' }).click()
  await (await chooser).setFiles(model)
  await gallery.getByRole('button', { name: 'Open Model 1' }).waitFor()
  return { page, gallery }
}

test('a character’s gallery takes in a 3D model, opens and deletes it', async () => {
  const { page, gallery } = await openGalleryWithModel()
  await gallery.getByRole('button', { name: 'Open Model 1' }).click()
  await page.getByRole('dialog', { name: 'GLB Model' }).getByRole('button', { name: 'Close dialog' }).click()
  await gallery.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete 3D file' }).click()
  await page.getByRole('dialog', { name: 'Delete 3D Model' }).getByRole('button', { name: 'Delete' }).click()
  // The gallery is back at the text it showed before the upload, so no entry is left.
  await gallery.getByText('No 3D media yet').waitFor()
})

test('a model gets a skeleton that moves it, and the rigged version stands beside it', async () => {
  const { page, gallery } = await openGalleryWithModel()
  await gallery.getByRole('button', { name: 'Show media details' }).click()
  const details = page.getByRole('dialog', { name: 'Media asset details' })
  await details.getByRole('button', { name: 'Check compatibility & price' }).click()
  await details.getByRole('button', { name: 'Confirm and rig' }).click()
  await details.getByText('Rigged character ready').waitFor()

  // A turning model changes its width by itself. Only with the rotation stopped does a wider
  // drawing come from the pose.
  await details.getByRole('button', { name: 'Pause rotation' }).click()
  await details.getByRole('combobox', { name: 'Inspect joint' }).click()
  await page.getByRole('option', { name: 'Left shoulder' }).click()
  const view = details.getByRole('region', { name: 'Rig Character' }).locator('canvas')
  const before = await drawnWidth(view)
  await details.getByRole('slider', { name: 'Pose Left shoulder' }).fill('45')
  // The raised arm must make the drawing more than a fifth wider: from 200 columns, for example,
  // to over 240. Polling leaves time for the new pose to be drawn.
  await expect.poll(() => drawnWidth(view)).toBeGreaterThan(before * 1.2)

  await page.keyboard.press('Escape')
  // The rigged version is an entry of its own and takes the next number, so the first model isn't
  // replaced.
  await gallery.getByRole('button', { name: 'Open Model 2' }).waitFor()
})

test('a place leads to its sets, and pictures taken there join its own', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.getByRole('link', { name: 'Emberlane' }).first().click()
  await page.getByRole('link', { name: 'The Violet Side' }).first().click()
  const workspace = page.getByRole('dialog', { name: 'Scene workspace' })
  await page.getByRole('button', { name: 'Details' }).click()
  await page.getByRole('button', { name: 'Make a 3D model' }).click()
  await workspace.getByRole('button', { name: 'Prepare views' }).waitFor()
  await page.keyboard.press('Escape')
  // The same locator finds the workspace that opens for the set later. Waiting until this one is
  // gone keeps the two apart.
  await workspace.waitFor({ state: 'detached' })

  // The whole label is compared, so the test needs no particular number of images at the start.
  const countOfImages = () => page.getByRole('tab', { name: /^Images/ }).getAttribute('aria-label')
  const before = await countOfImages()
  await page.getByRole('button', { name: 'Open Splat 1' }).click()
  // Each round of the poll presses again and then reads the label. A picture that is counted late
  // is noticed in the next round, and several may be saved by then.
  const save = async () => {
    await workspace.getByRole('button', { name: 'Save frame' }).click()
    return countOfImages()
  }
  // While the set is still loading, a press only says so.
  await expect.poll(save, { interval: 3000, timeout: 90_000 }).not.toBe(before)
})

/** Over how many columns of pixels a model reaches. */
function drawnWidth(view: Locator): Promise<number> {
  return view.evaluate((canvas: HTMLCanvasElement) => {
    const { width, height } = canvas
    // Without a 2D context there are no pixels, and the width is 0.
    const pixels = canvas.getContext('2d')?.getImageData(0, 0, width, height).data ?? []
    const columns = new Set<number>()
    // Each pixel has four bytes, and the fourth is its opacity, so the loop starts at 3. At a
    // width of 100, byte 407 belongs to pixel 101, which lies in column 1.
    for (let at = 3; at < pixels.length; at += 4) {
      // Faint pixels, with an opacity of 200 or less, don't count. The set keeps each column once,
      // however many rows the model fills there.
      if ((pixels[at] ?? 0) > 200) columns.add(((at - 3) / 4) % width)
    }
    return columns.size
  })
}
