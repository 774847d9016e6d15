/*
 * Checks which addresses in a ticket become links, and which of them are shortened to a path.
 */
import { expect, test } from 'vitest'
import { linkedPage } from './feedback-labels'

// "/studio" must be a whole first segment, so "/studio-elsewhere" gives no link.
test.each([
  ['https://tembrel.example/studio/movies?tab=cuts', 'https://tembrel.example/studio/movies?tab=cuts'],
  ['https://app.localhost/studio/movies?tab=cuts', '/studio/movies?tab=cuts'],
  ['/studio/support', '/studio/support'],
  ['javascript:alert(1)', undefined],
  ['//elsewhere.example/studio', undefined],
  ['/studio-elsewhere', undefined],
  ['file:///etc/passwd', undefined],
  ['https://', undefined],
])('a ticket of the page “%s” links to %s', (address, link) => {
  expect(linkedPage(address, 'https://app.localhost')).toBe(link)
})
