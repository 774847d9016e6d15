/*
 * Renders the plan part of the account settings from the storage plan query: skeletons before the
 * first answer, an error row with a retry, or the plan row, usage, cards and small print. The
 * error row and the plan don't exclude each other, so a failed refetch that keeps earlier data
 * shows both. One set of plan changes is created here and handed to the row, the cards and the
 * dialog, while its notice appears at the top. Two hooks read the address on arrival, one for how
 * a payment ended and one for a plan asked for.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStoragePlan, useSyncStoragePlan } from '@/frontend/lib/account/storage-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ExportMinutes } from './export-minutes'
import { PlanChangeDialog } from './plan-change-dialog'
import { PlanRow } from './plan-row'
import { SettingsSection } from './settings-section'
import { StoragePlanCard } from './storage-plan-card'
import { StorageUsage } from './storage-usage'
import { useBillingReturn } from './use-billing-return'
import { usePlanChanges } from './use-plan-changes'
import { useRequestedPlan } from './use-requested-plan'

/** What a person pays each month, and what they have for it. */
export function StoragePlanSection() {
  const copy = useStudioCopy()
  const { data: status, isError, isFetching, refetch } = useStoragePlan()
  // Call this once for the whole section. The notice and the plan to confirm are React state
  // inside the hook, so a second call would hold its own, and a plan chosen through one wouldn't
  // open a dialog fed by the other.
  const changes = usePlanChanges()
  // Coming back with checkout=success reads the plan again at once and once more after 5000 ms,
  // while portal=return runs the sync passed in here.
  useBillingReturn(useSyncStoragePlan())
  // The cards exist only once there is a status, so the hook is told when to look for one to
  // scroll to. It trims and lower-cases the id, so "?plan=Pro" marks the card whose id is "pro".
  // An id without a card marks none and scrolls to the block of plans instead.
  const requestedPlanId = useRequestedPlan(status !== undefined)

  return (
    <SettingsSection
      id="plan"
      title={copy('Plan & storage')}
      blurb="What you pay for, and how much room is left."
    >
      {changes.notice && (
        <p
          ref={bringIntoView}
          role="alert"
          className="mt-4 rounded-control bg-attention/10 px-4 py-3 text-ui-13 text-attention"
        >
          {changes.notice}
        </p>
      )}
      {status?.cloud_render?.enabled && <ExportMinutes allowance={status.cloud_render} />}
      {isError && (
        <div role="alert" className="flex items-center gap-3 py-4">
          <StatusDot tone="error" label={copy('Couldn’t load your plan.')} />
          <StudioButton size="sm" disabled={isFetching} onClick={() => void refetch()}>
            {copy('Try again')}
          </StudioButton>
        </div>
      )}
      {!status && !isError && (
        <div aria-busy className="flex flex-col gap-3 py-4">
          <Skeleton className="h-12" />
          <Skeleton className="h-24" />
          <Skeleton className="h-72" />
        </div>
      )}
      {status && (
        <>
          <PlanRow status={status} changes={changes} />
          <StorageUsage status={status} />
          <div id="storage-plans" className="@container/plans py-4">
            <h3 className="text-ui-15 font-medium">{copy('Plans')}</h3>
            <ul className="mt-3 grid gap-3 @min-[520px]/plans:grid-cols-2 @min-[860px]/plans:grid-cols-4">
              {status.available_plans?.map((plan) => (
                <StoragePlanCard
                  key={plan.id}
                  plan={plan}
                  status={status}
                  changes={changes}
                  isRequested={plan.id === requestedPlanId}
                />
              ))}
            </ul>
          </div>
          <div className="flex max-w-[80ch] flex-col gap-1 text-ui-12 text-pretty text-ink-2">
            <p>
              {copy(
                'Storage plans are billed monthly via Stripe in {0}. AI generation costs are separate and deducted from your credit balance.',
                status.currency.toUpperCase(),
              )}
            </p>
            <p>
              File counts under each plan are rough equivalents if storage were filled with one media type
              (about 2&nbsp;MB images, 10&nbsp;MB videos, 3&nbsp;MB audio, 20&nbsp;MB 3D files) — mixed
              libraries hold fewer of each.
            </p>
            <p>
              {typeof status.grace_until === 'string'
                ? copy(
                    'We never delete your files automatically — a failed renewal simply blocks new uploads after a {0} grace period.',
                    '7-day',
                  )
                : copy(
                    'We never delete your files automatically — a failed renewal simply blocks new uploads after a short grace period.',
                  )}
            </p>
          </div>
          <PlanChangeDialog status={status} changes={changes} />
        </>
      )}
    </SettingsSection>
  )
}

/** Whoever has just pressed the button of a plan has scrolled past the place of the notice. */
const bringIntoView = (notice: HTMLElement | null) => notice?.scrollIntoView({ block: 'center' })
