/*
 * Turns the parts of an address into an entity and its universe, and decides what to show: a
 * skeleton, an error with a retry, a notice that it is missing, or the loaded page. The outer
 * component does nothing but key the inner one by address, so state such as the deleted flag
 * starts afresh for another entity. The order of the checks matters, as each relies on the ones
 * before it.
 */
import { CircleX } from 'lucide-react'
import { useState } from 'react'
import { PanelEmptyState, PanelErrorState } from '@/frontend/components/ui/panel-state'
import { EntityGraphHost } from '@/frontend/components/worlds/relationship-graph/entity-graph-host'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveUniverseBackHref, universeTabHref } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { useStudioEntity } from '@/frontend/lib/worlds/entities/use-studio-entity'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { entityPageKinds } from './entity-page-kinds'
import { EntityPageSkeleton } from './entity-page-skeleton'
import { useGalleryAhead } from './entity-page-tabs'
import { LoadedEntityPage } from './loaded-entity-page'

interface EntityPageProps {
  kind: ConnectedKind
  /** The parts of the address that name them; a readable name may stand before the id. */
  universe: string | undefined
  entity: string | undefined
}

/** The page of a character, a place or an item. */
export function EntityPage(page: EntityPageProps) {
  // Nothing of one entity's page stays on the next one's.
  return <OneEntityPage key={`${page.universe}/${page.entity}`} {...page} />
}

function OneEntityPage({ kind, universe: universeSegment = '', entity: entitySegment }: EntityPageProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const universeId = getIdFromSlug(universeSegment)
  // Stays true until this component goes away, and holds the skeleton in place while the router
  // moves on.
  const [isDeleted, setDeleted] = useState(false)
  // Called before the early returns, so the galleries are fetched even while the skeleton is
  // showing.
  useGalleryAhead()
  // What was deleted isn't asked for again while the next page loads.
  const entityId = isDeleted ? '' : getIdFromSlug(entitySegment)
  const { entity, universe, error, isLoading, isFetching } = useStudioEntity(kind, universeId, entityId)
  // The query may name where to go back to; the fallback is the universe's list of this kind.
  const backHref = resolveUniverseBackHref(query, {
    universeSegment,
    listFallbackPath: universeTabHref(universeSegment, entityKindPlural[kind]),
  })

  // The deleted flag has to be tested first: the entity id is empty by then, and the page would
  // otherwise say that the entity is missing.
  if (isDeleted || isLoading.entity || isLoading.universe) {
    return <EntityPageSkeleton kind={kind} />
  }
  // Counts even if a record is still held, so an entity that has since gone isn't shown from an
  // earlier read.
  const isGone = isNotFound(error.entity) || isNotFound(error.universe)
  // An error matters only where its record is missing. If a refresh fails while both are held, the
  // page stays up.
  const failure = (!entity && error.entity) || (!universe && error.universe)
  if (failure && !isGone) {
    return (
      <PanelErrorState
        message={errorText(failure)}
        entityLabel={kind}
        onRetry={router.refresh}
        onGoBack={router.back}
      />
    )
  }
  // Also catches a read that ended with neither an error nor a record.
  if (isGone || !entity || !universe) {
    const { title, description, back } = entityPageKinds[kind].missing
    return (
      <PanelEmptyState
        icon={CircleX}
        title={copy(title)}
        description={copy(description)}
        primaryAction={{ label: copy(back), onClick: () => router.push(backHref) }}
      />
    )
  }
  return (
    <EntityGraphHost universeId={universeId} kind={kind} entityId={entityId}>
      <LoadedEntityPage
        kind={kind}
        entity={entity}
        universe={universe}
        backHref={backHref}
        isRefreshing={isFetching.entity || isFetching.universe}
        onDeleted={() => {
          // Set before leaving, so that the next render no longer asks for the deleted entity.
          setDeleted(true)
          router.push(backHref)
        }}
      />
    </EntityGraphHost>
  )
}
