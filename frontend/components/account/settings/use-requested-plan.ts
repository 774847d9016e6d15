import { useEffect, useState } from 'react'
import { takeFromAddress } from './take-from-address'

/** The plan that the address asks for. Its card comes into view as soon as there are cards. */
export function useRequestedPlan(hasPlans: boolean): string | undefined {
  const [planId] = useState(
    () => new URLSearchParams(window.location.search).get('plan')?.trim().toLowerCase() || undefined,
  )
  useEffect(() => {
    if (planId) takeFromAddress(['plan'])
  }, [planId])
  useEffect(() => {
    if (!planId || !hasPlans) return
    const card = document.getElementById(`storage-plan-${planId}`) ?? document.getElementById('storage-plans')
    card?.scrollIntoView({ behavior: 'smooth', block: 'center' })
  }, [planId, hasPlans])
  return planId
}
