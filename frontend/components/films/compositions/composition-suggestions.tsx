/*
 * Lists proposals in a card, open ones first and closed ones after them on request. Which
 * proposals are open, and whether closed ones show, is decided by the parent; the rows only report
 * the id to open. Each row shows the revision number, its summary and the proposal's status.
 */
import { Card } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import { isOutdated, proposalStatusLabel } from '@/frontend/lib/films/compositions/proposal-actions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface CompositionSuggestionsProps {
  open: readonly CompositionProposal[]
  closed: readonly CompositionProposal[]
  /**
   * Held by the parent, since it also decides whether the card appears at all.
   */
  showsClosed: boolean
  onToggleClosed: () => void
  onOpen: (proposalId: string) => void
}

/** What Ravo proposes to change, where there is something to decide or to look up. */
export function CompositionSuggestions({
  open,
  closed,
  showsClosed,
  onToggleClosed,
  onOpen,
}: CompositionSuggestionsProps) {
  const copy = useStudioCopy()
  // Closed proposals alone don't bring up the card. With none open, three closed and showsClosed
  // false, nothing is drawn, and the toggle in the header is gone too, so the parent has to set
  // showsClosed by other means. With one open, the card appears and the toggle reads "Earlier
  // suggestions (3)".
  if (open.length === 0 && !(showsClosed && closed.length > 0)) return null
  return (
    <Card aria-label={copy('Ravo’s suggestions')} className="px-4 pt-4 pb-2">
      <header className="flex flex-wrap items-center gap-x-3">
        <h3 className="text-ui-15 font-semibold">{copy('Ravo’s suggestions')}</h3>
        <p className="grow text-ui-13 text-ink-2">{copy('Nothing changes until you apply one.')}</p>
        {closed.length > 0 && (
          <StudioButton variant="ghost" size="sm" onClick={onToggleClosed} className="-my-1 -mr-2">
            {showsClosed
              ? copy('Hide earlier suggestions')
              : copy('Earlier suggestions ({0})', closed.length)}
          </StudioButton>
        )}
      </header>
      <ul className="mt-2 divide-y divide-hairline">
        {open.map((proposal) => (
          <SuggestionRow key={proposal.proposal.id} proposal={proposal} isOpen onOpen={onOpen} />
        ))}
        {showsClosed &&
          closed.map((proposal) => (
            <SuggestionRow key={proposal.proposal.id} proposal={proposal} onOpen={onOpen} />
          ))}
      </ul>
    </Card>
  )
}

/**
 * Draws one proposal together with its revision. An open row gets the stronger button, labelled
 * for review, and a closed one a quiet button for viewing. The note that the composition changed
 * is kept to open rows, since being outdated matters only while there is still something to
 * decide.
 */
function SuggestionRow({
  proposal: { proposal, revision, staleness },
  isOpen = false,
  onOpen,
}: {
  /**
   * Wraps the proposal with its revision and staleness, which is why the lists read their key from
   * proposal.proposal.id.
   */
  proposal: CompositionProposal
  isOpen?: boolean
  onOpen: (proposalId: string) => void
}) {
  const copy = useStudioCopy()
  return (
    <li className="flex items-center gap-3 py-2 text-ui-13">
      <StatusDot tone="ravo" label={`v${revision.revision_number}`} />
      <span title={revision.summary} className="min-w-0 grow truncate">
        {revision.summary}
      </span>
      <span className="shrink-0 text-ui-12 text-ink-2">{copy(proposalStatusLabel(proposal.status))}</span>
      {isOpen && isOutdated(staleness) && (
        <span className="shrink-0 text-ui-12 text-attention">{copy('Composition changed')}</span>
      )}
      <StudioButton variant={isOpen ? 'secondary' : 'ghost'} size="sm" onClick={() => onOpen(proposal.id)}>
        {isOpen ? copy('Review') : copy('View')}
      </StudioButton>
    </li>
  )
}
