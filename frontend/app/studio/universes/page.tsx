/*
 * Lists the universes as cards that narrow as the person types. The search field holds the query,
 * a deferred copy of it filters the list, and the shared list page receives the cards with their
 * count and the state of the read.
 */
import { Globe } from 'lucide-react'
import { useDeferredValue, useMemo, useState } from 'react'
import { StudioEntityListPage } from '@/frontend/components/ui/entity-list-page'
import { entityMatches } from '@/frontend/components/worlds/shelves/shelf-search'
import { UniverseCard } from '@/frontend/components/worlds/universes/universe-card'
import { text } from '@/frontend/lib/language/text'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'

/** The person's universes. */
export function UniversesClient() {
  const { status } = useDesktopSession()
  const { data, error, isLoading, isFetching, refetch } = useUniverseList()
  const [query, setQuery] = useState('')
  // Letters appear at once; the list follows when there is time.
  const wanted = useDeferredValue(query)
  // Rebuilt only when the deferred query or the data changes, so a keystroke's first render reuses
  // the old cards. Priority goes by position after filtering: the first four matches have it,
  // indexes 0 to 3. Before any data arrives the list is simply empty.
  const cards = useMemo(
    () =>
      (data ?? [])
        .filter((universe) => entityMatches(universe, wanted))
        .map((universe, index) => (
          <UniverseCard key={universe.id} universe={universe} priority={index < 4} />
        )),
    [wanted, data],
  )
  // Whether a filter is active is judged by the deferred query, so that it agrees with the cards
  // and count on screen.
  return (
    <StudioEntityListPage
      title={text('Universes')}
      itemNoun="universe"
      icon={Globe}
      authStatus={status}
      isLoading={isLoading}
      isRefreshing={isFetching}
      error={error}
      onRefresh={() => void refetch()}
      filteredCount={cards.length}
      cardLayout="railWide"
      search={{ placeholder: text('Search universes...'), value: query, onChange: setQuery }}
      createHref="/studio/universes/new"
      createTone="universe"
      createLabel={text('Create Universe')}
      hasActiveFilters={wanted !== ''}
      emptyHint={text('Build the world first — projects, scenes, and media branch from it.')}
    >
      {cards}
    </StudioEntityListPage>
  )
}
