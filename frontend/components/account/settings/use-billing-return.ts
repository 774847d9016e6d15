import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import type { useSyncStoragePlan } from '@/frontend/lib/account/storage-plan'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { takeFromAddress } from './take-from-address'

/** In the address of somebody who comes back from the payment provider. */
export const paymentOutcomeNames = ['checkout', 'portal'] as const

/** The payment provider's own notice may reach the service after the person is back. */
const noticeDelay = 5000

/** Says how a payment ended, once, when the person comes back from the payment provider. */
export function useBillingReturn({ mutate: sync }: Pick<ReturnType<typeof useSyncStoragePlan>, 'mutate'>) {
  const client = useQueryClient()
  const path = usePathname()
  const parameters = useSearchParams()
  const checkout = parameters.get('checkout')
  const portal = parameters.get('portal')
  const handled = useRef('')

  const welcomeBack = useEffectEvent((visit: string) => {
    if (visit === handled.current) return
    handled.current = visit
    takeFromAddress(paymentOutcomeNames)
    const readPlan = () => void client.invalidateQueries({ queryKey: ['storage-plan'] })
    if (checkout === 'success') {
      toast.success('Subscription activated — your new storage will appear shortly.')
      readPlan()
      setTimeout(readPlan, noticeDelay)
    }
    if (checkout === 'cancel') toast('Checkout canceled — no changes were made to your plan.')
    if (portal === 'return') sync()
  })

  useEffect(() => {
    if (checkout !== null || portal !== null) {
      welcomeBack(`${path}:checkout=${checkout ?? ''}:portal=${portal ?? ''}`)
    }
  }, [path, checkout, portal])
}
