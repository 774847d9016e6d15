/*
 * Supplies the choices, defaults and wording for setting a storage plan by hand. Both descriptions
 * of a plan look it up by id and share the same size and price formats, differing only in
 * punctuation and in how they mark the top plan.
 */
import { findStoragePlan } from '@/frontend/lib/making/pricing/storage-plans'
import { formatBytes } from '../format-bytes'
import type { SubscriptionStatus } from '../storage-plan'

const bestPlan = 'studio'

export const planStatusOptions: readonly { value: SubscriptionStatus; label: string }[] = [
  { value: 'active', label: 'Active' },
  { value: 'trialing', label: 'Trialing' },
  { value: 'past_due', label: 'Past due' },
  { value: 'canceled', label: 'Canceled' },
  { value: 'inactive', label: 'Inactive' },
]

/**
 * The free plan starts as inactive, yet `grantsPlan` still counts it as granted.
 */
export const defaultPlanStatus = (planId: string): SubscriptionStatus =>
  planId === 'free' ? 'inactive' : 'active'

/** Whether the plan's room is really granted. The free one always is. */
export const grantsPlan = (planId: string, status: string) =>
  planId === 'free' || status === 'active' || status === 'trialing'

/**
 * Prices come in cents: 1000 reads "$10/mo", and 0 reads "Free".
 */
export const formatPlanPrice = (cents: number) => (cents > 0 ? `$${cents / 100}/mo` : 'Free')

/** "Pro — 25 GB · $10/mo" */
export function storagePlanLabel(planId: string): string {
  const plan = findStoragePlan(planId)
  // An id that isn't found is shown as it is, so the label is never blank for a plan with an id.
  if (!plan) return planId
  const facts = [formatBytes(plan.limit_bytes), formatPlanPrice(plan.price_usd_cents)]
  return `${plan.name} — ${[...facts, ...(planId === bestPlan ? ['best'] : [])].join(' · ')}`
}

/** "Pro (25 GB, $10/mo)" */
export function storagePlanSummary(planId: string): string {
  const plan = findStoragePlan(planId)
  if (!plan) return planId
  const facts = `${formatBytes(plan.limit_bytes)}, ${formatPlanPrice(plan.price_usd_cents)}`
  return `${plan.name} (${facts})${planId === bestPlan ? ' — top tier' : ''}`
}
