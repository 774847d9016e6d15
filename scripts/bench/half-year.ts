import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildStudio } from '../build-studio'
import { writeFilmAccount } from '../film-account'
import { within } from '../limits'
import { ada, showPage, signInToStudio, visit, withStudio } from '../measured-studio'
import { median } from '../usual-time'

const limit = 200

/**
 * With 8 films of 240 Shots and 15,000 files, a film's "Production" tab shows what is ready, and the Cut editor takes
 * in what was made elsewhere, both within a fifth of a second.
 */
export async function halfYear(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    const films = await writeFilmAccount(join(folder, 'cloud'), ada)
    await withStudio(folder, await signInToStudio(folder), async (page) => {
      await page(showPage)
      const opened: number[] = []
      for (const { movie } of films) {
        await page(visit, `/studio${movie}`)
        opened.push(await page<number>(openProduction))
      }
      await page(openMedia, `/studio${films[0]?.cut}`)
      const returned: number[] = []
      for (let time = 0; time < 7; time++) returned.push(await page<number>(returnToMedia))
      console.log(
        `After half a year of work, in ms: the Production tab ${within(limit, median(opened))}, ` +
          `the return to the Media panel of a Cut ${within(limit, median(returned))}`,
      )
    })
  } finally {
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Until all clips were counted. */
async function openProduction(): Promise<number> {
  const begin = performance.now()
  const { pathname } = location
  history.pushState({}, '', `${pathname}?tab=production`)
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  while (!document.querySelector('main')?.textContent?.includes('240 clips ready')) {
    await new Promise(requestAnimationFrame)
  }
  return performance.now() - begin
}

async function openMedia(address: string): Promise<void> {
  history.pushState({}, '', address)
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  while (!document.querySelector('main [draggable=true]')) await new Promise(requestAnimationFrame)
  await new Promise((resolve) => setTimeout(resolve, 5000))
}

/** The longest for which the page stands still after its window has come to the front. */
async function returnToMedia(): Promise<number> {
  let longest = 0
  const begin = performance.now()
  window.dispatchEvent(new Event('focus'))
  for (let last = begin; last - begin < 3000;) {
    await new Promise(requestAnimationFrame)
    const now = performance.now()
    longest = Math.max(longest, now - last)
    last = now
  }
  return longest
}
