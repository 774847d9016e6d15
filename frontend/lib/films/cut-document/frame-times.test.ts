/*
 * Checks stepping by frames, timecodes and short durations, mostly at the edges where rounding
 * decides.
 */
import { expect, test } from 'vitest'
import { formatShortDuration, formatTimecode, stepFrames } from './frame-times'

test.each([
  [1, 1, 10, 1.033],
  [0, -1, 10, 0],
  [9.95, 10, 10, 10],
  // Ten frames, rounded down to the millisecond.
  [0.333, 1, 0.333, 0.333],
])('from %d seconds, %i frames on in a Cut of %d seconds is %d', (from, frames, duration, reached) => {
  // Frame 10 is within reach at 0.333 s only because the end gets 0.6 ms of room: 0.3336 × 30 is
  // 10.008, but 0.333 × 30 is 9.99.
  expect(stepFrames(from, frames, 30, duration)).toBe(reached)
})

test('a timecode counts whole frames in each second', () => {
  expect(formatTimecode(61.5, 24)).toBe('01:01:12')
  expect(formatTimecode(1, 29.97)).toBe('00:01:00')
})

// Tenths are rounded before minutes are split off, so 59.96 becomes 600 tenths and reads `1:00`,
// not `60s`.
test.each([
  [Number.NaN, '0s'],
  [0.04, '0s'],
  [12.34, '12.3s'],
  [59.96, '1:00'],
  [61.2, '1:01.2'],
  [3600, '60:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(formatShortDuration(seconds)).toBe(text)
})
