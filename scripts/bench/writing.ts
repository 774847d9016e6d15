import { chromium } from 'playwright-core'
import { startTestCloud } from '@/cloud/test-cloud'
import { findChromium } from '@/shell/chromium'
import { buildStudio } from '../build-studio'

const keys = 200

const sentence = 'The lamp at the corner remembers more than the people who pass it, and says less. '
/** 30,000 words in paragraphs. */
const chapter = Array.from({ length: 235 }, () => sentence.repeat(8).trim()).join('\n\n')

/** What a key costs in a long chapter, until the page has its new layout. */
export async function writing(): Promise<void> {
  await buildStudio()
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  try {
    const make = async (path: string, fields: object) =>
      ((await send('POST', path, fields)).body as { id: string }).id
    const universe = `/universes/${await make('/universes', { name: 'Emberlane' })}`
    const chapters = `${universe}/books/${await make(`${universe}/books`, { name: 'Long', format: 'book' })}/chapters`
    const path = `${chapters}/${await make(chapters, { title: 'Of patience' })}`
    await send('PUT', `${path}/script-draft`, { content: chapter })
    await send('PUT', '/user/studio-guides', { enabled: false })

    const page = await browser.newPage({ viewport: { width: 1160, height: 820 } })
    const [name = '', value = ''] = send.cookie.split(/=(.*)/)
    await page.context().addCookies([{ name, value, url: cloud.origin }])
    await page.goto(`${cloud.origin}/studio${path}/write`)
    const times = await page.getByLabel('Chapter text').evaluate(typeLetters, keys)
    console.log(`A key in a chapter of 30,000 words, in ms (limit 16): ${times[keys / 2]?.toFixed(1)}`)
  } finally {
    await browser.close()
    await cloud.close()
  }
}

/** Runs in the page. */
async function typeLetters(field: HTMLElement, count: number) {
  field.focus()
  const times: number[] = []
  for (let key = 0; key < count; key++) {
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 20)))
    const begin = performance.now()
    document.execCommand('insertText', false, 'a')
    // The page follows in a microtask.
    await Promise.resolve()
    field.getBoundingClientRect()
    times.push(performance.now() - begin)
  }
  return times.sort((one, other) => one - other)
}
