import { randomUUID } from 'node:crypto'
import type { SubscriptionStatus } from '@/frontend/lib/account/storage-plan'
import {
  findStoragePlan,
  type StoragePlanId,
  storagePlans,
} from '@/frontend/lib/making/pricing/storage-plans'
import type { Database } from '../records/database'
import type { Store } from '../records/store'

export interface Subscription {
  id: string
  planId: StoragePlanId
  status: SubscriptionStatus
  startedAt: string
  /** Once it was cancelled. */
  endsAt: string | null
}

const [freePlan] = storagePlans
export const largestPlan: StoragePlanId = 'studio'

/** A person's subscription, unless it has ended. */
export function findSubscription({ database, userId }: Store): Subscription | undefined {
  const row = database
    .sql('SELECT * FROM storage_subscriptions WHERE user_id = ? AND (ends_at IS NULL OR ends_at > ?)')
    .get(userId, new Date().toISOString())
  return (
    row && {
      id: row.id as string,
      planId: row.plan_id as StoragePlanId,
      status: row.status as SubscriptionStatus,
      startedAt: row.started_at as string,
      endsAt: row.ends_at as string | null,
    }
  )
}

/** One that renews itself, or is to end with its month. */
export function findBilledSubscription(store: Store): Subscription | undefined {
  const subscription = findSubscription(store)
  const isOver = subscription?.status === 'canceled' || subscription?.status === 'inactive'
  return isOver ? undefined : subscription
}

/** Begins a subscription, in the place of whatever a person had. */
export function subscribe(
  { database, userId }: Store,
  planId: StoragePlanId,
  status: SubscriptionStatus = 'active',
): void {
  database.sql('DELETE FROM storage_subscriptions WHERE user_id = ?').run(userId)
  if (planId === freePlan.id) return
  database
    .sql(
      'INSERT INTO storage_subscriptions (user_id, id, plan_id, status, started_at) VALUES (?, ?, ?, ?, ?)',
    )
    .run(userId, randomUUID(), planId, status, new Date().toISOString())
}

export function changeSubscription(
  { database, userId }: Store,
  { planId, status, endsAt }: Subscription,
): void {
  database
    .sql('UPDATE storage_subscriptions SET plan_id = ?, status = ?, ends_at = ? WHERE user_id = ?')
    .run(planId, status, endsAt, userId)
}

/** The plan whose room and export minutes a person has now: what isn't paid for grants nothing. */
export function grantedPlan(store: Store) {
  const subscription = findSubscription(store)
  const isPaid = subscription?.status === 'active' || subscription?.status === 'trialing'
  return (isPaid && findStoragePlan(subscription.planId)) || freePlan
}

/** How many people pay for a plan. */
export function countPaidAccounts(database: Database): number {
  const row = database
    .sql(
      `SELECT count(*) AS count FROM storage_subscriptions
       WHERE status IN ('active', 'past_due') AND (ends_at IS NULL OR ends_at > ?)`,
    )
    .get(new Date().toISOString())
  return row?.count as number
}
