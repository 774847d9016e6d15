import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildStudio } from '../build-studio'
import { within } from '../limits'
import { showPage, signInToStudio, visit, withStudio } from '../measured-studio'
import { median } from '../usual-time'

/** How long the help takes from the click to the whole page, and to answer a letter of a search. */
export async function wiki(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    await withStudio(folder, await signInToStudio(folder), async (page) => {
      await page(showPage)
      const opened = async (path: string) => {
        await page(visit, '/studio')
        return page<number>(open, path)
      }
      const times = async (path: string) => {
        const first = await opened(path)
        const next = [await opened(path), await opened(path), await opened(path)]
        return `${within(150, first)}, then ${within(150, median(next))}`
      }
      console.log(
        `Help from the click on, in ms: an article ${await times('/studio/wiki/tutorial-manga')}, ` +
          `the index ${await times('/studio/wiki')}`,
      )
      const letters = await page<number>(search)
      console.log(`A letter of a search in the help, in ms: ${within(16, letters, 1)}`)
    })
  } finally {
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Run in the page, as a link does it: until the last thing of the page is there. */
async function open(address: string): Promise<number> {
  const isArticle = address !== '/studio/wiki'
  const begin = performance.now()
  history.pushState({}, '', address)
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  const isWhole = () =>
    isArticle
      ? document.querySelector('main article footer')
      : document.querySelector('main #wiki-index-search')
  while (!isWhole()) await new Promise(requestAnimationFrame)
  await new Promise(requestAnimationFrame)
  return performance.now() - begin
}

/** What the page works for each letter, in the middle. */
async function search(): Promise<number> {
  const field = document.querySelector<HTMLInputElement>('#wiki-index-search')
  const times: number[] = []
  field?.focus()
  for (const letter of 'camera path') {
    const begin = performance.now()
    document.execCommand('insertText', false, letter)
    // What React has drawn is laid out here.
    document.body.getBoundingClientRect()
    times.push(performance.now() - begin)
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  return times.toSorted((a, b) => a - b)[times.length >> 1] ?? 0
}
