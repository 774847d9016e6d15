/*
 * Checks planAction and planActionLabel together: each case sets one person's status against all
 * storage plans and compares the labels, in the order of storagePlans. Whether a card is enabled
 * is derived from its expected label, so the cases list only texts.
 */
import { expect, test } from 'vitest'
import { findStoragePlan, storagePlans } from '../making/pricing/storage-plans'
import { planAction, planActionLabel } from './plan-action'
import type { StoragePlanStatus } from './storage-plan'

const gigabyte = 1024 ** 3

/**
 * Every plan but free comes with a subscription unless told otherwise. limit_bytes follows the
 * plan; the case about late payment overrides it.
 */
function statusOf(planId: string, usedGigabytes: number, hasSubscription = planId !== 'free') {
  const plan = findStoragePlan(planId) ?? storagePlans[0]
  return {
    plan,
    subscription_id: hasSubscription ? '1' : null,
    limit_bytes: plan.limit_bytes,
    used_bytes: usedGigabytes * gigabyte,
  } as StoragePlanStatus
}

/**
 * These two labels belong to disabled cards: the present plan, and one too small for what is
 * stored.
 */
const isOffered = (label: string) => !/^(Your plan|Free up)/.test(label)

// In the first case 30 GB are stored: Pro holds 25 GB, so 5 GB have to go, and Creator holds 5 GB,
// so 25 GB have to go.
test.each([
  [
    'who has much stored frees room first',
    statusOf('studio', 30),
    ['Free up 30 GB', 'Free up 25 GB', 'Free up 5 GB', 'Your plan'],
  ],
  [
    'who has little stored may go down',
    statusOf('studio', 0.01),
    ['Cancel subscription', 'Downgrade to Creator', 'Downgrade to Pro', 'Your plan'],
  ],
  [
    'who is behind with paying has the room of the free plan, and still goes down to smaller ones',
    { ...statusOf('studio', 0.01), limit_bytes: storagePlans[0].limit_bytes },
    ['Cancel subscription', 'Downgrade to Creator', 'Downgrade to Pro', 'Your plan'],
  ],
  [
    'who wants more goes up, whatever is stored',
    statusOf('creator', 60),
    ['Free up 60 GB', 'Your plan', 'Upgrade to Pro', 'Upgrade to Studio'],
  ],
  [
    'who pays nothing chooses',
    statusOf('free', 60),
    ['Your plan', 'Choose Creator', 'Choose Pro', 'Choose Studio'],
  ],
])('%s', (_, status, labels) => {
  const actions = storagePlans.map((plan) => ({ plan, ...planAction(plan, status) }))
  expect(actions.map((action) => planActionLabel(action, action.plan))).toEqual(labels)
  expect(actions.map(({ disabled }) => !disabled)).toEqual(labels.map(isOffered))
})
