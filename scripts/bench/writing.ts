/*
 * Measures the time from a typed letter to the new layout in three long texts: a chapter, a script
 * and a lore. The first two are stored through the API and opened in the Studio with the cookie of
 * the signed-in account; the third is typed into a text editor shown by itself. The same function
 * then types in each field inside the page, and the median of its times is held against 16 ms,
 * about one frame at 60 Hz.
 */
import { chromium, type Locator } from 'playwright-core'
import { startTestCloud } from '@/cloud/test-cloud'
import { findChromium } from '@/shell/chromium'
import { showTextEditor } from '@/test/support/text-editor-page'
import { buildStudio } from '../build-studio'
import { within } from '../limits'
import { median } from '../usual-time'

const keys = 200

/**
 * The sentence has 16 words, so a paragraph of eight has 128. That makes 235 paragraphs 30,080
 * words and 80 paragraphs 10,240, as the printed names say.
 */
const sentence = 'The lamp at the corner remembers more than the people who pass it, and says less. '
const paragraphs = (count: number) => Array.from({ length: count }, () => sentence.repeat(8).trim())
const panels = Array.from(
  { length: 100 },
  (_, index) => `# Panel ${index + 1}: The lamp\n${sentence.repeat(3)}`,
)

/** What a key costs in long texts, until the page has its new layout. */
export async function writing(): Promise<void> {
  await buildStudio()
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  try {
    const make = async (path: string, fields: object) =>
      ((await send('POST', path, fields)).body as { id: string }).id
    const universe = `/universes/${await make('/universes', { name: 'Emberlane' })}`
    const movie = await make(`${universe}/movies`, { name: 'Long' })
    const scenes = `${universe}/movies/${movie}/scenes`
    const scene = `${scenes}/${await make(scenes, { title: 'The lamp' })}`
    await send('PUT', `${scene}/script-draft`, { content: panels.join('\n\n') })
    const chapters = `${universe}/books/${await make(`${universe}/books`, { name: 'Long', format: 'book' })}/chapters`
    const chapter = `${chapters}/${await make(chapters, { title: 'Of patience' })}`
    await send('PUT', `${chapter}/script-draft`, { content: paragraphs(235).join('\n\n') })
    await send('PUT', '/user/studio-guides', { enabled: false })

    const page = await browser.newPage({ viewport: { width: 1160, height: 820 } })
    // Splits at the first equals sign only: the group keeps all that follows, so that "a=b=c"
    // gives "a" and "b=c".
    const [name = '', value = ''] = send.cookie.split(/=(.*)/)
    await page.context().addCookies([{ name, value, url: cloud.origin }])
    const tell = async (text: string, field: Locator) => {
      // The letters are typed within the page, so the way between this process and the browser
      // isn't part of the times.
      const times = await field.evaluate(typeLetters, keys)
      console.log(`A key in ${text}, in ms: ${within(16, median(times), 1)}`)
    }
    await page.goto(`${cloud.origin}/studio${chapter}/write`)
    await tell('a chapter of 30,000 words', page.getByLabel('Chapter text'))
    await page.goto(`${cloud.origin}/studio${scene}/write`)
    await tell('a script of 100 panels', page.getByLabel('Panel 50 script'))

    await page.goto('about:blank')
    await showTextEditor(page)
    const lore = page.getByLabel('Lore')
    // The keyboard writes to whatever has the focus, so the field is clicked before the text goes
    // in.
    await lore.click()
    await page.keyboard.insertText(paragraphs(80).join('\n\n'))
    await tell('a lore of 10,000 words', lore)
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
    // Waits for a frame and 20 ms more, so that painting and late work of the last letter don't
    // count towards the next.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 20)))
    const begin = performance.now()
    // Unlike setting a value, this edits at the cursor and fires the input events on which editors
    // rely.
    document.execCommand('insertText', false, 'a')
    // The page follows in a microtask.
    await Promise.resolve()
    // Asking for the box makes the browser finish the layout now, within the measured time.
    field.getBoundingClientRect()
    times.push(performance.now() - begin)
  }
  return times
}
