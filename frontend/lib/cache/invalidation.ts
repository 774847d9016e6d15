/*
 * Marks cached server data as old after a change and has it read again. Keys go to one of two
 * refreshers, which match by prefix, so a short key also reaches the longer keys that begin with
 * it. Changes spread outward: scenes end in their project, and a project in its universe's project
 * list and the latest projects. The steps are awaited in turn, so whoever awaits one of these
 * functions also waits for the reads it starts.
 */
import { entityKindPlural } from './entity-keys'
import { queryClient } from './query-client'
import { generateQueryKey, queryKeys } from './query-keys'

/** Refetches every matching entry, shown or not. */
const refreshAll = (queryKey: string[]) => queryClient.invalidateQueries({ queryKey, refetchType: 'all' })

/** Refetches what a screen shows; the rest is refetched when it is next used. */
const refreshShown = (queryKey: string[]) =>
  queryClient.invalidateQueries({ queryKey, refetchType: 'active' })

export async function invalidateUniverses() {
  await refreshShown(queryKeys.universes())
  await invalidateLatest()
}

export async function invalidateUniverse(universeId: string) {
  await refreshAll(queryKeys.universe(universeId))
}

export async function invalidateProjects(universeId: string) {
  await refreshAll(queryKeys.projects(universeId))
}

export async function invalidateProject(universeId: string, projectId: string) {
  await refreshAll(queryKeys.project(universeId, projectId))
  // The caller doesn't say whether the project is a movie or a book, so its id is tried as both. A
  // key that isn't in the cache matches nothing.
  await Promise.all([
    refreshAll(queryKeys.movie(universeId, projectId)),
    refreshAll(queryKeys.book(universeId, projectId)),
    refreshAll(queryKeys.movies(universeId)),
    refreshAll(queryKeys.books(universeId)),
  ])
  await invalidateProjects(universeId)
  await invalidateLatest('projects')
}

export function invalidateCharacters(universeId: string) {
  return invalidateWorld('character', universeId)
}

export function invalidatePlaces(universeId: string) {
  return invalidateWorld('place', universeId)
}

export function invalidateItems(universeId: string) {
  return invalidateWorld('item', universeId)
}

export async function invalidateScenes(universeId: string, projectId: string) {
  await refreshShown(['direct-shot-storyboard', universeId, projectId])
  await refreshAll(queryKeys.scenes(universeId, projectId))
  await refreshAll(queryKeys.universeImages(universeId))
  await refreshAll(queryKeys.universeAudios(universeId))
  await refreshAll(queryKeys.allEntities('scenes'))
  await invalidateProject(universeId, projectId)
}

export async function invalidateCuts(universeId: string, projectId: string) {
  await refreshAll(['cuts', universeId, projectId])
}

/**
 * Without a kind the key is `['latest']`, a prefix of `['latest', 'projects']` and its like, so
 * the latest lists of every kind are marked. With `'projects'` it is just that one.
 */
export async function invalidateLatest(kind?: string) {
  await refreshShown(queryKeys.latest(kind))
}

export async function invalidateCustomVoices() {
  await refreshAll(generateQueryKey('customVoices'))
}

async function invalidateWorld(kind: 'character' | 'place' | 'item', universeId: string) {
  const plural = entityKindPlural[kind]
  await refreshAll(queryKeys[plural](universeId))
  await queryClient.invalidateQueries({
    // Single records are filed under `character`, not `characters`, so the list key above misses
    // them. For universe `u1` this matches `['character', 'universeId:u1', 'characterId:c7']`.
    predicate: ({ queryKey }) => queryKey[0] === kind && queryKey.includes(`universeId:${universeId}`),
    refetchType: 'all',
  })
  await refreshAll(queryKeys.universeImages(universeId))
  if (kind === 'character') await refreshAll(queryKeys.universeAudios(universeId))
  await invalidateUniverse(universeId)
  await invalidateLatest(plural)
}
