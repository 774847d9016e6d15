/*
 * Answers the routes for storage plans: showing, buying, changing, cancelling and resuming one.
 * The handlers check everything first, then write the subscription, and answer with the plan's
 * status or with an address to go on to. A subscription that is trialing counts as a gift: it can
 * be changed and cancelled like a paid one, but turning it into a paid plan needs a free place
 * among the paid accounts. Changes spread the current subscription, so fields that are not named
 * keep their values.
 */
import type { CheckoutSession } from '@/frontend/lib/account/credit-purchases'
import type { StoragePlanLimitError } from '@/frontend/lib/account/storage-plan-limit'
import { text } from '@/frontend/lib/language/text'
import {
  findStoragePlan,
  type StoragePlanId,
  storagePlans,
} from '@/frontend/lib/making/pricing/storage-plans'
import { planStatus } from '../films/cut-exports/plan-status'
import { storedBytes } from '../media/disk-usage'
import { Refusal } from '../records/refusal'
import type { Store } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { hasRoomForPaidAccount } from '../sessions/account-limits'
import { periodEnd } from '../sessions/billing-period'
import {
  changeSubscription,
  findBilledSubscription,
  subscribe,
  type Subscription,
} from '../sessions/subscriptions'
import { addressAfterPayment } from './page-after-payment'

/** What people subscribe to. Nobody is paid on this machine: a plan begins at once, and renews itself each month. */
export const billing: RouteGroup = {
  routes: [
    { method: 'GET', path: '/billing/storage-plan', run: ({ store }) => planStatus(store) },
    { method: 'POST', path: '/billing/storage/checkout-session', run: checkOut },
    { method: 'POST', path: '/billing/storage/change-plan', run: changePlan },
    { method: 'POST', path: '/billing/storage/resume', run: resume },
    // There is no other place that could know more of a subscription.
    { method: 'POST', path: '/billing/storage/sync', run: ({ store }) => planStatus(store) },
    { method: 'POST', path: '/billing/storage/portal', run: openPortal },
  ],
}

/**
 * The first entry of storagePlans is taken as the free plan, so the order of that list matters
 * here.
 */
const [freePlan] = storagePlans

function checkOut(call: Call): CheckoutSession {
  const { store, body } = call
  const planId = sentPaidPlan(body.plan_id)
  const current = findBilledSubscription(store)
  // A gift is treated like having no plan, so even the same plan can be bought over it.
  if (current && !isGift(current)) {
    // Whoever asks again, because the answer was lost, has the plan already.
    if (current.planId !== planId) {
      throw new Refusal(409, text('You already have a paid plan. Change to the other one instead.'))
    }
  } else {
    // Must come before subscribe, so that a refusal leaves the present plan as it was.
    expectPaidPlace(store)
    subscribe(store, planId)
  }
  return { url: addressAfterPayment(call, body.success_url, '/studio/profile?checkout=success') }
}

function changePlan({ store, body }: Call) {
  const planId = sentPaidPlan(body.plan_id)
  const current = billedSubscription(store)
  // Both checks run before the change. Moving to a larger plan passes the same test of room as
  // moving to a smaller one.
  expectRoom(store, planId)
  // Somebody who pays already has a place and needs no new one.
  if (isGift(current)) expectPaidPlace(store)
  // Like a first plan, the other one is paid at once.
  changeSubscription(store, { ...current, planId, status: 'active' })
  return planStatus(store)
}

function resume({ store }: Call) {
  // Clearing the end takes back a cancellation. After the plan has ended, billedSubscription
  // refuses instead.
  changeSubscription(store, { ...billedSubscription(store), endsAt: null })
  return planStatus(store)
}

function openPortal(call: Call): CheckoutSession {
  const { store, body } = call
  if (body.intent !== 'cancel') {
    throw new Refusal(409, text('Nothing is billed on this machine, so there is nothing to manage.'))
  }
  const current = billedSubscription(store)
  // What is stored must fit the free plan already now, since that is where a cancellation leads.
  expectRoom(store, freePlan.id)
  // Sets an end instead of ending the plan at once, which leaves resume something to undo.
  changeSubscription(store, { ...current, endsAt: periodEnd(current.startedAt).toISOString() })
  return { url: addressAfterPayment(call, body.return_url, '/studio/profile?portal=return') }
}

/** With such a plan everybody begins. */
const isGift = ({ status }: Subscription) => status === 'trialing'

function expectPaidPlace({ database }: Store): void {
  // The Studio knows this refusal by its code.
  if (!hasRoomForPaidAccount(database)) throw new Refusal(409, 'PaidFull')
}

function sentPaidPlan(id: unknown): StoragePlanId {
  const plan = findStoragePlan(id)
  // The free plan is refused here too; the way back to it is to cancel through the portal.
  if (!plan || plan.id === freePlan.id) throw new Refusal(400, text('Choose one of the paid plans.'))
  return plan.id
}

function billedSubscription(store: Store): Subscription {
  const subscription = findBilledSubscription(store)
  // Reached by change, resume and cancel alike, so none of them creates a subscription where there
  // is none.
  if (!subscription) throw new Refusal(409, text('Your paid plan has ended. Choose one anew.'))
  return subscription
}

function expectRoom(store: Store, planId: StoragePlanId): void {
  const used = storedBytes(store)
  // A plan that is not found has a limit of 0, so anything stored is refused. Using exactly the
  // limit is allowed.
  const limit = findStoragePlan(planId)?.limit_bytes ?? 0
  if (used <= limit) return
  const refusal: StoragePlanLimitError = {
    error: 'Storage usage exceeds target plan limit',
    used_bytes: used,
    target_limit_bytes: limit,
    bytes_to_free: used - limit,
    target_plan_id: planId,
  }
  // The figures go along with the refusal: 30 GB stored against a limit of 25 GB reports 5 GB to
  // free.
  throw new Refusal(409, refusal.error, { ...refusal })
}
