/*
 * Measures in a real browser how long the profile page takes to change to the language with the
 * largest copy file. The Studio is built first, then a test cloud is started and signed in to, and
 * each of five rounds opens the page with that session's cookie. The clock runs inside the page,
 * from the click to the frame after the new language is set. The median of the rounds is printed.
 */
import { readFileSync } from 'node:fs'
import { chromium, type Page } from 'playwright-core'
import { startTestCloud } from '@/cloud/test-cloud'
import { languageNames } from '@/frontend/lib/language/languages'
import { findChromium } from '@/shell/chromium'
import { buildStudio } from '../build-studio'
import { within } from '../limits'
import { median } from '../usual-time'

const choices = 5

/** From choosing the language with the largest catalogue, which still has to be fetched, to the whole page in it. */
export async function language(): Promise<void> {
  await buildStudio()
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  try {
    await send('PUT', '/user/studio-guides', { enabled: false })
    // Splits at the first equals sign alone, so a value that contains more of them stays whole:
    // "a=b=c" gives "a" and "b=c".
    const [name = '', value = ''] = send.cookie.split(/=(.*)/)
    const times: number[] = []
    for (let choice = 0; choice < choices; choice++) {
      // A new context starts with an empty cache, so the catalogue has to be fetched again in each
      // round.
      const context = await browser.newContext({ viewport: { width: 1160, height: 820 } })
      await context.addCookies([{ name, value, url: cloud.origin }])
      const page = await context.newPage()
      await page.goto(`${cloud.origin}/studio/profile`)
      times.push(await chooseLargest(page))
      await context.close()
    }
    console.log(`From choosing a language to the page in it, in ms: ${within(150, median(times))}`)
  } finally {
    await browser.close()
    await cloud.close()
  }
}

async function chooseLargest(page: Page): Promise<number> {
  await page.getByRole('heading', { level: 1 }).waitFor()
  await page.getByRole('button', { name: 'Account menu' }).click()
  await page.getByRole('menuitem', { name: 'Language' }).press('ArrowRight')
  const item = page.getByRole('menuitemradio', { name: languageNames[largest], exact: true })
  // The evaluation is begun before the click, so that its listener is there in time. Awaiting it
  // first would hang, since it ends only after a click.
  const [time] = await Promise.all([page.evaluate(timeChoice, largest), item.click()])
  return time
}

/**
 * Without an encoding, readFileSync gives a buffer, so this counts bytes, not characters. The path
 * is relative to the working directory.
 */
const sizeOf = (code: string) => readFileSync(`frontend/copy/studio-copy-${code}.json`).length
const largest = (['de', 'es', 'fr', 'it', 'ja', 'pt'] as const).reduce((one, other) =>
  sizeOf(one) > sizeOf(other) ? one : other,
)

/** Runs in the page. */
async function timeChoice(language: string) {
  // Listening in the capture phase on the window takes the time before the menu item's own
  // handlers run.
  const begin = await new Promise<number>((resolve) =>
    addEventListener('click', () => resolve(performance.now()), { capture: true, once: true }),
  )
  while (document.documentElement.lang !== language) await new Promise(requestAnimationFrame)
  // What a frame changes is on the screen with the next one.
  await new Promise(requestAnimationFrame)
  return performance.now() - begin
}
