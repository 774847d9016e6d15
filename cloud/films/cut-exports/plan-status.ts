/*
 * Reports a person's plan, the storage in use and the seconds of export left this month. The plan
 * shown can be the billed one, while the limits come from the granted one, so the two may differ.
 * The month's allowance is worked out here for the pricing of exports as well.
 */
import { storedBytes } from '@/cloud/media/disk-usage'
import type { Store } from '@/cloud/records/store'
import { periodEnd } from '@/cloud/sessions/billing-period'
import { findBilledSubscription, findSubscription, grantedPlan } from '@/cloud/sessions/subscriptions'
import type { CloudRenderAllowance, StoragePlanStatus } from '@/frontend/lib/account/storage-plan'
import { findStoragePlan, storagePlans } from '@/frontend/lib/making/pricing/storage-plans'
import { usedAllowance } from './stored-exports'

/** A person's plan, and how much of it is used. */
export function planStatus(store: Store): StoragePlanStatus {
  const billed = findBilledSubscription(store)
  const granted = grantedPlan(store)
  const used = storedBytes(store)
  // Without a billed plan that is known, the granted one is shown.
  const plan = findStoragePlan(billed?.planId) ?? granted
  return {
    // What everybody begins with is a gift.
    plan: billed?.status === 'trialing' ? { ...plan, price_usd_cents: 0 } : plan,
    available_plans: [...storagePlans],
    status: findSubscription(store)?.status ?? 'inactive',
    subscription_id: billed?.id ?? null,
    cancel_at_period_end: typeof billed?.endsAt === 'string',
    current_period_end: billed ? (billed.endsAt ?? periodEnd(billed.startedAt).toISOString()) : null,
    grace_until: null,
    used_bytes: used,
    limit_bytes: granted.limit_bytes,
    percent_used: (used / granted.limit_bytes) * 100,
    currency: 'usd',
    cloud_render: exportAllowance(store),
  }
}

/** Of exported film, in seconds. */
export const monthlyAllowance = (store: Store) => grantedPlan(store).cloud_render_minutes * 60

function exportAllowance(store: Store): CloudRenderAllowance {
  // One moment serves both the use and the reset, so they cannot fall in different months. In
  // December the month after is 12, which Date.UTC carries over to 1 January.
  const now = new Date()
  const allowance = monthlyAllowance(store)
  return {
    enabled: true,
    remaining_seconds: Math.max(0, allowance - usedAllowance(store, now)),
    allowance_seconds: allowance,
    resets_at: new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 1)).toISOString(),
  }
}
