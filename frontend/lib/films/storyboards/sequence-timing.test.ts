/*
 * Checks where shots begin in a sequence, how long it lasts, and how seconds read on a clock.
 */
import { expect, test } from 'vitest'
import { formatClockTime, sequenceDurationSeconds, sequenceSegments } from './sequence-timing'

test('shots follow one another, and one without a length lasts three seconds', () => {
  const shots = [{ id: 'a', duration: 4.5 }, { id: 'b' }, { id: 'c', duration: 0 }, { id: 'd', duration: 2 }]
  // Each start is the sum of the lengths before it: c begins at 4.5 + 3 = 7.5.
  expect(sequenceSegments(shots).map(({ id, startSeconds, seconds }) => [id, startSeconds, seconds])).toEqual(
    [
      ['a', 0, 4.5],
      ['b', 4.5, 3],
      ['c', 7.5, 3],
      ['d', 10.5, 2],
    ],
  )
  expect(sequenceDurationSeconds(shots)).toBe(12.5)
})

// Rounding comes before the split into minutes, so 59.6 reads 1:00 and not 0:60.
test.each([
  [0, '0:00'],
  [59.6, '1:00'],
  [75, '1:15'],
  [-2, '0:00'],
])('%d seconds read %s', (seconds, clock) => {
  expect(formatClockTime(seconds)).toBe(clock)
})
