// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { listDismissedPageGuides, markPageGuideDismissed } from './page-guide-dismissals'
import { shouldShowPageGuide, type PageGuideRequest } from './should-show-page-guide'

const userKey = 'ada@example.com'
const guideId = 'studio-ai-generations-:id'
/**
 * Written out by hand instead of through pageGuideDismissalKey, so the test also pins the stored
 * format, with `@` encoded as `%40`.
 */
const former = 'velmora-studio-tour:v3:ada%40example.com:studio-home'

// The tests share one jsdom storage, so entries left by one would show up in the lists of the
// next.
beforeEach(() => localStorage.clear())

test('a dismissal is kept for each person apart', () => {
  markPageGuideDismissed(localStorage, userKey, guideId)
  // A blank user key is trimmed to nothing and filed under `anonymous`, which is where `null`
  // looks too.
  markPageGuideDismissed(localStorage, ' ', 'studio-home')
  localStorage.setItem('tembrel-studio-tour:v3:ada%40example.com:studio-wiki', 'shown')
  // `%E0` is no complete UTF-8 sequence, so decoding throws; the entry is dropped and the rest of
  // the list survives.
  localStorage.setItem('tembrel-studio-tour:v3:ada%40example.com:%E0', 'dismissed')
  expect(listDismissedPageGuides(localStorage, userKey)).toEqual([guideId])
  expect(listDismissedPageGuides(localStorage, null)).toEqual(['studio-home'])
})

test('a dismissal under the former name counts, and moves', () => {
  localStorage.setItem(former, 'dismissed')
  expect(listDismissedPageGuides(localStorage, userKey)).toEqual(['studio-home'])
  const request = { guideId: 'studio-home', isAuthenticated: true, storage: localStorage, userKey }
  // Listing only reads. It is this check that rewrites the entry under the present prefix and
  // removes the former one.
  expect(shouldShowPageGuide(request)).toBe(false)
  expect(localStorage.getItem(former)).toBeNull()
  expect(listDismissedPageGuides(localStorage, userKey)).toEqual(['studio-home'])
})

// A replay overrides an earlier dismissal, but neither a missing sign-in nor guides that are
// switched off.
test.each<[Partial<PageGuideRequest>, boolean]>([
  [{}, true],
  [{ isAuthenticated: false, replayRequested: true }, false],
  [{ guidesEnabled: false, replayRequested: true }, false],
  [{ dismissedGuideIds: [guideId] }, false],
  [{ dismissedGuideIds: [guideId], replayRequested: true }, true],
])('with %o a guide opens: %s', (request, expected) => {
  expect(shouldShowPageGuide({ guideId, isAuthenticated: true, userKey, ...request })).toBe(expected)
})

test('a storage that refuses counts as empty', () => {
  // The length must be above zero, or listing would never call `key` and the refusal would go
  // untested.
  const storage = { length: 1, key: refuse, getItem: refuse, setItem: refuse, removeItem: refuse }
  markPageGuideDismissed(storage, userKey, guideId)
  expect(listDismissedPageGuides(storage, userKey)).toEqual([])
  expect(shouldShowPageGuide({ guideId, isAuthenticated: true, storage, userKey })).toBe(true)
})

function refuse(): never {
  throw new Error('Denied')
}
