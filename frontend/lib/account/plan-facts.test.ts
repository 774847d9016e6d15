/*
 * Checks what is told of a storage plan: the percentage used and its level, how many files would
 * fit, and the notice about a subscription.
 */
import { expect, test } from 'vitest'
import { storagePlans } from '../making/pricing/storage-plans'
import {
  clampPercent,
  formatCompactCount,
  mediaEquivalentCounts,
  planNotice,
  storageLevel,
} from './plan-facts'
import type { StoragePlanStatus } from './storage-plan'

// The levels begin exactly at 80 and 95. A percentage that isn't a number shows as 0, not as full.
test.each([
  [79.99, 79.99, 'ok'],
  [80, 80, 'warn'],
  [95, 95, 'block'],
  [130, 100, 'block'],
  [Number.NaN, 0, 'ok'],
])('%s %% used show as %s, which is "%s"', (percent, shown, level) => {
  expect(clampPercent(percent)).toBe(shown)
  expect(storageLevel(clampPercent(percent))).toBe(level)
})

test('a plan is told in files of one kind', () => {
  const counts = storagePlans.map((plan) =>
    mediaEquivalentCounts(plan.limit_bytes).map(({ count }) => formatCompactCount(count)),
  )
  // One row for each plan: images, videos, audio files, 3D files. In the second, 5 GB are 5,120
  // MB, which make 2,560 images of 2 MB, or 1,706 audio files of 3 MB after rounding down.
  expect(counts).toEqual([
    ['25', '5', '16', '2'],
    ['2,560', '512', '1,706', '256'],
    ['12.8k', '2,560', '8,533', '1,280'],
    ['51.2k', '10.2k', '34.1k', '5,120'],
  ])
})

/**
 * Each case lays its own fields over this paid plan. The second takes the subscription_id away,
 * and with it the notice of an ending.
 */
const subscribed = { plan: storagePlans[2], subscription_id: '1', current_period_end: '2027-02-03T12:00:00Z' }
test.each([
  [{ cancel_at_period_end: true }, 'Ends Feb 3, 2027'],
  [{ cancel_at_period_end: true, subscription_id: null }, undefined],
  [
    { status: 'past_due', grace_until: '2027-02-05T12:00:00Z' },
    'Payment past due — update billing by Feb 5, 2027',
  ],
  [{ status: 'past_due', grace_until: 'soon' }, 'Payment past due'],
  [{ status: 'canceled' }, 'Canceled'],
  [{ status: 'active' }, undefined],
])('%j is told as %s', (status, text) => {
  expect(planNotice({ ...subscribed, ...status } as StoragePlanStatus)?.text).toBe(text)
})
