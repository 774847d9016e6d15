/*
 * Shows the present plan with its price and any notice about it, and offers the steps that fit its
 * state. A plan that is ending can be kept, and one with a subscription leads to the billing
 * portal. Both actions and their busy flags come from the shared plan changes, so this row only
 * reflects them.
 */
import { ExternalLink } from 'lucide-react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatUsdCents } from '@/frontend/lib/account/format-usd-cents'
import { hasSubscription } from '@/frontend/lib/account/plan-action'
import { isEnding, planNotice } from '@/frontend/lib/account/plan-facts'
import type { StoragePlanStatus } from '@/frontend/lib/account/storage-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SettingsRow } from './settings-section'
import type { PlanChanges } from './use-plan-changes'

/** The plan that a person has, and whether it goes on. */
export function PlanRow({ status, changes }: { status: StoragePlanStatus; changes: PlanChanges }) {
  // The hint exists only for a plan that is ending and has a known period end. Otherwise its
  // expression is falsy, and SettingsRow leaves the line out.
  const copy = useStudioCopy()
  // The price is in US cents, and anything above 0 is shown per month. At 0 the row says “Free of
  // charge” instead of an amount.
  const { name, price_usd_cents: price } = status.plan
  // Without a notice no status dot is drawn. The hint says “until then” without naming a day, and
  // this row doesn't print the period end itself.
  const notice = planNotice(status)
  return (
    <SettingsRow
      title={
        <span className="flex flex-wrap items-baseline gap-x-3 gap-y-1">
          <span className="text-ui-15">{copy('{0} plan', name)}</span>
          <span className="font-normal text-ink-2">
            {price > 0 ? copy('{0} / month', formatUsdCents(price, copy)) : copy('Free of charge')}
          </span>
          {notice && <StatusDot tone={notice.tone} label={notice.text} />}
        </span>
      }
      hint={
        isEnding(status) &&
        status.current_period_end && (
          <>
            {copy('You keep {0} until then.', name)}{' '}
            <SteadyButton
              type="button"
              disabled={changes.isResuming}
              onClick={() => void changes.keepSubscription()}
              className="font-medium text-ink underline underline-offset-2"
            >
              {changes.isResuming ? copy('Resuming…') : copy('Keep subscription')}
            </SteadyButton>
          </>
        )
      }
    >
      {hasSubscription(status) && (
        <StudioButton size="sm" disabled={changes.isOpeningPortal} onClick={changes.manageBilling}>
          {changes.isOpeningPortal ? copy('Opening…') : copy('Manage billing')}
          <ExternalLink aria-hidden />
        </StudioButton>
      )}
    </SettingsRow>
  )
}
