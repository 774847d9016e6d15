// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { sessionClearedEvent } from '../session/desktop-session'
import { deleteAccount } from './delete-account'

/**
 * Plays a window that won't sign out, so that deleteAccount has to take its catch branch.
 */
const refuse = () => Promise.reject(new Error('A film is being exported.'))

test.each([
  ['a deleted account leads to the login screen, also while the window can’t sign out', 204, 1],
  ['an account that couldn’t be deleted stays open', 500, 0],
])('%s', async (_, status, clearings) => {
  const cleared = vi.fn()
  window.addEventListener(sessionClearedEvent, cleared, { once: true })
  vi.stubGlobal('tembrelAccount', { signOut: refuse })
  vi.stubGlobal('fetch', async () => new Response(null, { status }))
  // With status 500 deleteAccount rejects. allSettled absorbs that, so the events are counted in
  // both cases.
  await Promise.allSettled([deleteAccount()])
  expect(cleared).toHaveBeenCalledTimes(clearings)
})
