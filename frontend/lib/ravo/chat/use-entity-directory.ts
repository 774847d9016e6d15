/*
 * Gathers the records that a message can name into one flat list. Universes are read always, the
 * five kinds only for a given universe, and scenes only once its movies are known, with one query
 * for each movie. The lists are matched to their kind or movie by position, so queries and results
 * must keep the same order. A list that failed or is still loading is left out, while the others
 * are shown.
 */
import { useQueries, useQuery, type UseQueryResult } from '@tanstack/react-query'
import { useMemo } from 'react'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { sceneListQuery } from '@/frontend/lib/films/scenes/use-scene-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { entityListQuery, universesQuery } from '@/frontend/lib/records/entity-queries'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** A record that a message can name. */
export interface MentionEntity extends Pick<EntityMediaRecord, 'id' | 'profile_image' | 'focal_point'> {
  name: string
  type: 'character' | 'place' | 'item' | 'movie' | 'book' | 'scene' | 'universe'
  universeId: string
  universeName: string
  /** The movie of a scene. */
  projectName?: string
}

interface EntityDirectory {
  /** By kind, as `MentionEntity` names them. What couldn't be read is missing. */
  allEntities: MentionEntity[]
  isLoading: boolean
  error: Error | null
}

/**
 * The order is that of the queries, and `lists[at]` is read by it.
 */
const kinds = ['character', 'place', 'item', 'movie', 'book'] as const
const staleTime = 5 * 60_000

/** Whom a message about this universe can name. Without one, only universes. */
export function useEntityDirectory(universeId?: string): EntityDirectory {
  const copy = useStudioCopy()
  const { isSignedIn: enabled } = useSessionGate()
  const universes = useQuery({ ...universesQuery(), staleTime, enabled })
  // Without a universe there are no queries, so this counts as neither loading nor failed.
  const entities = useQueries({
    queries: universeId
      ? kinds.map((kind) => ({ ...entityListQuery(kind, universeId), staleTime, enabled }))
      : [],
    combine: joinLists,
  })
  // Undefined until the movies have arrived, and until then no scenes are asked for.
  const movies = entities.lists[kinds.indexOf('movie')]
  const scenes = useQueries({
    queries: (movies ?? []).map(({ id }) => ({
      ...sceneListQuery(universeId ?? '', id),
      staleTime,
      enabled,
    })),
    combine: joinLists,
  })

  const allEntities = useMemo<MentionEntity[]>(() => {
    // With a universe given only that one is left, and without one all are.
    const shown = (universes.data ?? []).filter(({ id }) => !universeId || id === universeId)
    // The name stays empty while the universes load, or if the id isn't among them.
    const own = { universeId: universeId ?? '', universeName: (universeId && shown[0]?.name) || '' }
    return [
      ...kinds.flatMap((type, at) =>
        (entities.lists[at] ?? []).map((entity) => ({ ...entity, type, ...own })),
      ),
      ...(movies ?? []).flatMap(({ name: projectName }, at) =>
        (scenes.lists[at] ?? []).map((scene) => {
          // Scenes are named in the language of the studio, so `copy` is among the dependencies of
          // the memo.
          const name = sceneTitle(scene, copy)
          return { ...scene, name, type: 'scene' as const, projectName, ...own }
        }),
      ),
      ...shown.map(({ id, name, ...universe }) => {
        // A universe counts as belonging to itself, so that its fields can be read like those of
        // the others.
        return { ...universe, id, name, type: 'universe' as const, universeId: id, universeName: name }
      }),
    ]
  }, [copy, universeId, universes.data, entities.lists, movies, scenes.lists])

  // If several fail, the first in this order gives the error.
  const readings = [universes, entities, scenes]
  return {
    allEntities,
    isLoading: readings.some(({ isLoading }) => isLoading),
    error: readings.find(({ error }) => error)?.error ?? null,
  }
}

/**
 * Lists without data stay in as undefined, since leaving them out would shift the positions. It
 * stands outside the hook so that `combine` is the same function on every render.
 */
const joinLists = <Listed>(queries: UseQueryResult<Listed[]>[]) => ({
  lists: queries.map(({ data }) => data),
  isLoading: queries.some(({ isLoading }) => isLoading),
  error: queries.find(({ error }) => error)?.error ?? null,
})
