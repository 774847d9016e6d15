import { type ReactNode, useState } from 'react'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import { LeavePlan } from '../plan/leave-plan'

/** Asks whoever leaves a run what becomes of the steps that aren't saved. `question` belongs into the screen. */
export function useLeavingRun(): {
  leaveRun: (plan: OpenPlan | undefined, leave: () => void) => void
  question: ReactNode
} {
  const [leaving, setLeaving] = useState<{ plan: OpenPlan; leave: () => void }>()
  return {
    leaveRun(plan, leave) {
      if (plan?.getState().isUnsaved) setLeaving({ plan, leave })
      else leave()
    },
    question: leaving && (
      <LeavePlan
        plan={leaving.plan}
        onStay={() => setLeaving(undefined)}
        onLeave={() => {
          setLeaving(undefined)
          leaving.leave()
        }}
      />
    ),
  }
}
