/*
 * Checks how marks are held to whole frames within a source, and when a marked range can be
 * placed.
 */
import { expect, test } from 'vitest'
import { canPlaceRange, markedRange, markIn, markOut } from './source-range'

test('a source is marked on whole frames, at least one long, and never behind its last', () => {
  const source = { duration: 10.02, fps: 30 }
  expect(markedRange({}, source)).toEqual({ in: 0, out: 10 })
  const marks = markIn({}, 2.51, source)
  expect(marks).toEqual({ in: 2.5 })
  // An out before the in is moved to one frame after it.
  expect(markOut(marks, 1, source)).toEqual({ in: 2.5, out: 2.533 })
  expect(markOut(marks, 10.02, source).out).toBe(10)
  expect(markIn({ out: 1 }, 5, source)).toEqual({ in: 0.967, out: 1 })
  // 0.033 is slightly less than a frame at 30 fps; the tolerance in `canPlaceRange` lets it pass.
  expect(canPlaceRange(markedRange({ in: 2.5, out: 2.533 }, source), source)).toBe(true)
  expect(canPlaceRange(markedRange({}, { duration: 0, fps: 30 }), { duration: 0, fps: 30 })).toBe(false)
})

test('marks stay when the length of the file is learned', () => {
  // A duration of 0 stands for a length not yet known.
  const unknown = { duration: 0, fps: 24 }
  expect(markedRange({ in: 1, out: 2 }, { ...unknown, duration: 4 })).toEqual({ in: 1, out: 2 })
})
