/*
 * Takes nextVideoSlots through opening, preloading, switching, a cut clip and a change of copy,
 * each step starting from a state that an earlier one returned.
 */
import { expect, test } from 'vitest'
import { nextVideoSlots, noVideos, type VideoSlot } from './video-slots'

const slot = (clipId: string, url: string, from = 0, to = 2): VideoSlot => ({
  clipId,
  url,
  in: from,
  out: to,
})

test('the next clip is loaded in the other video and begins there, and a clip that was cut in two goes on', () => {
  // The clip rest has b's address and begins at 2, where b ends, so it counts as the second half
  // of a cut. The clip small is b again at another address.
  const [a, b, rest, small] = [slot('a', '/a'), slot('b', '/b'), slot('c', '/b', 2, 3), slot('b', '/small-b')]
  const opened = nextVideoSlots(noVideos, a, 'as before')
  const ready = nextVideoSlots(opened, a, b)
  expect(nextVideoSlots(ready, a, b)).toBe(ready)
  const switched = nextVideoSlots(ready, b, 'as before')
  expect([switched.active === ready.active, switched.slots]).toEqual([false, ready.slots])
  const cut = nextVideoSlots(switched, b, rest)
  expect(cut.slots[1 - cut.active]).toBeUndefined()
  const goesOn = nextVideoSlots(cut, rest, undefined)
  expect([goesOn.active, goesOn.slots[goesOn.active]]).toEqual([cut.active, rest])
  // The picture before stays until the other copy has one.
  const copied = nextVideoSlots(switched, small, 'as before')
  // Another address needs the other element, so b stays loaded in the first.
  expect([copied.slots[copied.active], copied.slots[1 - copied.active]]).toEqual([small, b])
})
