import type { Locator, Page } from 'playwright-core'
import sharp from 'sharp'
import type { StudioCopy } from '@/frontend/lib/language/translator'

export type Size = readonly [width: number, height: number]

/** The Studio in one language. Controls are found by what they are called in English. */
export interface Screen {
  page: Page
  copy: StudioCopy
  /** Opens a page of the sample universe, whose address holds names in place of ids. */
  open: (address: string) => Promise<void>
  press: (name: string, role?: Role) => Promise<void>
  /** Until all that the page shows has come and stands still. */
  settle: () => Promise<void>
}

type Role = Parameters<Page['getByRole']>[0]

/** Twice as many points as the window has, so that small parts stay sharp. */
const deviceScaleFactor = 2

export async function openScreen(
  page: Page,
  copy: StudioCopy,
  [width, height]: Size = [1160, 820],
): Promise<Screen> {
  await page.evaluate((language) => window.tembrelLanguage?.write(language), copy.language)
  await page.emulateMedia({ colorScheme: 'light', reducedMotion: 'reduce' })
  await page.clock.setFixedTime(Date.now())
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setDeviceMetricsOverride', {
    width,
    height,
    deviceScaleFactor,
    mobile: false,
  })
  return {
    page,
    copy,
    press: (name, role = 'button') =>
      page
        .getByRole(role, { name: copy(name), exact: true })
        .first()
        .click(),
    settle: () => settle(page),
    async open(address) {
      // What stood open before would open again.
      await page.evaluate(() => localStorage.clear())
      await page.goto(new URL(`/studio/${await withIds(page, address)}`, page.url()).href)
      await settle(page)
    },
  }
}

/** As much as a part needs around it to be recognised. */
const smallest: Size = [560, 300]

/** Cuts a part out of the screen, in the given shape. */
export async function takePart({ page, copy }: Screen, part?: Locator, size?: Size): Promise<Buffer> {
  await part?.scrollIntoViewIfNeeded()
  await settle(page)
  const message = page.getByRole('button', { name: copy('Dismiss notification') })
  while (await message.count()) await settle(page)
  const window = await page.evaluate(() => ({ width: innerWidth, height: innerHeight }))
  const clip = inShape((await part?.boundingBox()) ?? { x: 0, y: 0, ...window }, window, size)
  const picture = sharp(await page.screenshot({ clip, scale: 'device', animations: 'disabled' }))
  return (size ? picture.resize(...size, { fit: 'fill' }) : picture).webp({ quality: 82 }).toBuffer()
}

interface Box {
  x: number
  y: number
  width: number
  height: number
}

/**
 * The box with a margin, within the window. What it lacks for the shape is taken at both sides, and what is too much
 * goes at the end.
 */
function inShape(box: Box, window: Pick<Box, 'width' | 'height'>, size?: Size): Box {
  const margin = 12
  const [wide, high] = size ? [0, 0] : smallest
  let width = Math.min(window.width, Math.max(box.width + 2 * margin, wide))
  let height = Math.min(window.height, Math.max(box.height + 2 * margin, high))
  if (size) {
    const ratio = size[0] / size[1]
    width = Math.min(Math.max(width, height * ratio), window.width, window.height * ratio)
    height = width / ratio
  }
  const x = startOf(box.x, box.width, width, window.width)
  const y = startOf(box.y, box.height, height, window.height)
  return { x, y, width, height }
}

const startOf = (start: number, length: number, wanted: number, limit: number) =>
  Math.max(0, Math.min(start + Math.min(0, (length - wanted) / 2), limit - wanted))

async function settle(page: Page) {
  await page.waitForLoadState('networkidle')
  await page.waitForFunction(() =>
    [...document.images].every(({ complete, loading }) => complete || loading === 'lazy'),
  )
  await page.waitForTimeout(500)
}

/** Turns "movies/The Hundredth Lamp?tab=media" into the address that the page has in this account. */
async function withIds(page: Page, address: string) {
  const [path = '', query] = address.split('?')
  const ids = await page.evaluate(async (names) => {
    const found: string[] = []
    for (const [place, name] of names.entries()) {
      const isName = place % 2 === 1
      if (!isName) {
        found.push(name)
        continue
      }
      const answer = (await (await fetch(`/api/${found.join('/')}`)).json()) as object
      const records = Object.values(answer).flat() as { id: string; name?: string; title?: string }[]
      found.push(records.find((record) => [record.name, record.title].includes(name))?.id ?? name)
    }
    return found
  }, path.split('/'))
  return [ids.join('/'), query].filter(Boolean).join('?')
}
