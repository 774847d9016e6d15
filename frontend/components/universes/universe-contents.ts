/*
 * Describes the records of a universe and builds a lookup from a record's id to the address of its
 * page.
 */
import { entityPageHref } from '@/frontend/components/entity-pages/entity-page-href'
import type { Character, Item, Place, Project } from '@/frontend/lib/entities/entity-records'
import { projectHref, projectShelf } from '@/frontend/lib/projects/shelves'

/** All that lives in a universe. */
export interface UniverseContents {
  characters: readonly Character[]
  places: readonly Place[]
  items: readonly Item[]
  /** Movies and books. */
  projects: readonly Project[]
}

/** The page of a record of the universe. An address is its own. */
export type GetSlugUrl = (target: string | { id: string }) => string

export function universePages(
  universeId: string,
  { characters, places, items, projects }: UniverseContents,
): GetSlugUrl {
  // Built once per call, so each later lookup is a single map access. All kinds share the map:
  // were an id to occur twice, the later entry would win.
  const pages = new Map<string, string>()
  for (const project of projects) {
    pages.set(project.id, projectHref(universeId, project.id, projectShelf(project)))
  }
  for (const { id } of characters) pages.set(id, entityPageHref(universeId, 'character', id))
  for (const { id } of items) pages.set(id, entityPageHref(universeId, 'item', id))
  for (const { id } of places) pages.set(id, entityPageHref(universeId, 'place', id))
  // A string passes through unchanged, and an id that is not in the map leads to the universe's
  // own page.
  return (target) =>
    typeof target === 'string' ? target : (pages.get(target.id) ?? `/studio/universes/${universeId}`)
}
