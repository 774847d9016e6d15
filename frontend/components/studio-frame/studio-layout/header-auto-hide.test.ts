/*
 * Feeds `followScroll` one scroll event per row and compares the whole answer. A row gives the
 * last record, the new position and maximum, the state of the header, and then the expected action
 * and travel.
 */
import { expect, test } from 'vitest'
import { followScroll } from './header-auto-hide'

/**
 * The usual start is 100 px down with nothing travelled, so a row that ends at 111 has moved 11
 * px, one short of the 12 that count.
 */
const page = { position: 100, travel: 0, max: 1000 }
const free = { isHiddenByHand: false, isLocked: false }
const hidden = { isHiddenByHand: true, isLocked: false }
const locked = { isHiddenByHand: false, isLocked: true }

test.each([
  ['11 px are too few', page, [111, 1000], free, undefined, 11],
  ['one more px hides it', { ...page, position: 111, travel: 11 }, [112, 1000], free, 'hide', 0],
  ['turning back starts anew', { ...page, travel: 11 }, [90, 1000], free, undefined, -10],
  ['12 px up show it', page, [88, 1000], free, 'show', 0],
  ['the top shows it', { ...page, position: 10 }, [4, 1000], free, 'show', 0],
  ['hidden by hand, it comes back on the way up', page, [0, 1000], hidden, 'show', 0],
  ['hidden by hand, it stays away at rest', { ...page, position: 2 }, [3, 1000], hidden, undefined, 0],
  ['just moved by hand, it stays', page, [300, 1000], locked, undefined, 0],
  ['a page that shrinks is not scrolled', { ...page, position: 1000 }, [948, 948], free, undefined, 0],
  ['a list that no longer scrolls shows it', page, [0, 0], free, 'show', 0],
  ['hidden by hand, it stays away there, too', page, [0, 0], hidden, undefined, 0],
  ['a page that fits without it keeps it', { ...page, position: 20, max: 50 }, [40, 50], free, undefined, 0],
  ['a rail is scrolled sideways', { ...page, position: 0, max: 0 }, [0, 0], free, undefined, 0],
  ['a page that shrinks far below is', { ...page, position: 500 }, [400, 948], free, 'show', 0],
] as const)('%s', (_name, last, [position, max], state, header, travel) => {
  // `toEqual` treats a missing `header` like an undefined one, so rows without an action can
  // expect undefined.
  expect(followScroll(last, { position, max }, state)).toEqual({ record: { position, travel, max }, header })
})
