import { chromium } from 'playwright-core'
import { findChromium } from '@/shell/chromium'
import { showLayoutView } from '@/test/support/layout-view-page'
import { within } from '../limits'

/** Preparing a layout with 16 cameras takes 32 pictures. Without a graphics card, only the ratio tells something. */
export async function layoutViews(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } })
    await showLayoutView(page)
    const { single, prepared } = await page.evaluate(measure)
    console.log(
      `16 cameras of a layout are prepared in ${(prepared / 1000).toFixed(1)} s, which is ` +
        `${within(1.2, prepared / single, 2)} times what 32 single pictures take`,
    )
  } finally {
    await browser.close()
  }
}

/** Runs in the page. Other work on the machine only makes it slower, so the fastest of several rounds counts. */
async function measure() {
  const { view, shown, cameraLookingAt, furnishedRoom } = window.page
  view.show({ ...shown, objects: furnishedRoom() })
  const cameras = Array.from({ length: 16 }, (_, step) => cameraLookingAt([step / 4, 2, 6], [0, 1, 0], 55))
  const canvas = document.querySelector('canvas')
  const times = { single: Infinity, prepared: Infinity }
  for (let round = 0; round < 4; round++) {
    const begin = performance.now()
    for (const camera of [...cameras, ...cameras]) {
      view.preview(camera)
      canvas?.toDataURL('image/png')
    }
    const middle = performance.now()
    await view.capture(cameras)
    times.single = Math.min(times.single, middle - begin)
    times.prepared = Math.min(times.prepared, performance.now() - middle)
  }
  return times
}
