import { readFileSync } from 'node:fs'
import type { Locator } from 'playwright-core'

const picture = readFileSync('cloud/sample-universe/media/long-rain.webp').toString('base64')

/** Drops files there, as from the desktop; all hold the same picture, whatever they are called. */
export async function dropPictures(target: Locator, names: string[]) {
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
  await target.dispatchEvent('drop', { dataTransfer: files })
}
