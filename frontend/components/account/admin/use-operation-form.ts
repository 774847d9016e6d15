import { useState } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import type { AdminUser } from '@/frontend/lib/account/admin/admin-users'
import type { OperationForm } from '@/frontend/lib/account/admin/operation-requests'
import { defaultPlanStatus } from '@/frontend/lib/account/admin/plan-override'

const emptyRefund = { purchaseId: '', refundAmount: '', allowsNegativeAfterRefund: false }

/** What is filled in for the operations. The reason and the amount stay when another person is chosen. */
export function useOperationForm(userId: string, user: AdminUser | undefined) {
  const [credits, setCredits] = useState({ reason: '', creditAmount: '10', allowsNegativeBalance: false })
  const [refund, changeRefund] = useStateOf(userId, emptyRefund)
  const planId: string = user?.storage_plan || 'free'
  const planStatus: string = user?.storage_subscription_status || defaultPlanStatus(planId)
  // A refresh that finds the same plan leaves alone what was chosen meanwhile.
  const [plan, changePlan] = useStateOf([userId, planId, planStatus].join(' '), { planId, planStatus })

  const form: OperationForm = { ...credits, ...plan, ...refund }
  return {
    form,
    changeCredits: (change: Partial<typeof credits>) => setCredits((now) => ({ ...now, ...change })),
    changePlan: (change: Partial<typeof plan>) => changePlan((now) => ({ ...now, ...change })),
    changeRefund: (change: Partial<typeof refund>) => changeRefund((now) => ({ ...now, ...change })),
  }
}
