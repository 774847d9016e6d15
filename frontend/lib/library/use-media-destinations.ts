/*
 * Gathers what has a gallery in a universe into one flat list. Six readings start from the
 * universe's id, and the movies, once loaded, start one further reading each for their scenes. The
 * records are then turned into destinations of one shape, each with a name to show. Whatever has
 * loaded is listed at once, while the joined `query` tells how the rest stands.
 */
import { useQueries, type UseQueryResult } from '@tanstack/react-query'
import { useMemo } from 'react'
import { joinReadings } from '../cache/reading'
import { sceneListQuery } from '../films/scenes/use-scene-list'
import { useStudioCopy } from '../language/language-provider'
import type { EntityMediaRecord } from '../records/entity-records'
import type { Scene } from '../records/scene'
import { useSessionGate } from '../session/session-gate'
import { useStudioEntityList } from '../worlds/entities/use-studio-entity'
import {
  useUniverseCharacters,
  useUniverseItems,
  useUniversePlaces,
} from '../worlds/entities/use-universe-entities'
import { useUniverse } from '../worlds/universes/use-universe'

/** Something in a universe, or the universe itself, that has a gallery. */
export interface MediaDestination {
  type: 'universe' | 'movie' | 'book' | 'character' | 'place' | 'item' | 'scene'
  id: string
  /** Never empty. */
  name: string
  /** The movie of a scene. */
  projectId?: string
  /**
   * The record from which the id and name were taken, passed on as it is.
   */
  media: EntityMediaRecord
}

/**
 * Where in a universe media can go and be found: the universe, its movies, books, characters, places and items, then
 * the scenes of its movies. What couldn't be read is missing; `query` tells of all but scenes.
 */
export function useMediaDestinations(universeId = '', enabled = true) {
  const copy = useStudioCopy()
  const { isSignedIn } = useSessionGate()
  const universe = useUniverse(universeId, enabled)
  const movies = useStudioEntityList('movie', universeId, enabled)
  const books = useStudioEntityList('book', universeId, enabled)
  const characters = useUniverseCharacters(universeId, enabled)
  const places = useUniversePlaces(universeId, enabled)
  const items = useUniverseItems(universeId, enabled)
  // One query for each movie, in the order of `movies.data`, and none until the movies are there.
  // `staleTime` and `enabled` follow the spread so that they win over what `sceneListQuery`
  // brings.
  const scenes = useQueries({
    queries: (movies.data ?? []).map(({ id }) => ({
      ...sceneListQuery(universeId, id),
      staleTime: 30_000,
      enabled: enabled && isSignedIn,
    })),
    combine: listsOfScenes,
  })

  // A scene list finds its movie by position: `scenes.lists[1]` holds the scenes of
  // `movies.data[1]`, and they get that movie's id as `projectId`. Both must keep the same order.
  const destinations = useMemo<MediaDestination[]>(
    () => [
      ...destinationsOf('universe', universe.data && [universe.data], copy('Universe')),
      ...destinationsOf('movie', movies.data, copy('Untitled')),
      ...destinationsOf('book', books.data, copy('Untitled')),
      ...destinationsOf('character', characters.data, copy('Untitled')),
      ...destinationsOf('place', places.data, copy('Untitled')),
      ...destinationsOf('item', items.data, copy('Untitled')),
      ...(movies.data ?? []).flatMap(({ id: projectId }, index) =>
        destinationsOf('scene', scenes.lists[index], copy('Untitled Scene')).map((scene) => ({
          ...scene,
          projectId,
        })),
      ),
    ],
    [copy, universe.data, movies.data, books.data, characters.data, places.data, items.data, scenes.lists],
  )
  // Scenes count towards `isLoading` only. Their failures stay out of `query`, so one movie's
  // failed list doesn't make the whole reading fail.
  const query = joinReadings(universe, movies, books, characters, places, items)
  return { destinations, query: { ...query, isLoading: scenes.isLoading || query.isLoading } }
}

/**
 * A list that is loading or has failed stays as `undefined` in its place; dropping it would shift
 * later scenes to the wrong movie. The function stands outside the hook to keep its identity,
 * since an inline one would be run again on every render.
 */
const listsOfScenes = (queries: UseQueryResult<Scene[]>[]) => ({
  lists: queries.map(({ data }) => data),
  isLoading: queries.some(({ isLoading }) => isLoading),
})

type NamedMedia = EntityMediaRecord & { title?: string | null; name?: string | null }

function destinationsOf(
  type: MediaDestination['type'],
  records: readonly NamedMedia[] | undefined,
  unnamed: string,
): MediaDestination[] {
  // The title goes before the name, and blank ones are passed over: a title of `''` with the name
  // `' Mira '` gives `Mira`, and two blank ones give `unnamed`. Missing records give no
  // destinations.
  return (records ?? []).map((media) => ({
    type,
    id: media.id,
    name: media.title?.trim() || media.name?.trim() || unnamed,
    media,
  }))
}
