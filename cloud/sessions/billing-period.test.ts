/*
 * Checks `periodEnd` around renewals and in months shorter than the one it started from.
 */
import { expect, test } from 'vitest'
import { periodEnd } from './billing-period'

// In the third row the renewal is this very instant: an end that isn’t later than now moves on a
// month.
test.each([
  ['2027-01-15T10:00:00Z', '2027-01-15T10:00:00Z', '2027-02-15T10:00:00Z'],
  ['2027-01-15T10:00:00Z', '2027-02-15T09:59:59Z', '2027-02-15T10:00:00Z'],
  ['2027-01-15T10:00:00Z', '2027-02-15T10:00:00Z', '2027-03-15T10:00:00Z'],
  ['2026-12-31T10:00:00Z', '2027-02-10T00:00:00Z', '2027-02-28T10:00:00Z'],
  ['2026-12-31T10:00:00Z', '2027-03-01T00:00:00Z', '2027-03-31T10:00:00Z'],
])('a subscription of %s is paid at %s until %s', (start, now, end) => {
  expect(periodEnd(start, new Date(now))).toEqual(new Date(end))
})
