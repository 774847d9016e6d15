/*
 * Checks that the two translations undo each other for pages of the scheme, and that look-alikes
 * come back untouched.
 */
import { expect, it } from 'vitest'
import { toHostAddress, toWindowAddress } from './private-address'

it.each([
  ['studio-x://app/studio?tab=a#b', 'https://app.studio-x.localhost/studio?tab=a#b'],
  ['studio-x://workspace/', 'https://workspace.studio-x.localhost/'],
])('shows %s as %s and back', (host, window) => {
  expect(toWindowAddress('studio-x', host)).toBe(window)
  expect(toHostAddress('studio-x', window)).toBe(host)
})

// Each differs in one place from what the pattern takes: a longer host name, a port, a user, plain
// http, or no label before the scheme.
it.each([
  'https://app.studio-x.localhost.example/studio',
  'https://app.studio-x.localhost:8443/studio',
  'https://user@app.studio-x.localhost/studio',
  'http://app.studio-x.localhost/studio',
  'https://studio-x.localhost/studio',
])('takes %s for no page of its own', (address) => {
  expect(toHostAddress('studio-x', address)).toBe(address)
})
