/*
 * Renders one run as a card: its version and stage, a bar while it is being rigged, and then
 * whatever else the job carries. Anatomy and error each depend on their own field, so both can be
 * seen at once, while the charge waits for completion. It holds no state, and a newer job simply
 * renders anew.
 */
import { cardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { RigJob } from '@/frontend/lib/media/rig-job'
import { isRigging, rigStatusText } from '@/frontend/lib/media/rig-status'
import { cn } from '@/frontend/lib/styling/cn'

/** How the latest run stands, and what it has cost. */
export function RigRun({ job }: { job: RigJob }) {
  const copy = useStudioCopy()
  // These defaults stand in for undefined only; a complete run that names no cost shows a charge
  // of zero.
  const { version, status, progress, rig_type, error, actual_usd = 0, actual_provider_credits = 0 } = job
  const stage = copy(rigStatusText(status))
  // Keeps the bar between 5 and 100, so a run that has just begun still shows a sliver. Missing
  // progress or 0 gives 5, 60 stays 60, and 130 would be cut to 100. The fallback to 0 also
  // catches NaN, which Math.max would pass on.
  const percent = Math.min(100, Math.max(5, progress || 0))
  return (
    <div className={cn(cardClass, 'flex w-full flex-col gap-1.5 px-3.5 py-2.5 text-ui-12')}>
      <p role="status" className="font-medium">
        {copy('Version {0}', version)} · {stage}
      </p>
      {isRigging(job) && (
        <div
          role="progressbar"
          aria-label={stage}
          aria-valuenow={percent}
          className="my-1 h-1.5 overflow-hidden rounded-full bg-ink/10"
        >
          <div
            className="h-full rounded-full bg-action transition-[width] duration-500 motion-reduce:transition-none"
            style={{ width: `${percent}%` }}
          />
        </div>
      )}
      {rig_type && (
        <p className="text-ink-2">
          {copy('Anatomy:')} {copy(rig_type)}
        </p>
      )}
      {error && <p className="text-fault">{copy(error)}</p>}
      {status === 'complete' && (
        <p className="text-ink-2">
          {copy('Charged {0} · {1} Tripo credits', formatDollars(actual_usd, copy), actual_provider_credits)}
        </p>
      )}
    </div>
  )
}
