import { useMutation, useQuery } from '@tanstack/react-query'
import { withQuery } from '../api/api-client'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { isLostAnswer, RequestError } from '../api/request-error'
import { defaultQueryOptions } from '../cache/default-query-options'
import { text } from '../language/text'
import { useSessionGate } from '../session/session-gate'

/** An amount that can be bought with one click. Credits are counted in US dollars. */
export interface CreditPackage {
  amount: number
}

export interface CreditPurchase {
  id: string
  /** What was paid. */
  amount: number
  credits_granted: number
  payment_provider: string
  /** The provider's own reference. */
  payment_id: string
  status: string
  created_at: string
}

/** A page of the payment provider, which the host opens outside of the Studio. */
export interface CheckoutSession {
  url?: string
}

const creditOptions = { ...defaultQueryOptions, retry: 2, retryDelay: 1000 }
const hour = 60 * 60_000

export function useCreditPackages() {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    ...creditOptions,
    queryKey: ['credit-packages'],
    async queryFn() {
      requireSignedIn('view credit packages')
      const path = '/api/credits/packages'
      return (await fetchWithTimeout<{ packages: CreditPackage[] }>(path, {}, 10_000)).packages
    },
    enabled: isSignedIn,
    staleTime: hour,
    gcTime: hour,
  })
}

/** Of the last "day", "week", "month" or "year", or of all time. */
export function useCreditPurchases(timeFilter?: string) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    ...creditOptions,
    queryKey: ['credit-purchases', timeFilter || 'all'],
    async queryFn() {
      requireSignedIn('view credit purchases')
      const path = withQuery('/api/credits/purchases', { timeFilter })
      return (await fetchWithTimeout<{ purchases: CreditPurchase[] }>(path, {}, 10_000)).purchases
    },
    enabled: isSignedIn,
    staleTime: 30_000,
    gcTime: 5 * 60_000,
  })
}

export function useCreditCheckout() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ amount, successUrl, cancelUrl }: CreditCheckout) {
      requireSignedIn('purchase credits')
      const body = { amount, success_url: successUrl, cancel_url: cancelUrl }
      const path = '/api/credits/checkout-session'
      try {
        return await fetchWithTimeout<CheckoutSession>(path, { method: 'POST', body }, 30_000)
      } catch (failure) {
        if (!isLostAnswer(failure)) throw failure
        // Where nobody has to pay first, the credits may be there already.
        throw new RequestError(
          text('No answer came. Look at your balance and your purchases before you try again.'),
        )
      }
    },
    onError(_failure, _checkout, _shown, { client }) {
      void client.invalidateQueries({ queryKey: ['credit-balance'] })
      void client.invalidateQueries({ queryKey: ['credit-purchases'] })
    },
  })
}

interface CreditCheckout {
  amount: number
  /** Where the person comes back to. */
  successUrl: string
  cancelUrl: string
}
