/*
 * Narrows the entities it is given with `useShelf` and lays their cards into the common list page.
 * Loading state, error and refetch pass through in `source`.
 */
import { useMemo } from 'react'
import { StudioEntityListPage } from '@/frontend/components/ui/entity-list-page'
import { EntityListCard } from './entity-list-card'
import type { ListedEntity, ListedEntityKind } from './listed-entity'
import { entityMatches } from './shelf-search'
import { type ShelfSource, useShelf } from './use-shelf'
import { useUniverseNames } from './use-universe-names'

/** The characters, places or items of all universes. */
export function EntityShelfPage({
  kind,
  entities,
  ...source
}: ShelfSource & { kind: ListedEntityKind; entities: readonly ListedEntity[] }) {
  const { found, page } = useShelf({ kind, records: entities, matches: entityMatches, ...source })
  const universeName = useUniverseNames(source.universes)
  // Typing renders the page before the deferred query follows. The cards are kept until `found`
  // changes, so letters don't wait for a long list. The first six get priority.
  const cards = useMemo(
    () =>
      found.map((entity, index) => (
        <EntityListCard
          key={entity.id}
          kind={kind}
          entity={entity}
          universeName={universeName(entity.universe_id)}
          priority={index < 6}
        />
      )),
    [found, kind, universeName],
  )
  return <StudioEntityListPage {...page}>{cards}</StudioEntityListPage>
}
