/*
 * Shows one proposal for review, with its status, versions, changes, consequences and actions. The
 * data and the decisions come from useProposalReview, whose result is handed on to the parts
 * below, so they all work on the same review. Two queries are used side by side: newest gives the
 * status and what is published for Ravo, while read gives the version being displayed. A proposal
 * that can't be found is reported to the parent through onMissing.
 */
import { ArrowLeft } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { proposalStatusLabel, proposalStatusTones } from '@/frontend/lib/films/compositions/proposal-actions'
import type { CompositionScope } from '@/frontend/lib/films/compositions/use-composition-proposals'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePublishCompositionProposalReview } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { cn } from '@/frontend/lib/styling/cn'
import { ProposalActions } from './proposal-actions'
import { ProposalApplied } from './proposal-applied'
import { ProposalChanges } from './proposal-changes'
import { ProposalConsequences } from './proposal-consequences'
import { ProposalHints } from './proposal-hints'
import { ProposalIntroduction } from './proposal-introduction'
import { ProposalVersionTabs } from './proposal-version-tabs'
import { useProposalReview } from './use-proposal-review'

interface CompositionProposalReviewPaneProps {
  scope: CompositionScope
  proposalId: string
  compositionId: string
  /**
   * Used twice: the review is set up with these ids, and they are published along with the open
   * proposal.
   */
  selectedNodeIds: string[]
  nodeTitles: Record<string, string>
  cutHref: (cutId: string) => string
  onBack: () => void
  /** The proposal no longer exists. */
  onMissing: () => void
}

/** One proposal: what it changes, what applying it would do, and the decision about it. */
export function CompositionProposalReviewPane({
  scope,
  proposalId,
  compositionId,
  selectedNodeIds,
  nodeTitles,
  cutHref,
  onBack,
  onMissing,
}: CompositionProposalReviewPaneProps) {
  const copy = useStudioCopy()
  const pane = useRef<HTMLDivElement>(null)
  // Escape gets the same callback as the back button, so both ways out end in the same place.
  useEscapeLayer(pane, onBack)
  const review = useProposalReview(scope, proposalId, selectedNodeIds)
  // These differ when the person looks at an older version. Hints are drawn only if the displayed
  // version is the newest, while the status in the header always comes from newest.
  const { newest, read } = review

  // Only a "not found" answer counts as missing. Other failures leave the pane open, where an
  // error of the read query is shown as a message if there is no data to display.
  const isMissing = isNotFound(newest.error)
  // The parent may pass a new function on each render. Wrapped as an effect event, it is called at
  // its latest without making the effect run again.
  const forget = useEffectEvent(onMissing)
  // Waits for an effect because forgetting the proposal changes the parent's state, which must not
  // happen while this component is rendering.
  useEffect(() => {
    if (isMissing) forget()
  }, [isMissing])

  // Undefined until the newest version has loaded, and the header leaves out the status dot until
  // then. The published context follows the same rule: it is undefined before loading and again
  // once the review is no longer open.
  const status = newest.data?.proposal.status
  // Nothing more can be asked of one that was applied or dismissed.
  usePublishCompositionProposalReview(
    review.isOpen && newest.data
      ? {
          ...scope,
          compositionId,
          proposalId,
          revisionNumber: review.newestNumber,
          status: newest.data.proposal.status,
          summary: newest.data.revision.summary ?? '',
          selectedNodeIds,
        }
      : undefined,
  )

  // Data is tested before the error, so a version that has been loaded stays on screen if a later
  // fetch of it fails. The error message appears only when there is nothing to show, and the
  // skeleton covers the time before either arrives.
  return (
    <div
      ref={pane}
      data-testid="proposal-review"
      data-status={status}
      className={cn(cardClass, 'flex flex-col gap-5 p-5 text-ui-13')}
    >
      <header className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <StudioButton
          data-testid="proposal-back"
          variant="ghost"
          size="sm"
          className="-ml-3"
          onClick={onBack}
        >
          <ArrowLeft aria-hidden />
          {copy('Film composition')}
        </StudioButton>
        <StatusDot tone="ravo" label={copy('Proposal')} />
        {status && (
          <StatusDot
            data-testid="proposal-status"
            tone={proposalStatusTones[status]}
            label={copy(proposalStatusLabel(status))}
          />
        )}
        <ProposalVersionTabs review={review} />
      </header>
      {read.data ? (
        <>
          <ProposalIntroduction review={review} shown={read.data} nodeTitles={nodeTitles} />
          <ProposalChanges review={review} shown={read.data} />
          {review.preview && (
            <ProposalConsequences
              preview={review.preview}
              bannerText={review.model.banner?.text}
              nodeTitles={nodeTitles}
            />
          )}
          {review.isNewest && <ProposalHints revision={read.data.revision} nodeTitles={nodeTitles} />}
          <ProposalApplied review={review} cutHref={cutHref} />
          <ProposalActions review={review} />
        </>
      ) : read.isError ? (
        <p role="alert">{copy('This proposal could not be loaded.')}</p>
      ) : (
        <Skeleton className="h-6 w-2/3" />
      )}
    </div>
  )
}
