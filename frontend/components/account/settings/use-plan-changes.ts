/*
 * Gathers the ways to start, switch, cancel and resume a storage subscription, with the state that
 * the page needs to show them. Checkout and the billing portal leave the page with an address to
 * come back to, whose query useBillingReturn reads on arrival. Switching and resuming happen in
 * place and end in a toast. Choosing a plan only decides which way to go: a switch waits in
 * planToConfirm until changePlan is called.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { downgradeBlockedMessage, hasSubscription } from '@/frontend/lib/account/plan-action'
import {
  useChangeStoragePlan,
  useResumeStorageSubscription,
  useStorageCheckout,
  useStoragePlan,
  useStoragePortal,
} from '@/frontend/lib/account/storage-plan'
import {
  parseStoragePlanLimitError,
  type StoragePlanLimitError,
} from '@/frontend/lib/account/storage-plan-limit'
import { leaveAndComeBack } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StoragePlan } from '@/frontend/lib/making/pricing/storage-plans'

/**
 * Keyed by the error code in the details of a failed checkout. These refusals stay on the page as
 * a notice, while other failures pass as a toast.
 */
const checkoutNotices: Record<string, string> = {
  PaidFull: text(
    'Paid plans are full. Your current plan stays active and you haven’t been charged. Please try again later.',
  ),
  CheckoutPending: text(
    'You already have a checkout in progress. Finish it in the original tab or try again after it expires.',
  ),
}

/** Everything by which a person changes what they pay. */
export function usePlanChanges() {
  const copy = useStudioCopy()
  const { data: status } = useStoragePlan()
  const checkout = useStorageCheckout()
  const portal = useStoragePortal()
  const change = useChangeStoragePlan()
  const resume = useResumeStorageSubscription()
  const [notice, setNotice] = useState<string>()
  const [planToConfirm, setPlanToConfirm] = useState<StoragePlan>()

  const tellFailure = (failure: unknown, fallback: string) =>
    void toast.error(copy(humanizeError(failure, fallback)))

  const startCheckout = async (planId: string) => {
    // A notice from an earlier try would otherwise still stand while this one runs.
    setNotice(undefined)
    try {
      const { url } = await checkout.mutateAsync({
        planId,
        successUrl: returnAddress('checkout=success'),
        cancelUrl: returnAddress('checkout=cancel'),
      })
      if (url) leaveAndComeBack(url)
    } catch (failure) {
      // The code is checked before use, since a failure may carry no details or something other
      // than a string. "PaidFull" finds its notice; an unlisted code falls through to the toast.
      const code = (failure as { details?: { error?: unknown } }).details?.error
      const known = typeof code === 'string' ? checkoutNotices[code] : undefined
      if (known) setNotice(known)
      else tellFailure(failure, text('Couldn’t start checkout'))
    }
  }

  const openPortal = async (intent: 'manage' | 'cancel') => {
    try {
      const { url } = await portal.mutateAsync({ intent, returnUrl: returnAddress('portal=return') })
      if (url) leaveAndComeBack(url)
    } catch (failure) {
      const limit = parseStoragePlanLimitError(failure)
      // The portal is opened without a plan id, so the name is looked up from the id in the limit
      // error. "Free" serves when the list has no such plan or isn't loaded.
      const target = status?.available_plans?.find(({ id }) => id === limit?.target_plan_id)
      if (limit) tellTooSmall(limit, target?.name ?? 'Free')
      else tellFailure(failure, text('Couldn’t open billing'))
    }
  }

  // The two plan ids are set only while their request runs. A mutation keeps its variables after
  // it has settled, so without the isPending checks a card would go on looking busy.
  return {
    notice: notice && copy(notice),
    checkoutPlanId: checkout.isPending ? checkout.variables.planId : undefined,
    changingPlanId: change.isPending ? change.variables.planId : undefined,
    isOpeningPortal: portal.isPending,
    isResuming: resume.isPending,
    planToConfirm,
    dismissConfirmation: () => setPlanToConfirm(undefined),

    choose: (plan: StoragePlan) => {
      // A status that hasn't been read counts as no subscription. With one, the free plan leads to
      // the portal's cancel page and a paid plan to the confirmation; without one, the free plan
      // gives a toast and a paid plan starts a checkout.
      const isSubscribed = status !== undefined && hasSubscription(status)
      if (plan.id === 'free') {
        if (isSubscribed) void openPortal('cancel')
        else toast(copy('You are already on the free plan.'))
      } else if (isSubscribed) setPlanToConfirm(plan)
      else void startCheckout(plan.id)
    },
    manageBilling: () => void openPortal('manage'),
    // A failure ends in a toast and not in a rejection, so whoever awaits this can't tell the two
    // outcomes apart. The plan to confirm stays set either way until dismissConfirmation clears
    // it.
    changePlan: async ({ id: planId, name }: StoragePlan) => {
      try {
        await change.mutateAsync({ planId })
        toast.success(copy('Switched to {0}. Prorated charges will appear on your next invoice.', name))
      } catch (failure) {
        console.error('[billing] change-plan failed:', failure)
        const limit = parseStoragePlanLimitError(failure)
        if (limit) tellTooSmall(limit, name)
        else tellFailure(failure, text('Couldn’t change your plan'))
      }
    },
    keepSubscription: async () => {
      try {
        await resume.mutateAsync()
        toast.success(copy('Subscription resumed — it will renew at the end of the period.'))
      } catch (failure) {
        console.error('[billing] resume failed:', failure)
        tellFailure(failure, text('Couldn’t resume your subscription'))
      }
    },
  }
}

/**
 * Shared by cancelling and switching, which can both be refused because too much is stored. The
 * bytes to free are taken from the error as they come, not worked out here from the other two.
 */
function tellTooSmall(limit: StoragePlanLimitError, planName: string) {
  const { used_bytes: used, target_limit_bytes: size, bytes_to_free: toFree } = limit
  toast.error(downgradeBlockedMessage(planName, { used, limit: size, toFree }))
}

export type PlanChanges = ReturnType<typeof usePlanChanges>

/** This page, told what the person comes back from. */
const returnAddress = (outcome: string) => `${window.location.origin}${window.location.pathname}?${outcome}`
