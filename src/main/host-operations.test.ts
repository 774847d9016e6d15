/*
 * Checks how method names become the objects that pages see, and which calls are answered. The
 * real isStudioPageURL decides here, so the refusals also show which addresses are no pages of the
 * Studio.
 */
import { expect, it } from 'vitest'
import { isStudioPageURL } from '@/src/studio-protocol/studio-pages'
import { answerCall, bridgeObjects } from './host-operations'

const operations = {
  'tembrelLanguage.read': () => 'de',
  'tembrelLanguage.write': (code: unknown) => `wrote ${String(code)}`,
  'tembrelAccount.signOut': () => undefined,
}

it('gives pages one object for each part of the host', () => {
  expect(bridgeObjects(Object.keys(operations))).toEqual({
    tembrelLanguage: ['read', 'write'],
    tembrelAccount: ['signOut'],
  })
})

it('answers a page of the Studio', async () => {
  const address = 'tembrel-studio://app/studio/universes'
  const call = { method: 'tembrelLanguage.write', argument: 'ja', address }
  expect(await answerCall(operations, isStudioPageURL, call)).toBe('wrote ja')
})

// The first four rows ask for an operation that exists, so they fail by their address alone. The
// last two come from a proper page: one names an operation that is not in the table, and
// constructor is inherited by ordinary objects, which is why answerCall looks at own properties.
it.each([
  ['tembrelLanguage.read', 'tembrel-studio://app/assets/page.html'],
  ['tembrelLanguage.read', 'tembrel-studio://workspace/studio'],
  ['tembrelLanguage.read', 'https://studio.tembrel.example/studio'],
  ['tembrelLanguage.read', ''],
  ['tembrel.readCut', 'tembrel-studio://app/studio'],
  ['constructor', 'tembrel-studio://app/studio'],
])('refuses %s to %s', async (method, address) => {
  await expect(answerCall(operations, isStudioPageURL, { method, argument: null, address })).rejects.toThrow(
    'Desktop workspace required.',
  )
})
