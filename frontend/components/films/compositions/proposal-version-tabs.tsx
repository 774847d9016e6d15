import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tabs, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProposalReview } from './use-proposal-review'

/** The versions of a proposal, the oldest first. */
export function ProposalVersionTabs({ review }: { review: ProposalReview }) {
  const copy = useStudioCopy()
  const versions = review.newest.data?.revisions.toReversed() ?? []
  if (versions.length === 0) return null
  return (
    <Tabs value={review.shownNumber} onValueChange={review.showVersion} className="ml-auto max-w-full">
      <TabsList aria-label={copy('Versions')} className="h-8 p-0.5">
        {versions.map(({ revision_number: number, instruction }) => (
          <TabsTrigger
            key={number}
            value={number}
            data-testid={`proposal-revision-tab-${number}`}
            title={instruction}
            className="h-7 px-3 text-ui-12 tabular-nums"
          >
            {`v${number}`}
          </TabsTrigger>
        ))}
      </TabsList>
    </Tabs>
  )
}

/** Says that an earlier version is being read, and leads back. */
export function EarlierVersionNotice({ review }: { review: ProposalReview }) {
  const copy = useStudioCopy()
  return (
    <p data-testid="proposal-older" className="flex flex-wrap items-center gap-x-3 gap-y-2 text-ink-2">
      {copy(
        'You are reading v{0}, an earlier version. It is kept exactly as it was.',
        String(review.shownNumber),
      )}
      <StudioButton size="sm" onClick={() => review.showVersion(review.newestNumber)}>
        {copy('Back to v{0}', String(review.newestNumber))}
      </StudioButton>
    </p>
  )
}
