// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useDesktopSession } from '../session/desktop-session'
import { QueryCacheBinder } from './query-cache-binder'
import { queryClient } from './query-client'
import { clearPersistedQueryCache } from './query-persistence'

vi.mock('../session/desktop-session', () => ({ useDesktopSession: vi.fn<typeof useDesktopSession>() }))

const latest = ['latest', 'characters']
/**
 * Has to spell the same storage key as the persistence module builds, or these tests would look at
 * an entry that nobody writes.
 */
const entry = (user: string) => `TEMBREL_QUERY_CACHE_v2_${user}`

beforeEach(() => vi.useFakeTimers())
// The query client and the bound user live in modules and outlast a test. Clearing them here,
// while the fake timers still run, keeps one test's user and entries out of the next.
afterEach(() => {
  cleanup()
  clearPersistedQueryCache()
  localStorage.clear()
  vi.useRealTimers()
})

/** What a screen finds in the cache on its first render. */
function Screen({ found }: { found: unknown[] }) {
  // Reads while rendering, not in an effect, so that even a single frame with the wrong user's
  // data would be recorded.
  found.push(queryClient.getQueryData(latest))
  return null
}

function show(user: string | undefined, found: unknown[] = [], error?: string) {
  vi.mocked(useDesktopSession).mockReturnValue({
    error,
    status: user ? 'authenticated' : 'unauthenticated',
    data: user ? { userId: user, user: { id: user } } : undefined,
    signInUnavailable: false,
    emailSignInAvailable: false,
    refresh: async () => {},
    update: async () => {},
  })
  return (
    <QueryCacheBinder>
      <Screen key={user} found={found} />
    </QueryCacheBinder>
  )
}

/** Stores something as user "a" and ends the page, as a reload does. */
function leaveSomething() {
  const page = render(show('a'))
  queryClient.setQueryData(latest, ['Ada'])
  queryClient.setQueryData(['character', 'universeId:u'], { name: 'Ada' })
  // A write follows a change after 1000 ms, so 2000 ms are enough for the entry to be in storage.
  act(() => void vi.advanceTimersByTime(2000))
  // Taken before the clearing below, which deletes the entry of the bound user, and put back
  // afterwards. Unmounting alone would not unbind the user, so the next render would not restore
  // anything.
  const saved = localStorage.getItem(entry('a')) ?? ''
  page.unmount()
  clearPersistedQueryCache()
  localStorage.setItem(entry('a'), saved)
}

test('after a reload the persisted lists are back, and nothing else', () => {
  leaveSomething()
  render(show('a'))
  expect(queryClient.getQueryData(latest)).toEqual(['Ada'])
  // The `character` record was in the cache too, but its family isn't persisted, so one entry
  // comes back and not two.
  expect(queryClient.getQueryCache().getAll()).toHaveLength(1)
})

// The age limit is 3,600,000 ms, so one more is too old. The damaged entry is valid JSON with the
// right version and a time in the future: it passes both checks and reaches `hydrate` without any
// state, which adds nothing.
test.each([
  ['an hour old', () => vi.advanceTimersByTime(3_600_001)],
  ['of another version', () => localStorage.setItem(entry('a'), changed('1.0.0|', '0.9.0|'))],
  ['damaged', () => localStorage.setItem(entry('a'), '{"buster":"1.0.0|a","timestamp":9e15}')],
])('an entry %s is not restored', (_, change) => {
  leaveSomething()
  change()
  render(show('a'))
  expect(queryClient.getQueryCache().getAll()).toEqual([])
})

test('another user’s screens never see what the last one left', () => {
  const found: unknown[] = []
  const page = render(show('a'))
  queryClient.setQueryData(latest, ['Ada'])
  localStorage.setItem('tembrel-recent-work', '[]')
  localStorage.setItem('tembrel:video-keyframes:v2:film:1', '["/frame.webp"]')
  page.rerender(show('b', found))
  // One element means the new user's screen was rendered once, after the cache had been emptied. A
  // render before that would have added `['Ada']` in front.
  expect(found).toEqual([undefined])
  expect(localStorage.getItem('tembrel-recent-work')).toBeNull()
  expect(localStorage.getItem('tembrel:video-keyframes:v2:film:1')).toBeNull()
})

test('signing out leaves nothing', () => {
  const page = render(show('a'))
  queryClient.setQueryData(latest, ['Ada'])
  localStorage.setItem('agentConversationId', 'c')
  localStorage.setItem('tembrel-recent-work', '[]')
  vi.advanceTimersByTime(2000)
  expect(localStorage.getItem(entry('a'))).toContain('Ada')

  page.rerender(show(undefined))
  // Gives a write that was still pending the time to run. If signing out didn't cancel it, the
  // entry would be back in storage now.
  vi.advanceTimersByTime(2000)
  expect(localStorage).toHaveLength(0)
  expect(queryClient.getQueryCache().getAll()).toEqual([])
})

test('what somebody left stays while the service can’t say who is signed in, but not for anybody else', () => {
  render(show('a')).unmount()
  localStorage.setItem('agentConversationId', 'c')
  // A new mount knows nobody it was bound to. That the entries belong to "a" is known from storage
  // alone, which is how "b" is told apart below.
  const page = render(show(undefined, [], 'No answer'))
  expect(localStorage.getItem('agentConversationId')).toBe('c')
  page.rerender(show('b'))
  expect(localStorage.getItem('agentConversationId')).toBeNull()
})

function changed(from: string, to: string) {
  // Replaces the first match, which is the version in `buster`, since that field is written before
  // the cached data.
  return (localStorage.getItem(entry('a')) ?? '').replace(from, to)
}
