/*
 * Turns a kind of entity and its ids into the cache keys and API paths that belong to it. Keys of
 * the six kinds come from `queryKeys`, so callers that go through here share one entry per record.
 * The lookups that accept a free string try these kinds first, then a few other types, and answer
 * `undefined` for the rest.
 */
import { queryKeys } from './query-keys'

/** The kinds of entity that a universe holds. */
export type EntityKind = 'character' | 'place' | 'item' | 'movie' | 'book' | 'project'

/**
 * Serves as path segment, as name of the list builder in `queryKeys` and as the runtime list of
 * kinds. `as const` keeps the literal names that indexing `queryKeys` needs.
 */
export const entityKindPlural = {
  character: 'characters',
  place: 'places',
  item: 'items',
  movie: 'movies',
  book: 'books',
  project: 'projects',
} as const satisfies Record<EntityKind, string>

const allEntitiesKeys: Record<EntityKind, () => string[]> = {
  character: queryKeys.allCharacters,
  place: queryKeys.allPlaces,
  item: queryKeys.allItems,
  movie: queryKeys.allMovies,
  book: queryKeys.allBooks,
  project: queryKeys.allProjects,
}

export function entityDetailQueryKey(
  kind: EntityKind,
  universeId: string | undefined,
  id: string | undefined,
) {
  // The kind itself names the builder, so a new kind needs one of the same name in `queryKeys`.
  return queryKeys[kind](universeId, id)
}

export function entityListQueryKey(kind: EntityKind, universeId: string | undefined) {
  return queryKeys[entityKindPlural[kind]](universeId)
}

export function allEntitiesQueryKey(kind: EntityKind) {
  return allEntitiesKeys[kind]()
}

/** The detail key of anything that owns media; other types have none. */
export function queryKeyForEntity(type: string, universeId: string, id: string, projectId = '') {
  if (isEntityKind(type)) return entityDetailQueryKey(type, universeId, id)
  // Without a `projectId` the key holds an empty project part and doesn't match the entry of a
  // scene stored under its project.
  if (type === 'scene') return queryKeys.scene(universeId, projectId, id)
  // A universe is its own record: `id` counts here and `universeId` is ignored.
  if (type === 'universe') return queryKeys.universe(id)
  if (type === 'inbox') return ['inbox', universeId, id]
  return type === 'user' ? ['user', id] : undefined
}

/** The key of the list in which an entity of this type stands. */
export function listQueryKeyForEntity(type: string, universeId: string, projectId = '') {
  if (isEntityKind(type)) return entityListQueryKey(type, universeId)
  if (type === 'scene') return queryKeys.scenes(universeId, projectId)
  if (type === 'universe') return queryKeys.universes()
  // This list key begins the detail key `['inbox', universeId, id]`, so invalidating it without
  // `exact` reaches the details too. `['users']` doesn't do that for `['user', id]`.
  if (type === 'inbox') return ['inbox', universeId]
  return type === 'user' ? ['users'] : undefined
}

export function entityListApiPath(kind: EntityKind, universeId: string) {
  return `/api/universes/${encodeURIComponent(universeId)}/${entityKindPlural[kind]}`
}

export function entityDetailApiPath(kind: EntityKind, universeId: string, id: string) {
  return `${entityListApiPath(kind, universeId)}/${encodeURIComponent(id)}`
}

/** The address of an entity, or of something below it. */
export function buildEntityApiUrl(universeId: string, type: string, id: string, subPath?: string) {
  // The plural is made by adding "s", so types outside the table work too: `scene` gives
  // `/scenes/`. `subPath` is inserted as it is and may span several segments.
  const address = `/api/universes/${encodeURIComponent(universeId)}/${type}s/${encodeURIComponent(id)}`
  return subPath ? `${address}/${subPath}` : address
}

function isEntityKind(type: string): type is EntityKind {
  // `in` would also accept inherited names such as `toString`.
  return Object.hasOwn(entityKindPlural, type)
}
