/*
 * Films a set in Chromium and checks the size, light, length and early end of the film. The tests
 * share one browser and one page, which are opened before them and closed after them. Functions
 * given to `page.evaluate` run inside that page and reach the film functions through
 * `window.filmPage`.
 */
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { findChromium } from '@/shell/chromium'
import type { FilmPage } from '../kit/camera-film-page'
import { showProgram } from '../support/show-program'

declare global {
  interface Window {
    filmPage: FilmPage
  }
}

let browser: Browser
let page: Page

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  // The window is wider than high while the film is expected at 720 by 1280, so a film that took
  // the window's size would fail.
  page = await browser.newPage({ viewport: { width: 800, height: 600 } })
  await showProgram(page, 'test/kit/camera-film-page.ts', {
    'row.spz': 'cloud/sample-universe/media/lantern-row.spz',
  })
  // The tests read `window.filmPage` at once, so they must not begin before the page's program has
  // set it.
  await page.waitForFunction(() => 'filmPage' in window)
})
afterAll(() => browser.close())

test('a set is filmed as large as its first view says, and people then look from where they were', async () => {
  const { before, after, film, pictures } = await page.evaluate(async () => {
    const { film, lookAt, seen } = window.filmPage
    const before = seen()
    const { video, pictures } = await film()
    return { before, after: seen(), film: await lookAt(video), pictures }
  })
  // A machine that draws slowly takes longer for the same film.
  expect(film).toEqual({ width: 720, height: 1280, isLit: true, seconds: expect.closeTo(1, 0) })
  // Both bounds are exclusive: 5 to 35 pictures pass.
  expect(pictures).toBeGreaterThan(4)
  expect(pictures).toBeLessThan(36)
  expect(after).toEqual(before)
})

test('a film ends when nobody sees its window, or when it is cancelled', async () => {
  const ends = await page.evaluate(async () => {
    const { film, seen, hide } = window.filmPage
    // Turns either outcome into a plain value, so a failed film doesn't reject the whole
    // evaluation. `isLed` is read at the moment of failure, and the message is cut at its first
    // full stop.
    const endOf = (filming: Promise<unknown>) =>
      filming.then(
        () => 'filmed',
        ({ name, message }: Error) => [name, message.split('.')[0], seen().isLed],
      )
    const end = new AbortController()
    const cancelled = await endOf(film(end.signal, () => end.abort()))
    return [cancelled, await endOf(film(undefined, hide))]
  })
  expect(ends).toEqual([
    ['AbortError', expect.any(String), false],
    ['Error', 'Keep this tab visible while rendering', false],
  ])
})
