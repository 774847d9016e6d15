/*
 * Checks how tabAddress turns the current query, a target tab and an optional recent flag into the
 * next address.
 */
import { expect, test } from 'vitest'
import { tabAddress } from './use-universe-tab'

// The overview is written without a tab, and backTo survives. The filter is kept only for search:
// an explicit flag wins, then "off" from the query, then "recent".
test.each<[string, string, boolean | undefined, string]>([
  ['tab=images&backTo=%2Fstudio', 'overview', undefined, '/u?backTo=%2Fstudio'],
  ['', 'characters', undefined, '/u?tab=characters'],
  ['tab=search&filter=off', 'images', undefined, '/u?tab=images'],
  ['', 'search', undefined, '/u?tab=search&filter=recent'],
  ['filter=off', 'search', undefined, '/u?tab=search&filter=off'],
  ['tab=search&filter=off', 'search', true, '/u?tab=search&filter=recent'],
  ['tab=search&filter=recent', 'search', false, '/u?tab=search&filter=off'],
])('from “%s” to %s (recent: %s) the address is %s', (query, tab, recent, address) => {
  expect(tabAddress('/u', new URLSearchParams(query), tab, recent)).toBe(address)
})
