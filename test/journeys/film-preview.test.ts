import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { cellsShown, differenceOf, framesOf } from '../support/film-frames'
import { listenTo, loudnessOf } from '../support/loudness'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'
import { createWholeCut, sourceLevel } from '../support/whole-cut'

/** Within fades and moves, beside cuts, in a gap, where a clip outlasts its source, and at the end. */
const moments = [9, 25, 59, 60, 75, 98, 110, 120, 179, 180, 239]
const fps = 30
/** Of 255. What encoding and smaller copies change stays below; most pictures that are a frame late lie above. */
const closeEnough = 48

const formats = {
  wide: { id: 'wide', width: 640, height: 360, aspectRatio: 16 / 9 },
  upright: { id: 'upright', width: 360, height: 640, aspectRatio: 9 / 16 },
}

test('the film of a Cut looks and sounds like its preview, wide and upright', async () => {
  const studio = await startStudio()
  const { page, folder } = studio
  await signIn(studio)
  // Both pictures begin on whole pixels then. Between two, all edges would differ from the film's.
  await page.setViewportSize({ width: 1280, height: 1219 })
  const cuts = await createWholeCut(page, folder, Object.values(formats))
  const readLoudness = await listenTo(page, sourceLevel)

  for (const [place, { width, height }] of Object.values(formats).entries()) {
    const film = join(folder, 'cloud/media', await exportFilm(page, cuts[place] ?? ''))
    const cells = { columns: width / 20, rows: height / 20 }
    const frames = framesOf(film, moments, cells)
    await page.getByRole('button', { name: 'Export again' }).click()
    const picture = page.getByRole('dialog').getByTestId('cut-picture')
    for (const [index, frame] of frames.entries()) {
      const moment = moments[index] ?? 0
      await page.getByRole('slider', { name: 'Preview' }).fill((moment / fps).toFixed(2))
      await expect
        .poll(async () => differenceOf(await cellsShown(picture, cells), frame), {
          message: `frame ${moment} of the film of ${width} × ${height}`,
          timeout: 30_000,
        })
        .toBeLessThan(closeEnough)
    }
    if (place === 0) await compareSound(page, film, readLoudness)
    await page.keyboard.press('Escape')
  }
}, 600_000)

/** Makes the film, and gives the place where it is stored. */
async function exportFilm(page: Page, cut: string): Promise<string> {
  await page.evaluate((path) => {
    history.pushState(null, '', `/studio${path}`)
    dispatchEvent(new PopStateEvent('popstate'))
  }, cut)
  await page.getByRole('button', { name: 'Export', exact: true }).click()
  await page.getByRole('button', { name: 'Start export' }).click()
  await page.getByRole('heading', { name: 'Export successful!' }).waitFor({ timeout: 240_000 })
  const video = page.getByRole('dialog').locator('video[src*="/videos/"]')
  await page.getByRole('button', { name: 'Download video' }).waitFor()
  return ((await video.getAttribute('src')) ?? '').replace('/api/', '')
}

async function compareSound(page: Page, film: string, readLoudness: () => Promise<number[]>) {
  await page.getByRole('slider', { name: 'Preview' }).fill('0')
  const dialog = page.getByRole('dialog')
  // Nothing has played at the moments that were looked at.
  await readLoudness()
  await dialog.getByRole('button', { name: 'Play' }).click()
  await dialog.getByRole('button', { name: 'Pause' }).waitFor()
  await dialog.getByRole('button', { name: 'Play' }).waitFor({ timeout: 120_000 })
  const [heard, wanted] = [await readLoudness(), loudnessOf(film)]
  // A busy page may miss some stretches.
  const measured = [...wanted.keys()].filter((place) => typeof heard[place] === 'number')
  expect(measured.length).toBeGreaterThan(wanted.length / 2)
  for (const place of measured) {
    // On a busy machine, what is heard comes up to half a second late.
    const near = [0, ...wanted, 0].slice(place, place + 3)
    const level = heard[place] ?? 0
    expect(level, `half second ${place}`).toBeGreaterThan(Math.min(...near) - sourceLevel / 4)
    expect(level, `half second ${place}`).toBeLessThan(Math.max(...near) + sourceLevel / 4)
  }
}
