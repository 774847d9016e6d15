/*
 * Puts the overview of a universe together from lists that load, and may fail, one by one. The
 * hero needs only the universe, while universeOverviewRails turns the lists into rows of cards.
 * Loading and error flags then decide whether an empty row becomes a placeholder or disappears,
 * and whether the world may be called empty. Leaving for another tab goes through onNavigateTab,
 * and from the rows with a jump to the top first.
 */
import { Inbox } from 'lucide-react'
import { useMemo } from 'react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { POSTER_ASPECT_RATIOS } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterRail, PosterRailLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type OverviewRail, universeOverviewRails } from './overview-rails'
import { RecentCreations } from './recent-creations'
import type { PreviewMedia } from './recent-media-grid'
import { type UniverseList, universeLists, type UniverseOverview } from './universe-contents'
import { UniverseHero } from './universe-hero'
import { overviewColumn, UniverseOverviewSkeleton } from './universe-overview-skeleton'
import { UnreadLists } from './unread-lists'
import type { NavigateTab } from './use-universe-tab'

interface UniverseOverviewTabProps {
  universeId: string
  overview: UniverseOverview
  editHref: string
  onPreviewCover: () => void
  onPreviewMedia: PreviewMedia
  onNavigateTab: NavigateTab
}

/** A world at a glance: its cover, its story, and the newest of all that it holds. */
export function UniverseOverviewTab({
  universeId,
  overview,
  editHref,
  onPreviewCover,
  onPreviewMedia,
  onNavigateTab,
}: UniverseOverviewTabProps) {
  const copy = useStudioCopy()
  const { universe, characters, places, items, projects, isLoading, error } = overview
  // Has to stay above the early return, since hooks must run in the same order in each render.
  // Opening the page while the universe loads would otherwise break the first render that has it.
  const rails = useMemo(
    () => universeOverviewRails(universeId, { characters, places, items, projects }, copy),
    [universeId, characters, places, items, projects, copy],
  )
  // This looks at the universe alone. The lists may still be loading after this point and get
  // their own placeholders row by row.
  if (!universe) return <UniverseOverviewSkeleton />

  /** What a row leads to begins far above that row. */
  const openFromRow: NavigateTab = (...tab) => {
    // The hero sits at the top already, so its lore button calls onNavigateTab without this jump.
    window.scrollTo(0, 0)
    onNavigateTab(...tab)
  }
  // A single loading list is enough. It holds back the invitation to begin and the recent
  // creations, though rows that already have cards are shown.
  const isOnItsWay = universeLists.some((list) => isLoading[list])
  // A list that failed may well have entries, so its zero must not lead to "Begin your world";
  // UnreadLists speaks for it instead.
  const isUnread = universeLists.some((list) => error[list])
  // Undefined when no row has anything. Otherwise only this row gets a priorityCount of 6: with
  // totals of 0, 3 and 8, the second row gets 6 and the third 0.
  const [firstFilled] = rails.filter(({ total }) => total > 0)
  return (
    <div data-card-reveal-overview="" className={overviewColumn}>
      <UniverseHero
        universe={universe}
        editHref={editHref}
        onPreviewCover={onPreviewCover}
        onOpenLore={() => onNavigateTab('description')}
      />
      <UnreadLists overview={overview} />
      {!firstFilled && !isOnItsWay && !isUnread && (
        <EmptyStateMessage
          icon={<Inbox />}
          title={copy('Begin your world')}
          hint={copy('Add the first character, place or item, and this page fills with them.')}
        />
      )}
      {rails.map(({ key, title, kind, cardType, total, cards }) => {
        // An empty row keeps its place only while its list loads. Once that has ended the
        // expression is false, and the row vanishes instead of showing a heading without cards.
        if (total === 0) return isLoading[listOf(key)] && <PosterRailLoadingState key={key} kind={kind} />
        return (
          <PosterRail
            key={key}
            title={copy(title)}
            kind={kind}
            ratio={POSTER_ASPECT_RATIOS[kind]}
            cards={cards}
            cardType={cardType}
            total={total}
            priorityCount={key === firstFilled?.key ? 6 : 0}
            onSeeAll={() => openFromRow(key)}
          />
        )
      })}
      {/* Every list that arrives brings others among the newest. */}
      {!isOnItsWay && (
        <RecentCreations
          scope={{ universeId, universe, characters, places, items, projects }}
          onPreviewMedia={onPreviewMedia}
          onOpenMedia={() => openFromRow('search', { recent: true })}
        />
      )}
    </div>
  )
}

/**
 * Loading flags are kept by list, not by row. Movies and books are both cut from "projects", so
 * both rows wait for that one list; the other row keys are list names already.
 */
const listOf = (rail: OverviewRail['key']): UniverseList =>
  rail === 'movies' || rail === 'books' ? 'projects' : rail
