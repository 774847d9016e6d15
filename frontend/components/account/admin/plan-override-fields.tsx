/*
 * Offers a storage plan and a plan status as two selects, and warns when the pair wouldn't grant
 * the plan. Both values belong to the parent: each choice goes out through onChange and comes back
 * as props, from which the summary and the warning are worked out anew.
 */
import { useId } from 'react'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import {
  defaultPlanStatus,
  grantsPlan,
  planStatusOptions,
  storagePlanLabel,
  storagePlanSummary,
} from '@/frontend/lib/account/admin/plan-override'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { storagePlans } from '@/frontend/lib/making/pricing/storage-plans'
import { AdminFieldLabel } from './admin-field'

/**
 * Plain strings, as the selects give them. The two fields are judged together by grantsPlan.
 */
interface PlanOverride {
  planId: string
  planStatus: string
}

interface PlanOverrideFieldsProps extends PlanOverride {
  /**
   * Picking a plan sends both fields, picking a status sends only planStatus. The receiver must
   * merge the change, or choosing a status would drop the plan.
   */
  onChange: (change: Partial<PlanOverride>) => void
}

/**
 * A new plan brings its own default status, replacing one chosen before, so a status set by hand
 * has to be picked after the plan. The warning only informs and blocks nothing.
 */
export function PlanOverrideFields({ planId, planStatus, onChange }: PlanOverrideFieldsProps) {
  const copy = useStudioCopy()
  const ids = useId()
  return (
    <>
      <div className="grid gap-3 sm:grid-cols-2">
        <div className="flex min-w-0 flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}plan`}>{copy('Storage plan')}</AdminFieldLabel>
          <PlainSelect
            id={`${ids}plan`}
            placeholder={copy('Select plan')}
            value={planId}
            options={storagePlans.map(({ id }) => ({ value: id, label: storagePlanLabel(id) }))}
            onChange={(planId) => onChange({ planId, planStatus: defaultPlanStatus(planId) })}
          />
        </div>
        <div className="flex min-w-0 flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}status`}>{copy('Plan status')}</AdminFieldLabel>
          <PlainSelect
            id={`${ids}status`}
            placeholder={copy('Select status')}
            value={planStatus}
            options={planStatusOptions}
            onChange={(planStatus) => onChange({ planStatus })}
          />
        </div>
      </div>
      <p className="text-ui-12 text-ink-2">
        {copy('Selected:')} {storagePlanSummary(planId)}.
      </p>
      {!grantsPlan(planId, planStatus) && (
        <p className="rounded-control bg-attention/12 px-3 py-2 text-ui-12 text-attention">
          {copy(
            'Status is not active/trialing, so effective storage quota will stay on Free. Switch status to Active to grant this plan.',
          )}
        </p>
      )}
    </>
  )
}
