/*
 * Shows the step, a bar and a message for a running lip sync job, drawn purely from the progress
 * it is given.
 */
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LipSyncJobProgress } from '@/frontend/lib/making/generations/multi-speaker-lip-sync-service'

export function LipSyncProgress({ step, progress, message }: LipSyncJobProgress) {
  const copy = useStudioCopy()
  // The progress is a fraction: 0.256 reads 26%. The bar uses the unrounded value and is at least
  // 5% wide, so at 0 a piece is already visible while the text and aria-valuenow say 0.
  const percent = Math.round(progress * 100)
  return (
    <div className="flex shrink-0 flex-col gap-1.5 border-t border-hairline px-4 py-3 text-ui-12">
      <p className="flex items-center gap-2 font-medium">
        <Spinner size="sm" />
        {copy(step === 'processing' ? 'Processing…' : step)}
      </p>
      <div
        role="progressbar"
        aria-label={copy('Lip sync')}
        aria-valuenow={percent}
        className="h-1.5 overflow-hidden rounded-full bg-ink/10"
      >
        <div
          className="h-full rounded-full bg-ink transition-[width] duration-500 motion-reduce:transition-none"
          style={{ width: `${Math.max(5, progress * 100)}%` }}
        />
      </div>
      <p className="text-ink-2 tabular-nums">
        {percent}% · {copy(message)}
      </p>
    </div>
  )
}
