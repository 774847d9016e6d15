import type { ComponentProps, ReactNode } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { Card } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LatestPicture } from '@/frontend/lib/production/artifact-previews'
import { outputLabel } from '@/frontend/lib/production/production-labels'
import type { RunOutcome } from '@/frontend/lib/production/run-outcome'
import { OutcomeActionButtons } from './outcome-action-buttons'

interface ProductionOutcomeCardProps extends Omit<ComponentProps<typeof OutcomeActionButtons>, 'actions'> {
  outcome: RunOutcome
  /** The newest picture that was made. */
  preview?: LatestPicture
  /** The book that has come of it. */
  book?: ReactNode
}

/** Says what a run does and whether it needs a person. */
export function ProductionOutcomeCard({ outcome, preview, book, ...buttons }: ProductionOutcomeCardProps) {
  const copy = useStudioCopy()
  const { tone, kicker, title, detail, actions } = outcome
  return (
    <Card
      aria-label={copy('Production status')}
      // Whoever has judged the last deliverable goes on here.
      data-run-outcome
      tabIndex={-1}
      className="grid items-center gap-6 p-5 sm:p-6 @3xl:grid-cols-[minmax(0,1fr)_auto]"
    >
      <div className="min-w-0 space-y-3">
        {/* It changes by itself, while somebody looks elsewhere. */}
        <div role="status" className="space-y-1.5">
          <StatusDot tone={tone} label={kicker} />
          <h2 className="text-ui-24 text-balance wrap-anywhere">{title}</h2>
          {detail && <p className="max-w-[64ch] text-ui-13 text-pretty text-ink-2">{detail}</p>}
        </div>
        <OutcomeActionButtons actions={actions} {...buttons} />
      </div>
      {book}
      {preview && (
        <figure className="w-72 max-w-full">
          <MediaFrame src={preview.url} alt={preview.label} />
          <figcaption className="mt-1.5 text-ui-12 text-ink-2">
            {copy('Latest: {0}', outputLabel(preview.label, copy))}
          </figcaption>
        </figure>
      )}
    </Card>
  )
}
