/*
 * Checks that `linkedPage` gives back addresses of pages under `/studio` and undefined for other
 * schemes, other hosts, similar prefixes and incomplete addresses.
 */
import { expect, test } from 'vitest'
import { linkedPage } from './feedback-labels'

test.each([
  ['https://studio.tembrel.example/studio/movies?tab=cuts', true],
  ['/studio/support', true],
  ['javascript:alert(1)', false],
  ['//elsewhere.example/studio', false],
  ['/studio-elsewhere', false],
  ['file:///etc/passwd', false],
  ['https://', false],
])('whether a ticket links to “%s”: %s', (address, isLinked) => {
  expect(linkedPage(address)).toBe(isLinked ? address : undefined)
})
