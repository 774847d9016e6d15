/*
 * Renders two linked menus, for a storage plan and its status, with a summary of the plan and,
 * where needed, a warning below. It keeps no state: the parent holds both values, gets the changed
 * part through onChange and has to pass the merged result back. Choosing a plan also sets the
 * status to the default for that plan, while choosing a status leaves the plan alone.
 */
import { useId } from 'react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import {
  defaultPlanStatus,
  grantsPlan,
  planStatusOptions,
  storagePlanLabel,
  storagePlanSummary,
} from '@/frontend/lib/admin/plan-override'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { storagePlans } from '@/frontend/lib/pricing/storage-plans'
import { AdminFieldLabel } from './admin-field'

interface PlanOverride {
  planId: string
  planStatus: string
}

interface PlanOverrideFieldsProps extends PlanOverride {
  /**
   * Carries planId together with planStatus, or planStatus alone, so the receiver must merge it
   * into what it holds.
   */
  onChange: (change: Partial<PlanOverride>) => void
}

/**
 * The warning is worked out from plan and status together on each render, so it goes as soon as
 * the parent passes a pair that grants the plan.
 */
export function PlanOverrideFields({ planId, planStatus, onChange }: PlanOverrideFieldsProps) {
  const copy = useStudioCopy()
  // A prefix of its own for each instance keeps labels tied to their triggers when the fields
  // appear twice on a page.
  const ids = useId()
  return (
    <>
      <div className="grid gap-3 sm:grid-cols-2">
        <div className="flex min-w-0 flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}plan`}>{copy('Storage plan')}</AdminFieldLabel>
          <Select
            value={planId}
            onValueChange={(planId) => onChange({ planId, planStatus: defaultPlanStatus(planId) })}
          >
            <SelectTrigger id={`${ids}plan`}>
              <SelectValue placeholder={copy('Select plan')} />
            </SelectTrigger>
            <SelectContent>
              {storagePlans.map(({ id }) => (
                <SelectItem key={id} value={id}>
                  {storagePlanLabel(id)}
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
        </div>
        <div className="flex min-w-0 flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}status`}>{copy('Plan status')}</AdminFieldLabel>
          <Select value={planStatus} onValueChange={(planStatus) => onChange({ planStatus })}>
            <SelectTrigger id={`${ids}status`}>
              <SelectValue placeholder={copy('Select status')} />
            </SelectTrigger>
            <SelectContent>
              {planStatusOptions.map(({ value, label }) => (
                <SelectItem key={value} value={value}>
                  {label}
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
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
