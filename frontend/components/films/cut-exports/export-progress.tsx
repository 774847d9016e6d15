/*
 * Draws the card that follows a running export: the name of its stage, a percentage shown as
 * number and bar, and the lines that exportQueueLines makes from the status. It keeps no state, so
 * a new status prop is what moves it on.
 */
import { Card } from '@/frontend/components/ui/card'
import type { CutExportStatus, RenderLocation } from '@/frontend/lib/films/cut-exports/cut-export'
import { exportQueueLines } from '@/frontend/lib/films/cut-exports/export-wording'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/**
 * The Record type makes a status without a label a compile error. The labels pass through copy
 * during render, because the hook that supplies it can't run at module level.
 */
const stages: Record<CutExportStatus['status'], string> = {
  queued: text('Queued'),
  preparing: text('Preparing'),
  rendering: text('Rendering'),
  uploading: text('Uploading'),
  finalizing: text('Finalizing'),
  complete: text('Finished export'),
  failed: text('Failed'),
}

/** How far the film is. */
export function ExportProgress({ status, location }: { status: CutExportStatus; location: RenderLocation }) {
  const copy = useStudioCopy()
  // Missing progress counts as 0, and the value is held within 0 to 100 before rounding: 41.6
  // gives 42 and 103.2 gives 100. The text, aria-valuenow and the bar width share this one number,
  // so they can't disagree.
  const percent = Math.round(Math.min(100, Math.max(0, status.progress ?? 0)))
  const stage = copy(stages[status.status])
  return (
    <Card aria-label={copy('Export progress')} className="flex flex-col gap-2 p-4 text-ui-13">
      <p className="flex justify-between font-medium">
        {stage}
        <span className="tabular-nums">{percent}%</span>
      </p>
      <div
        role="progressbar"
        aria-label={stage}
        aria-valuenow={percent}
        className="h-1.5 overflow-hidden rounded-full bg-ink/10"
      >
        <div
          className="h-full rounded-full bg-action transition-[width] duration-500 motion-reduce:transition-none"
          style={{ width: `${percent}%` }}
        />
      </div>
      <div className="text-ui-12 text-ink-2">
        {exportQueueLines(status, copy).map((line) => (
          <p key={line}>{line}</p>
        ))}
        {location === 'mac' && <p>{copy('Keep Tembrel open until it finishes.')}</p>}
      </div>
    </Card>
  )
}
