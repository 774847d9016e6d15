import type { CutEditPlan } from '@/frontend/lib/assistant/agent-records'

/** What Ravo would change of a Cut. */
export function CutEditPlanCard({ payload: { plan } }: { payload: CutEditPlan }) {
  return (
    <section className="rounded-surface border border-hairline p-3 text-ui-13">
      <h4 className="font-medium">{plan.instruction}</h4>
    </section>
  )
}
