/*
 * Works out which universe a new record goes into and where cancelling leads. The choice starts
 * from the address, then changes only through `choose`. The cancel address goes on following the
 * route, whatever has been chosen since.
 */
import { useState } from 'react'
import { resolveUniverseBackHref } from '@/frontend/lib/navigation/back-links'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'

/** Where the new record will lie: at first, in the universe from which somebody came. */
export function useUniverseOfNew(kind: FormKind) {
  const query = useSearchParams()
  const { id: segment = '' } = useParams()
  const { data: universes = [], isSuccess, isError, refetch } = useUniverseList()
  // The query wins over the route. An empty `universe` in it counts too, as `??` passes over null
  // alone, and leaves nothing chosen. Later renders ignore this initial value.
  const [chosenId, choose] = useState(
    query.get('universe') ?? (segment === 'new' ? '' : getIdFromSlug(segment)),
  )
  const origin = universes.find(({ id }) => id === getIdFromSlug(segment))
  return {
    isNeeded: kind !== 'universe',
    universes,
    hasNone: isSuccess && universes.length === 0,
    /** Reads the universes again that couldn't be read. */
    retry: isError && universes.length === 0 ? () => void refetch() : undefined,
    universe: universes.find(({ id }) => id === chosenId),
    choose,
    cancelHref: resolveUniverseBackHref(query, {
      universeSegment: segment,
      listFallbackPath: cancelHref(kind, segment, origin),
    }),
  }
}

function cancelHref(kind: FormKind, segment: string, origin?: { id: string; name: string }): string {
  if (kind === 'universe') return '/studio/universes'
  const isProject = kind === 'movie' || kind === 'book'
  if (!origin && !isProject) return `/studio/${kind}s`
  // For a movie begun in "Dark Sea" with id 7, the address becomes
  // `/studio/universes/dark-sea-7?tab=movies`.
  const slug = origin && encodeURIComponent(origin.name.toLowerCase().replace(/\s+/g, '-'))
  const universe = origin ? `${slug}-${origin.id}` : segment
  return `/studio/universes/${universe}${isProject ? `?tab=${kind}s` : ''}`
}
