/*
 * Shows a run's recorded spending as four tiles, with the latest estimate and any warning below.
 * The tiles come from the cost reading, the estimate from a separate answer that the parent keeps.
 * Each has its own `hard_stop`: in the estimate it means that the forecast goes over budget, in
 * the summary that the limit is already reached.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { ProductionCostEstimate, ProductionCostSummary } from '@/frontend/lib/production/run-costs'
import { MetricTile, Panel } from './panel'

interface CostUsageCardProps {
  cost: Reading & { data?: ProductionCostSummary }
  /**
   * The run's whole budget; here it serves only as the remaining amount when the summary doesn't
   * state one.
   */
  budgetUSD: number
  isEstimating: boolean
  onEstimate: () => void
  /** The last answer to that. */
  forecast?: ProductionCostEstimate
}

/** What a run has cost, and may still cost. */
export function CostUsageCard({ cost, budgetUSD, isEstimating, onEstimate, forecast }: CostUsageCardProps) {
  const copy = useStudioCopy()
  const dollars = (amount: number) => formatDollars(amount, copy, 2)
  // The defaults also cover a summary that lacks single fields. With a budget of 50 and no
  // summary, the amounts are 0, 0, 0 and 50 remaining. They replace undefined only, so a remaining
  // amount of 0 is kept and isn't turned back into the budget.
  const { spent_usd = 0, reserved_usd = 0, forecast_usd = 0, remaining_usd = budgetUSD } = cost.data ?? {}
  return (
    <Panel
      title={copy('Cost and usage')}
      subtitle={copy('Estimated, reserved, settled and forecast spend.')}
      action={
        <StudioButton
          variant="ghost"
          size="sm"
          disabled={isEstimating}
          onClick={onEstimate}
          className="-my-1 -mr-3"
        >
          {copy('Estimate')}
        </StudioButton>
      }
    >
      {/* What couldn't be read isn't nothing. */}
      <ReadList query={cost} room="lines" empty="">
        <dl className="grid grid-cols-2 gap-2 @3xl:grid-cols-4">
          <MetricTile label={copy('Spent')} value={dollars(spent_usd)} />
          <MetricTile label={copy('Reserved')} value={dollars(reserved_usd)} />
          <MetricTile label={copy('Forecast')} value={dollars(forecast_usd)} />
          <MetricTile label={copy('Remaining')} value={dollars(remaining_usd)} />
        </dl>
      </ReadList>
      {forecast?.estimated_usd !== undefined && (
        <p role="status" className="flex flex-wrap gap-x-3 text-ui-13">
          <span className="tabular-nums">{copy('Latest estimate {0}', dollars(forecast.estimated_usd))}</span>
          {forecast.hard_stop && <span className="text-fault">{copy('Over budget')}</span>}
        </p>
      )}
      {cost.data?.hard_stop && (
        <p className="text-ui-13 text-fault">{copy('Hard limit reached. New paid work is blocked.')}</p>
      )}
    </Panel>
  )
}
