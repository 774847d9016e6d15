import type { Size } from './chromium'
import type { DevToolsSession } from './devtools'

/** The size that a window should get, or null when its own is large enough. */
export function correctedSize({ width, height }: Size, minimum: Size): Size | null {
  if (width >= minimum.width && height >= minimum.height) return null
  return { width: Math.max(width, minimum.width), height: Math.max(height, minimum.height) }
}

/** The browser knows no smallest size, so a window that became too small is enlarged again. */
export async function keepMinimumSize(
  browser: DevToolsSession,
  targetId: string,
  minimum: Size,
): Promise<void> {
  const { windowId, bounds } = await browser.send('Browser.getWindowForTarget', { targetId })
  const { width, height, windowState } = bounds
  if (windowState !== 'normal' || !width || !height) return
  const size = correctedSize({ width, height }, minimum)
  if (size) await browser.send('Browser.setWindowBounds', { windowId, bounds: size })
}

export async function bringToFront(
  browser: DevToolsSession,
  page: DevToolsSession,
  targetId: string,
): Promise<void> {
  const { windowId, bounds } = await browser.send('Browser.getWindowForTarget', { targetId })
  if (bounds.windowState === 'minimized') {
    await browser.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } })
  }
  await page.send('Page.bringToFront')
}

export async function setBackground(page: DevToolsSession, colour: string): Promise<void> {
  const [r = 0, g = 0, b = 0] = Buffer.from(colour.slice(1), 'hex')
  await page.send('Emulation.setDefaultBackgroundColorOverride', { color: { r, g, b, a: 1 } })
}
