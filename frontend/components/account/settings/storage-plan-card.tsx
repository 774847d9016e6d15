/*
 * Shows one storage plan with its price, size and features, and a button for what a person can do
 * with it. planAction compares the plan with the present status, and its result decides the label,
 * the warning and whether the button works. The shared plan changes add which request is running,
 * so the cards can hold each other back. A click only calls choose, which takes it from there.
 */
import { Check } from 'lucide-react'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatBytes } from '@/frontend/lib/account/format-bytes'
import { formatUsdCents } from '@/frontend/lib/account/format-usd-cents'
import { downgradeBlockedMessage, planAction, planActionLabel } from '@/frontend/lib/account/plan-action'
import { planFeatures } from '@/frontend/lib/account/plan-facts'
import type { StoragePlanStatus } from '@/frontend/lib/account/storage-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StoragePlan } from '@/frontend/lib/making/pricing/storage-plans'
import { cn } from '@/frontend/lib/styling/cn'
import { MediaEquivalents } from './media-equivalents'
import type { PlanChanges } from './use-plan-changes'

export function StoragePlanCard({
  plan,
  status,
  changes,
  isRequested,
}: {
  plan: StoragePlan
  status: StoragePlanStatus
  changes: PlanChanges
  /** Whether the address asked for it. */
  isRequested: boolean
}) {
  const copy = useStudioCopy()
  // The id also names the list item, so a plan with the id “x” can be found in the page as
  // storage-plan-x.
  const { id, name, price_usd_cents: price, limit_bytes: limit, cloud_render_minutes: minutes } = plan
  const action = planAction(plan, status)
  const { checkoutPlanId, changingPlanId } = changes
  // The look of the current plan goes before the stronger border of a requested one, so a card
  // that is both shows only as current.
  const isCurrent = action.kind === 'current'
  // True when the running request belongs to this card. A switch is matched by the plan being
  // changed to; otherwise it is this plan's checkout, or the billing portal opening for a
  // cancellation. The button then says “Updating…” for a switch and “Redirecting…” for the rest.
  const isBusy = action.switching
    ? changingPlanId === id
    : checkoutPlanId === id || (action.kind === 'cancel' && changes.isOpeningPortal)
  // Disables the button because of a request on any card, while its usual label stays. Say the
  // checkout of plan B is running: plan A, if paid and not a switch, is held back, but a plan with
  // price 0 isn't. A switch waits for any other switch, whatever the price.
  const isHeldBack = action.switching
    ? changingPlanId !== undefined
    : price > 0 && checkoutPlanId !== undefined
  // Tests for a number instead of truthiness, so 0 minutes is still listed as 0. When the minutes
  // are missing, the line about local exports goes with them.
  const features = [
    ...(typeof minutes === 'number'
      ? [copy('{0} min of video exports / month', minutes), copy('Free local exports on Mac')]
      : []),
    ...planFeatures(id),
  ]
  return (
    <li
      id={`storage-plan-${id}`}
      className={cn(
        cardClass,
        'flex flex-col gap-4 p-4 text-ui-13',
        isCurrent ? 'chosen' : isRequested && 'border-ink/45',
      )}
    >
      <div>
        <h4 className="flex items-center justify-between gap-2 text-ui-15 font-semibold">
          {name}
          {isCurrent && (
            <span className="flex items-center gap-1 text-ui-12 font-medium text-ink-2">
              <Check aria-hidden className="size-3.5" />
              {copy('Current')}
            </span>
          )}
        </h4>
        <p className="mt-0.5 text-ink-2">
          {price > 0 ? `${formatUsdCents(price, copy)} /mo` : copy('Free of charge')}
        </p>
        <p className="mt-3">
          <span className="text-ui-18 font-semibold">{formatBytes(limit)}</span> {copy('of storage')}
        </p>
      </div>
      <MediaEquivalents limitBytes={limit} />
      <ul className="flex flex-col gap-1.5">
        {features.map((feature) => (
          <li key={feature} className="flex gap-2">
            <Check aria-hidden className="mt-0.5 size-3.5 shrink-0 text-ink-2" />
            {feature}
          </li>
        ))}
      </ul>
      <div className="mt-auto flex flex-col gap-3">
        {action.kind === 'blocked' && (
          <p className="text-ui-12 text-pretty text-attention">
            {downgradeBlockedMessage(name, { used: status.used_bytes, limit, toFree: action.bytesToFree })}
          </p>
        )}
        <StudioButton
          variant={price > 0 && !action.disabled ? 'primary' : 'secondary'}
          className="w-full"
          disabled={action.disabled || isBusy || isHeldBack}
          onClick={() => changes.choose(plan)}
        >
          {isBusy ? (action.switching ? 'Updating…' : 'Redirecting…') : planActionLabel(action, plan)}
        </StudioButton>
      </div>
    </li>
  )
}
