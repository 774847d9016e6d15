/*
 * Decides what the card of a storage plan offers to somebody with a given status, and words the
 * label, the refusal and the question that go with it. planAction first looks for the present
 * plan, then tells apart changing, cancelling and beginning a subscription. A move down is blocked
 * while more is stored than the target holds. Its result is what planActionLabel puts into words.
 */
import { englishTranslator } from '../language/translator'
import type { StoragePlan } from '../making/pricing/storage-plans'
import { formatBytes } from './format-bytes'
import { formatUsdCents } from './format-usd-cents'
import type { StoragePlanStatus } from './storage-plan'

/** What the card of a plan offers. */
export interface PlanAction {
  kind: 'current' | 'choose' | 'upgrade' | 'downgrade' | 'cancel' | 'blocked'
  disabled: boolean
  /** How much has to be deleted before the plan has room for what is stored. */
  bytesToFree: number
  /** Changes the subscription that there is, in place of beginning one. */
  switching: boolean
}

/**
 * A missing status counts as the free plan.
 */
export const currentPlanId = (status: StoragePlanStatus | undefined) => status?.plan.id ?? 'free'

/**
 * Needs both an id and a plan other than free, so a subscription_id beside the free plan doesn't
 * count.
 */
export const hasSubscription = (status: StoragePlanStatus) =>
  Boolean(status.subscription_id) && currentPlanId(status) !== 'free'

/** Whether a plan holds less than the present one does while it is paid. */
export const isSmallerPlan = (plan: StoragePlan, status: StoragePlanStatus) =>
  plan.limit_bytes < status.plan.limit_bytes

export function planAction(plan: StoragePlan, status: StoragePlanStatus): PlanAction {
  const offer = (kind: PlanAction['kind'], switching = false): PlanAction => ({
    kind,
    disabled: false,
    bytesToFree: 0,
    switching,
  })
  // Has to come first: further down, the present plan isn't smaller than itself, so a paid one
  // would be offered as an upgrade.
  if (plan.id === currentPlanId(status)) return { ...offer('current'), disabled: true }

  const isPaid = plan.price_usd_cents > 0
  const switching = hasSubscription(status) && isPaid
  const isSmaller = isSmallerPlan(plan, status)
  // Measured against the target plan, not against status.limit_bytes, which may be lower while a
  // payment is late. With 30 GB stored and a plan of 25 GB it is 5 GB; where everything fits it is
  // 0.
  const bytesToFree = Math.max(0, status.used_bytes - plan.limit_bytes)
  const blocked: PlanAction = { kind: 'blocked', disabled: true, bytesToFree, switching }
  if (switching) {
    // Between paid plans only a move down is blocked. With 60 GB stored, Creator may still go up
    // to Pro, although its 25 GB don't hold everything.
    if (isSmaller && bytesToFree > 0) return blocked
    return offer(isSmaller ? 'downgrade' : 'upgrade', true)
  }
  // From a paid plan the free one is reached by cancelling, and what is stored has to fit there
  // too.
  if (!isPaid && hasSubscription(status)) return bytesToFree > 0 ? blocked : offer('cancel')
  return offer('choose')
}

export function planActionLabel({ kind, bytesToFree }: PlanAction, { name }: StoragePlan): string {
  return {
    current: 'Your plan',
    blocked: `Free up ${formatBytes(bytesToFree)}`,
    upgrade: `Upgrade to ${name}`,
    downgrade: `Downgrade to ${name}`,
    cancel: 'Cancel subscription',
    choose: `Choose ${name}`,
  }[kind]
}

export function downgradeBlockedMessage(
  planName: string,
  { used, limit, toFree }: { used: number; limit: number; toFree: number },
): string {
  return `You’re using ${formatBytes(used)}. ${planName} includes ${formatBytes(limit)}. Free up ${formatBytes(toFree)} before downgrading.`
}

export type ChangeDirection = 'Upgrade' | 'Downgrade'

/** What is asked before a subscription changes. */
export function planChangeConfirmation(
  direction: ChangeDirection,
  { name, price_usd_cents: price }: StoragePlan,
) {
  const confirm = `${direction} to ${name}`
  return {
    title: `${confirm}?`,
    body: `Your subscription changes now, at ${formatUsdCents(price, englishTranslator)} a month. Stripe prorates it: you pay only the difference for the rest of this billing period, or are credited if you downgrade. No second subscription is created.`,
    confirm,
  }
}
