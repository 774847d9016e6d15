import { readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { type Browser, chromium, type Page } from 'playwright-core'
import { vi } from 'vitest'

/** The page in an open window, by the folder of all windows. They are numbered as they were opened. */
export async function reachWindow(windows: string, number = 0): Promise<{ browser: Browser; page: Page }> {
  const port = await vi.waitFor(() => debuggingPort(windows, number), { timeout: 20_000, interval: 20 })
  return vi.waitFor(
    async () => {
      // The download folder and permissions are the product's own.
      const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`, { noDefaults: true })
      const page = browser.contexts()[0]?.pages()[0]
      if (page) return { browser, page }
      await browser.close()
      // One that has crashed counts again when it has been loaded anew.
      throw new Error('The window has no page.')
    },
    { timeout: 20_000, interval: 100 },
  )
}

function debuggingPort(windows: string, number: number): string {
  const opened = readdirSync(windows)
    .map((window) => join(windows, window))
    .sort((a, b) => statSync(a).birthtimeMs - statSync(b).birthtimeMs)
  const [port] = readFileSync(join(opened[number] ?? '', 'DevToolsActivePort'), 'utf8').split('\n')
  // The file is there a moment before its content.
  if (!port) throw new Error('The window has no debugging port yet.')
  return port
}
