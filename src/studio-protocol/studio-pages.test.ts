/*
 * Settles which addresses count as pages of the Studio and which page a link from outside opens. A
 * refused address gives false in the first table and null in the second.
 */
import { expect, test } from 'vitest'
import { isStudioPageURL, studioURLFromDeepLink } from './studio-pages'

// `/studios` shows that the prefix has to end at a slash or at the end of the path.
test.each([
  ['tembrel-studio://app/studio/universes/7?tab=lore#top', true],
  ['tembrel-studio://app/privacy', true],
  ['tembrel-studio://app/assets/index.js', false],
  ['tembrel-studio://app/studios', false],
  ['tembrel-studio://workspace/studio', false],
  ['other://app/studio', false],
  ['https://app/studio', false],
  ['', false],
])('%s is a page of the Studio: %s', (address, isPage) => expect(isStudioPageURL(address)).toBe(isPage))

// The parser resolves `..` and `%2e%2e` before any check, so `/../../api/user` arrives as
// `/api/user` and stays below `/studio`.
test.each([
  ['tembrel://studio', '/studio'],
  ['tembrel://studio/', '/studio'],
  ['tembrel://studio/universes/7?tab=lore#top', '/studio/universes/7?tab=lore#top'],
  ['tembrel://studio/../../api/user', '/studio/api/user'],
  ['tembrel://studio/..\\..\\api/user', null],
  ['tembrel://studio/%2E%2e/%2e%2e/api/user', '/studio/api/user'],
  ['tembrel://studio/a%2e%2e', null],
  ['tembrel://studio/a%2Fb', null],
  ['tembrel://studio//example.org', null],
  ['tembrel://user@studio/universes', null],
  ['tembrel://account/universes', null],
  ['https://studio/universes', null],
  ['universes', null],
])('%s opens %s', (link, page) =>
  expect(studioURLFromDeepLink(link)).toBe(page && `tembrel-studio://app${page}`),
)
