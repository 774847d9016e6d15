import { Info, TriangleAlert } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import {
  describeProposalCounts,
  substituteEntityNames,
} from '@/frontend/lib/films/compositions/describe-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { EarlierVersionNotice } from './proposal-version-tabs'
import type { ProposalReview } from './use-proposal-review'

/** What the person asked for, what the plan is, and what to know before deciding. */
export function ProposalIntroduction({
  review,
  shown: { proposal, revision },
  nodeTitles,
}: {
  review: ProposalReview
  shown: CompositionProposal
  nodeTitles: Record<string, string>
}) {
  const copy = useStudioCopy()
  const { isNewest, preview, model, decisions } = review
  const { banner } = model
  const { message } = decisions
  const instruction = revision.kind === 'adjust' ? revision.instruction : proposal.instruction
  return (
    <>
      <div className="flex max-w-[68ch] flex-col gap-2">
        <h3 data-testid="proposal-summary" className="text-ui-18 text-balance">
          {revision.summary}
        </h3>
        <p className="text-ink-2">{copy('You asked: “{0}”', instruction)}</p>
        {revision.rationale && <p>{substituteEntityNames(revision.rationale, nodeTitles)}</p>}
      </div>
      {!isNewest && <EarlierVersionNotice review={review} />}
      {banner && !review.isApplied && (
        <p
          role={banner.tone === 'warn' ? 'alert' : 'status'}
          data-testid={banner.tone === 'warn' ? 'proposal-stale' : 'proposal-banner'}
          className={cn('flex items-start gap-2', banner.tone === 'warn' && 'text-attention')}
        >
          {banner.tone === 'warn' ? (
            <TriangleAlert aria-hidden className="mt-px size-4 shrink-0" />
          ) : (
            <Info aria-hidden className="mt-px size-4 shrink-0 text-ink-2" />
          )}
          {copy(banner.text)}
        </p>
      )}
      {message && (
        <p
          role={message.tone === 'error' ? 'alert' : 'status'}
          data-testid="proposal-message"
          className={cn(message.tone === 'error' && 'text-fault')}
        >
          {copy(message.text)}
        </p>
      )}
      {review.previewFailure && (
        <p role="alert" className="flex flex-wrap items-center gap-x-3 gap-y-2">
          {copy('What applying it would do could not be read.')}
          <StudioButton size="sm" onClick={review.retryPreview}>
            {copy('Retry')}
          </StudioButton>
        </p>
      )}
      {preview && (
        <p data-testid="proposal-headline" className="font-medium">
          {`${copy('Review editorial changes')} · ${describeProposalCounts(preview.counts)}`}
        </p>
      )}
    </>
  )
}
