/*
 * Checks, by the title of the last step, which guide an address leads to, once with a tab in the
 * query.
 */
import { expect, test } from 'vitest'
import { guideOfPage } from './guide-of-page'

test.each([
  ['/studio/inbox', 'Review before transferring'],
  ['/studio/universes/u/items/i?tab=media', 'Inspect the saved file before reusing it'],
  ['/studio/assets', 'Jump Into Any Entity'],
])('the guide of %s ends with "%s"', (address, title) => {
  // URL can't parse a bare path, so it gets a host, which the guide never sees.
  const { pathname, searchParams } = new URL(address, 'https://studio.example')
  expect(guideOfPage(pathname, searchParams).steps.at(-1)?.title).toBe(title)
})
