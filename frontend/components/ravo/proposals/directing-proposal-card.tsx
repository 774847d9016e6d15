/*
 * Presents a directing proposal as a card that folds, with a status badge in its header and the
 * details, notices, errors and actions in its body. useDirectingProposal holds the proposal and
 * its requests, while the card itself only keeps whether it is open or dismissed. The hook's whole
 * result is passed on to ProposalActions, so the badge and the buttons work from one state.
 */
import { useId, useState } from 'react'
import { Chevron } from '@/frontend/components/ravo/messages/chevron'
import { Badge } from '@/frontend/components/ui/badge'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DirectingProposal } from '@/frontend/lib/ravo/chat/agent-records'
import { proposalPathLabel } from '@/frontend/lib/ravo/chat/directing-proposal'
import { CardNotice, usePartsCopy } from './card-parts'
import { ProposalActions } from './proposal-actions'
import { ProposalDetails, Alternatives } from './proposal-details'
import { type RebaseNotice, useDirectingProposal } from './use-directing-proposal'

/** What Ravo would change of how a Shot is directed. It waits for "Apply". */
export function DirectingProposalCard({ proposal: given }: { proposal: DirectingProposal }) {
  const copy = useStudioCopy()
  // Ties the header button to the body. aria-controls names it only while the card is open, since
  // the body isn't in the page otherwise.
  const id = useId()
  const [isOpen, setOpen] = useState(true)
  const [isDismissed, setDismissed] = useState(false)
  // The hook hands back a proposal of its own, and everything below reads that one instead of the
  // prop.
  const directing = useDirectingProposal(given)
  // isGone and isApplied outrank error and statusFailed: a failed request has nothing useful left
  // to say once the Shot is gone or the change is in.
  const { proposal, rebase, error, isApplied, isSettled, isGone, statusFailed, readStatus } = directing
  // Dismissal is local state, so it lasts only as long as this card stays mounted.
  if (isDismissed) return null

  // A proposal with a route is never shown as being checked, and neither is one that is settled or
  // gone. The badge tests isApplied first and this second, so a settled proposal that wasn't
  // applied reads "Review first".
  const isChecking = !proposal.route && !isSettled && !isGone
  return (
    <Card aria-label={copy('Directing proposal')} className="text-ui-13">
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setOpen(!isOpen)}
        className="flex w-full flex-col gap-1 rounded-[inherit] p-3 text-left"
      >
        <span className="flex w-full items-center gap-2 text-ui-12 text-ink-2">
          {copy('Directing proposal')}
          <Badge variant="secondary" className="ml-auto">
            {copy(isApplied ? 'Applied' : isChecking ? 'Checking status' : 'Review first')}
          </Badge>
          <Chevron isOpen={isOpen} />
        </span>
        <span className="font-semibold text-pretty wrap-anywhere">{proposal.goal}</span>
      </button>
      {isOpen && (
        <div id={id} className="flex flex-col gap-4 px-3 pb-3">
          <ProposalDetails proposal={proposal} />
          {rebase && <Rebased {...rebase} />}
          {error && !isGone && !isApplied && (
            <p role="alert" className="text-pretty text-fault">
              {copy(error)}
            </p>
          )}
          {isGone && (
            <CardNotice>
              <p>{copy('This Shot or proposal no longer exists. Ask Ravo for a new one.')}</p>
            </CardNotice>
          )}
          {statusFailed && !isGone && !isApplied && (
            <div className="flex flex-wrap items-center gap-2">
              <p className="min-w-0 grow basis-40 text-pretty text-ink-2">
                {copy('Could not check whether this proposal was applied.')}
              </p>
              <StudioButton size="sm" onClick={readStatus}>
                {copy('Retry')}
              </StudioButton>
            </div>
          )}
          <ProposalActions directing={directing} onDismiss={() => setDismissed(true)} />
          <Alternatives alternatives={proposal.alternatives} />
        </div>
      )}
    </Card>
  )
}

/**
 * Each disposition other than "rebase_safe" gets the wording for a conflict. Paths become readable
 * labels and are translated part by part; with no paths, the "Changed:" line is left out.
 */
function Rebased({ disposition, paths }: RebaseNotice) {
  const copy = useStudioCopy()
  const copyParts = usePartsCopy()
  return (
    <CardNotice>
      <p role="status">
        {disposition === 'rebase_safe'
          ? copy(
              'This Shot changed since the suggestion was created. The changes do not conflict. Review the updated proposal.',
            )
          : copy('This Shot changed in an area Ravo proposed to edit. I won’t overwrite it automatically.')}
      </p>
      {paths.length > 0 && (
        <p>
          {copy('Changed:')} {paths.map((path) => copyParts(proposalPathLabel(path))).join(', ')}
        </p>
      )}
    </CardNotice>
  )
}
