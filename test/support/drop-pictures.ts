import { readFileSync } from 'node:fs'
import type { Locator } from 'playwright-core'

const picture = readFileSync('cloud/sample-universe/media/long-rain.webp').toString('base64')

/** Drops files there, as from the desktop, in the middle of `place`. All hold the same picture, whatever they are called. */
export async function dropPictures(target: Locator, names: string[], place = target) {
  const files = await target.page().evaluateHandle(
    ({ names, picture }) => {
      const dropped = new DataTransfer()
      const content = Uint8Array.from(atob(picture), (letter) => letter.codePointAt(0) ?? 0)
      for (const name of names) {
        const type = name.endsWith('.webp') ? 'image/webp' : 'application/pdf'
        dropped.items.add(new File([content], name, { type }))
      }
      return dropped
    },
    { names, picture },
  )
  const { x, y, width, height } = (await place.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const middle = { clientX: x + width / 2, clientY: y + height / 2 }
  await target.dispatchEvent('drop', { dataTransfer: files, ...middle })
}
