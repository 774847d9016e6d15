import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'

/**
 * Says how a purchase ended, once, when the person comes back from the payment page. Whoever was short of credits
 * somewhere else begins one here.
 */
export function useCheckoutReturn(onBuy: () => void) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const router = useRouter()
  const pathname = usePathname()
  const parameters = useSearchParams()

  const welcomeBack = useEffectEvent((outcome: string) => {
    if (outcome === 'success') {
      toast.success(copy('Payment received — credits will appear momentarily.'))
      void client.invalidateQueries({ queryKey: ['credit-balance'] })
      void client.invalidateQueries({ queryKey: ['credit-purchases'] })
    }
    if (outcome === 'buy') onBuy()
    if (outcome === 'cancel') toast(copy('Checkout canceled — no credits were added.'))

    // Opening the page again, or going back to it, is no purchase.
    const rest = new URLSearchParams(parameters)
    rest.delete('credits')
    router.replace(rest.size > 0 ? `${pathname}?${rest}` : pathname, { scroll: false })
  })

  const outcome = parameters.get('credits')
  useEffect(() => {
    if (outcome !== null) welcomeBack(outcome)
  }, [outcome])

  // Who goes back behind a payment finds the page as it was before, with an amount ready to be paid again.
  useEffect(() => {
    const beginAnew = ({ persisted }: PageTransitionEvent) => persisted && window.location.reload()
    window.addEventListener('pageshow', beginAnew)
    return () => window.removeEventListener('pageshow', beginAnew)
  }, [])
}
