/*
 * Measures the Studio with a large account: first how soon the home page shows compared with an
 * empty browser, then how many nodes stay behind after much moving about. The account is written
 * to the folder before anyone signs in, and both parts use the same folder and origin. All
 * browsers keep their profiles there too, so it is removed last.
 */
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildStudio } from '../build-studio'
import { connectToPage, startBrowser } from '../connected-page'
import { writeLargeAccount } from '../large-account'
import { within } from '../limits'
import { ada, firstPaintTime, signInToStudio, visit, withStudio } from '../measured-studio'
import { median } from '../usual-time'

const starts = 5
const rounds = 10

/**
 * With 5,000 characters and 47,000 files, the home page is there in at most four times what plain Chromium needs for
 * its first paint; ten rounds through ten pages leave at most 5,000 nodes.
 */
export async function studio(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    const worlds = await writeLargeAccount(join(folder, 'cloud'), ada)
    const origin = await signInToStudio(folder)

    const plain: number[] = []
    const whole: number[] = []
    for (let start = 0; start < starts; start++) {
      // Each plain start has a new profile. Plain and whole starts take turns, so that a machine
      // that slows down meanwhile affects both.
      plain.push(await timePlainBrowser(join(folder, `browser-${start}`)))
      whole.push(
        await withStudio(folder, origin, async (page, begin) => (await page<number>(homeTime)) - begin),
      )
    }
    // With medians of 300 ms for the plain page and 900 for the home page, the ratio is 3.0,
    // within 4.
    const [first, home] = [median(plain), median(whole)]
    console.log(
      `From the start to the home page of a large account, in ms: ${home.toFixed(0)}, ` +
        `${within(4, home / first, 1)} times the first paint of plain Chromium`,
    )

    // Two pages of the first world, five of its characters and three others make ten, provided
    // that the world has at least five characters. Without a world the list would be empty and the
    // rounds would visit nothing.
    const pages = worlds.slice(0, 1).flatMap(({ id, characters }) => {
      const world = `/studio/universes/${id}`
      const people = characters.slice(0, 5).map((character) => `${world}/characters/${character}`)
      return [world, `${world}?tab=characters`, ...people, '/studio/inbox', '/studio', '/studio/universes']
    })
    const nodes = await withStudio(folder, origin, async (page) => {
      await page(homeTime)
      for (let round = 0; round < rounds; round++) {
        for (const address of pages) await page(visit, address)
      }
      return page.countNodes()
    })
    console.log(`Nodes that ten rounds through ten pages leave: ${within(5000, nodes)}`)
  } finally {
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

async function timePlainBrowser(profile: string): Promise<number> {
  const begin = Date.now()
  const browser = startBrowser('data:text/html,<p>Hello', profile)
  // Takes the profile's path apart again: the folder around it, and its last part, such as
  // browser-0.
  const page = await connectToPage(join(profile, '..'), profile.slice(profile.lastIndexOf('/') + 1))
  const time = (await page<number>(firstPaintTime)) - begin
  browser.kill('SIGINT')
  await once(browser, 'exit')
  return time
}

/** When the first cover had been drawn. */
async function homeTime() {
  // Gives the time of day rather than performance.now(), which counts from the page's own start
  // and couldn't be compared with a beginning taken outside the page.
  for (;;) {
    const cover = document.querySelector<HTMLImageElement>('main [data-media-status=ready] img')
    if (cover) return Date.now()
    await new Promise(requestAnimationFrame)
  }
}
