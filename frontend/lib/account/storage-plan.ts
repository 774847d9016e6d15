import { type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { isLostAnswer, RequestError } from '../api/request-error'
import { defaultQueryOptions } from '../cache/default-query-options'
import { text } from '../language/text'
import type { StoragePlan } from '../making/pricing/storage-plans'
import { useSessionGate } from '../session/session-gate'
import type { CheckoutSession } from './credit-purchases'

export type SubscriptionStatus = 'active' | 'trialing' | 'past_due' | 'canceled' | 'inactive'

/** How much film the service still makes this month without taking credits. */
export interface CloudRenderAllowance {
  /** Without it, nothing is counted. */
  enabled: boolean
  remaining_seconds: number
  allowance_seconds: number
  resets_at: string
}

export interface StoragePlanStatus {
  plan: StoragePlan
  /** In the order in which they are offered. */
  available_plans?: StoragePlan[]
  /** Without one, "inactive". */
  status?: SubscriptionStatus
  /** While a paid subscription exists. */
  subscription_id: string | null
  /** The subscription ends with the period that was paid for. */
  cancel_at_period_end: boolean
  current_period_end: string | null
  /** How long a failed renewal may still be paid. */
  grace_until: string | null
  used_bytes: number
  limit_bytes: number
  percent_used: number
  currency: string
  cloud_render?: CloudRenderAllowance
}

const queryKey = ['storage-plan']

const readPlan = () => fetchWithTimeout<StoragePlanStatus>('/billing/storage-plan', {}, 15_000)

const post = <Answer = unknown>(path: string, body?: object) =>
  fetchWithTimeout<Answer>(path, { method: 'POST', body }, 30_000)

const rereadPlan = {
  onSettled: (
    _answer: unknown,
    _failure: unknown,
    _request: unknown,
    _shown: unknown,
    { client }: { client: QueryClient },
  ) => client.invalidateQueries({ queryKey }),
}

/**
 * A change whose answer is lost may have been made all the same. The plan tells; `otherwise` then stands for the
 * answer.
 */
async function change<Answer>(
  request: Promise<Answer>,
  isMade: (plan: StoragePlanStatus) => boolean,
  otherwise: Answer,
): Promise<Answer> {
  try {
    return await request
  } catch (failure) {
    if (!isLostAnswer(failure)) throw failure
    const plan = await readPlan().catch(() => undefined)
    if (!plan) {
      throw new RequestError(text('No answer came. Look at your plan again before you try once more.'))
    }
    if (isMade(plan)) return otherwise
    throw failure
  }
}

export function useStoragePlan() {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey,
    async queryFn() {
      requireSignedIn('view your storage plan')
      return readPlan()
    },
    enabled: isSignedIn,
    staleTime: 30_000,
    gcTime: 5 * 60_000,
  })
}

/** Leads to the payment page, which sells a first subscription. */
export function useStorageCheckout() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ planId, successUrl, cancelUrl }: StorageCheckout) {
      requireSignedIn('subscribe')
      const body = { plan_id: planId, success_url: successUrl, cancel_url: cancelUrl }
      return change<CheckoutSession>(
        post('/billing/storage/checkout-session', body),
        ({ plan, subscription_id: id }) => plan.id === planId && id !== null,
        { url: successUrl },
      )
    },
    ...rereadPlan,
  })
}

interface StorageCheckout {
  planId: string
  /** Where the person comes back to. */
  successUrl: string
  cancelUrl: string
}

export interface PortalVisit {
  intent?: 'manage' | 'cancel'
  returnUrl?: string
}

/** Leads to the payment provider's own pages, where a subscription is managed and ended. */
export function useStoragePortal() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ intent, returnUrl }: PortalVisit = {}) {
      requireSignedIn('open the billing portal')
      return change<CheckoutSession>(
        post('/billing/storage/portal', { intent, return_url: returnUrl }),
        (plan) => intent === 'cancel' && plan.cancel_at_period_end,
        { url: returnUrl },
      )
    },
    ...rereadPlan,
  })
}

/** Takes back that the subscription is to end. */
export function useResumeStorageSubscription() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn() {
      requireSignedIn('resume your subscription')
      await change(
        post('/billing/storage/resume'),
        // One that has ended meanwhile doesn't end any more either.
        (plan) => plan.subscription_id !== null && !plan.cancel_at_period_end,
        undefined,
      )
    },
    ...rereadPlan,
  })
}

export function useChangeStoragePlan() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ planId }: { planId: string }) {
      requireSignedIn('change your plan')
      const request = post('/billing/storage/change-plan', { plan_id: planId })
      await change(request, ({ plan }) => plan.id === planId, undefined)
    },
    ...rereadPlan,
  })
}

/** Has the service ask the payment provider what became of the subscription. */
export function useSyncStoragePlan() {
  const { isSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn() {
      if (!isSignedIn) throw new Error('Please sign in')
      await syncOnce()
    },
    ...rereadPlan,
  })
}

const syncWindow = 30_000
let lastSync = -Infinity
let syncUnderWay: Promise<unknown> | undefined

/** People come back to several screens at once, and press Back: one question in half a minute is enough. */
async function syncOnce() {
  if (!syncUnderWay && Date.now() - lastSync >= syncWindow) {
    lastSync = Date.now()
    syncUnderWay = post('/billing/storage/sync').finally(() => (syncUnderWay = undefined))
  }
  await syncUnderWay
}
