/*
 * Holds the state of a movie's composition panel and arranges its parts. The view comes from the
 * parent, render readiness and suggestions are loaded here, and the first two are combined into
 * the cards that the summary and the item list share. While a proposal is open, its review takes
 * the place of everything below the header. The selected item is kept here, so it survives both
 * folding the panel and reviewing a proposal, and it is published together with the movie and
 * composition as context for Ravo.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import { buildCompositionCards } from '@/frontend/lib/films/compositions/composition-cards'
import {
  compositionNodeTitles,
  compositionSections,
} from '@/frontend/lib/films/compositions/composition-tree'
import { splitProposalsByState } from '@/frontend/lib/films/compositions/proposal-actions'
import { useCompositionRenderReadiness } from '@/frontend/lib/films/compositions/use-composition'
import { useCompositionProposalList } from '@/frontend/lib/films/compositions/use-composition-proposals'
import { useOpenProposal } from '@/frontend/lib/films/compositions/use-open-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  usePublishCompositionContext,
  useRequestedProposal,
} from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { CompositionDetails } from './composition-details'
import { CompositionHeader } from './composition-header'
import { CompositionItems } from './composition-items'
import { CompositionReadinessSummary } from './composition-readiness-summary'
import { CompositionRelationsList } from './composition-relations-list'
import { CompositionSuggestions } from './composition-suggestions'
import { CompositionTimelines } from './composition-timelines'
import { MediaCheckButton } from './media-check-button'
import { revealCompositionItem } from './reveal-composition-item'
import { useMediaCheck } from './use-media-check'

/**
 * Sits behind a dynamic import, so the code for reviewing can be split from the code of the panel.
 */
const CompositionProposalReviewPane = lazyScreen(
  () => import('./composition-proposal-review-pane'),
  'CompositionProposalReviewPane',
  '',
)

interface CompositionPanelViewProps {
  universeId: string
  projectId: string
  view: CompositionView
  isFetching: boolean
  onRefresh: () => void
}

/** The composition of a movie, or in its place the review of a proposal to change it. */
export function CompositionPanelView({
  universeId,
  projectId,
  view,
  isFetching,
  onRefresh,
}: CompositionPanelViewProps) {
  const copy = useStudioCopy()
  const movie = { universeId, projectId }
  const { id: compositionId, name: compositionName } = view.composition
  // The data is named render and may be undefined; the rest of the query stays in readiness for
  // its loading state and refetch.
  const { data: render, ...readiness } = useCompositionRenderReadiness(universeId, projectId)
  const suggestions = useCompositionProposalList(movie)
  // Suggestions that have not loaded count as none, so both lists are empty until then.
  const { open, closed } = splitProposalsByState(suggestions.data ?? [])
  const { proposalId, openProposal, forgetProposal } = useOpenProposal(projectId)
  const [isExpanded, setExpanded] = useState(true)
  const [showsClosed, setShowsClosed] = useState(false)
  const [selectedItemId, selectItem] = useState('')
  // The check is told whether the panel is expanded, so it knows when the items are on display.
  const mediaCheck = useMediaCheck({ ...movie, compositionId, render, isActive: isExpanded })
  // Memoized because folding and selecting redraw this component. A new array each time would also
  // undo the memoized card and clip lists inside CompositionItems.
  const sections = useMemo(
    () => buildCompositionCards(view, render, compositionSections(view)),
    [view, render],
  )

  const panel = useRef<HTMLElement>(null)
  /** The button that was pressed goes, and the focus would go with it to the top of the page. */
  const switchTo = (id: string) => {
    // Focus moves to the section itself, which stays mounted through the switch and accepts focus
    // from code because of its tabIndex of -1. This has to happen while the pressed button is
    // still there. An empty id leads back from a review, so both directions pass through here.
    panel.current?.focus({ preventScroll: true })
    openProposal(id)
  }
  // Receives openProposal and not switchTo, since switchTo would pull the focus into this panel.
  useProposalAskedForByRavo(openProposal)
  // Holds one id or none: an empty selection must become an empty list, not a list with an empty
  // id in it.
  const selectedNodeIds = selectedItemId ? [selectedItemId] : []
  usePublishCompositionContext({
    surface: 'composition',
    ...movie,
    compositionId,
    compositionName,
    selectedNodeIds,
  })

  const showItem = (itemId: string) => {
    // Cards exist only while the panel is expanded, so a folded panel has to open before there is
    // anything to reveal.
    setExpanded(true)
    // Sets the id outright instead of toggling it, so asking for an item that is already selected
    // keeps its details open.
    selectItem(itemId)
    // Its card is drawn by then.
    requestAnimationFrame(() => revealCompositionItem(itemId))
  }
  // True when nothing on the page leads to the closed suggestions. With no open ones and three
  // closed, the header offers "Earlier suggestions (3)"; pressing it sets showsClosed, the count
  // passed on becomes 0 and the button goes.
  const hasHiddenSuggestions = open.length === 0 && !showsClosed && !proposalId
  return (
    <section
      ref={panel}
      tabIndex={-1}
      data-testid="composition-panel"
      data-ws-root=""
      className="mb-10 flex flex-col gap-5 outline-none"
    >
      <CompositionHeader
        view={view}
        isExpanded={isExpanded}
        onToggle={() => setExpanded(!isExpanded)}
        isRefreshing={isFetching || readiness.isFetching}
        onRefresh={() => {
          // The cards are built from the composition and from render readiness, which are two
          // separate queries. Both are fetched again so that the cards don't combine a new answer
          // with an old one.
          onRefresh()
          void readiness.refetch()
        }}
        earlierSuggestions={hasHiddenSuggestions ? closed.length : 0}
        onShowEarlier={() => setShowsClosed(true)}
      />
      {proposalId ? (
        <CompositionProposalReviewPane
          // What was ticked and answered belongs to this proposal alone.
          key={proposalId}
          scope={movie}
          proposalId={proposalId}
          compositionId={compositionId}
          selectedNodeIds={selectedNodeIds}
          nodeTitles={compositionNodeTitles(view)}
          cutHref={(cutId) => `/studio/universes/${universeId}/movies/${projectId}/cuts/${cutId}`}
          onBack={() => switchTo('')}
          onMissing={forgetProposal}
        />
      ) : (
        <>
          <div className="flex flex-wrap items-start justify-between gap-x-8 gap-y-3">
            <div className="flex min-w-0 flex-1 basis-80 flex-col items-start gap-2">
              <CompositionReadinessSummary
                view={view}
                render={render}
                sections={sections}
                onShowItem={showItem}
              />
              {mediaCheck.isNeeded && <MediaCheckButton {...mediaCheck} />}
            </div>
            <CompositionTimelines {...movie} composition={view.composition} render={render} />
          </div>
          {suggestions.isError && !suggestions.data && (
            <UnreadNotice query={suggestions}>{copy('Ravo’s suggestions couldn’t be loaded.')}</UnreadNotice>
          )}
          <CompositionSuggestions
            open={open}
            closed={closed}
            showsClosed={showsClosed}
            onToggleClosed={() => setShowsClosed(!showsClosed)}
            onOpen={switchTo}
          />
          {isExpanded && (
            <>
              <CompositionItems
                {...movie}
                view={view}
                sections={sections}
                selectedItemId={selectedItemId}
                selectItem={selectItem}
              />
              <div>
                <CompositionRelationsList view={view} render={render} />
                <CompositionDetails view={view} render={render} />
              </div>
            </>
          )}
        </>
      )}
    </section>
  )
}

/** Opens the proposal that was just made in Ravo's panel. The person may be writing there, and keeps the focus. */
function useProposalAskedForByRavo(open: (proposalId: string) => void) {
  const { requestedProposalId, clear } = useRequestedProposal()
  // As an effect event this sees the latest open and clear without being a dependency, so the
  // effect runs when the requested id changes and not whenever a callback does.
  const take = useEffectEvent((proposalId: string) => {
    open(proposalId)
    // The request is used up once it has been opened. Left in place, it would open the same
    // proposal again the next time this panel mounts.
    clear()
  })
  useEffect(() => {
    if (requestedProposalId) take(requestedProposalId)
  }, [requestedProposalId])
}
