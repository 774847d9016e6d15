/*
 * Puts together a whole list page: head, controls, and a body that shows placeholders, an empty
 * state or the cards. The remaining props are gathered into `header`, which feeds the head, the
 * create action of an empty list and the reading state given to `ReadList`. A person who isn't
 * signed in gets an error card in place of all this. The page fetches nothing itself: the caller
 * passes in the cards, the counts and the reading flags.
 */
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DesktopSessionState } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { StudioEmptyState } from './empty-state'
import { EntityCardGrid } from './entity-card-grid'
import { EntityListControls, type EntityListControlsProps } from './entity-list-controls'
import { CreateAction, EntityListHeader, type EntityListHeaderProps } from './entity-list-header'
import { type EntityListLayout, entityListLayouts } from './entity-list-layouts'
import { EntityListSkeletonGrid } from './entity-list-skeleton'
import { StudioErrorState } from './error-state'
import { ReadList } from './read-list'

/** All texts are English: this page translates them. */
interface StudioEntityListPageProps extends EntityListHeaderProps, EntityListControlsProps {
  /**
   * Without it an "s" is added to `itemNoun`: "character" gives "characters", but "story" would
   * give "storys", so irregular nouns need their own plural.
   */
  itemNounPlural?: string
  authStatus: DesktopSessionState['status']
  error?: unknown
  /**
   * Chooses between the two empty states: one suggests changing the search or filter, the other
   * offers to create the first record.
   */
  hasActiveFilters?: boolean
  /** What can be done about a list that is still empty, if not what its head offers. */
  emptyCta?: ReactNode
  emptyHint?: string
  cardLayout?: EntityListLayout
  /** The cards, each a child of its own: only those near the window are drawn. */
  children?: ReactNode
}

/** A page that lists all records of a kind, in whatever state the list is. */
export function StudioEntityListPage({
  authStatus,
  error,
  hasActiveFilters = false,
  emptyCta,
  emptyHint,
  cardLayout = 'grid',
  children,
  search,
  universeFilter,
  filters,
  trailingControls,
  itemNounPlural,
  ...header
}: StudioEntityListPageProps) {
  const copy = useStudioCopy()
  const { icon: Icon, itemNoun, isLoading, filteredCount } = header
  const plural = itemNounPlural ?? `${itemNoun}s`
  // Only this status ends the page early; with any other one the list is drawn. The hook above has
  // to run before this return, as React needs the same hooks in each render.
  if (authStatus === 'unauthenticated') {
    return <StudioErrorState message={copy(`Please sign in to view ${plural}.`)} />
  }

  // Only labels the page through `data-guide-state`; what is drawn is left to `ReadList`, which
  // gets the raw facts.
  const state = listState({ isLoading, hasFailed: Boolean(error), filteredCount, hasActiveFilters })
  // `isEmpty` is true during loading whatever `filteredCount` says. An `emptyCta` of `null` still
  // brings up the create action, because `??` passes over `null`; `false` would leave the place
  // empty.
  return (
    <div data-ws-root="" className="flex flex-col gap-8">
      <div className="flex flex-col gap-4">
        <EntityListHeader {...header} />
        <EntityListControls {...{ search, universeFilter, filters, trailingControls }} />
      </div>
      <div
        data-onboarding-target={onboardingTargets.listContent}
        data-guide-state={state}
        aria-busy={isLoading}
        className="flex flex-col gap-8"
      >
        <ReadList
          room="page"
          query={{ isLoading, isFetching: header.isRefreshing, error, refetch: header.onRefresh }}
          isEmpty={isLoading || filteredCount === 0}
          waiting={<EntityListSkeletonGrid layout={cardLayout} />}
          empty={
            hasActiveFilters ? (
              <StudioEmptyState
                icon={<Icon />}
                label={copy(`No ${plural} found matching your criteria`)}
                hint={copy('Try adjusting your search or filter.')}
              />
            ) : (
              <StudioEmptyState
                icon={<Icon />}
                label={copy(`No ${plural} yet`)}
                hint={emptyHint && copy(emptyHint)}
                cta={emptyCta ?? <CreateAction {...header} />}
              />
            )
          }
        >
          <EntityCardGrid className={entityListLayouts[cardLayout].grid}>{children}</EntityCardGrid>
        </ReadList>
      </div>
    </div>
  )
}

interface ListFacts {
  isLoading: boolean
  hasFailed: boolean
  filteredCount: number
  hasActiveFilters: boolean
}

/**
 * The order decides: a list with 12 cards whose latest read failed is "error", not "ready". With
 * no loading, no failure and a count of 0, active filters give "filtered", and otherwise the
 * result is "empty".
 */
function listState({ isLoading, hasFailed, filteredCount, hasActiveFilters }: ListFacts) {
  if (isLoading) return 'loading'
  if (hasFailed) return 'error'
  if (filteredCount > 0) return 'ready'
  return hasActiveFilters ? 'filtered' : 'empty'
}
