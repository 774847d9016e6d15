/*
 * Reads from an address which record or which production a page shows. `routeToAgentContext` tries
 * the narrowest reading first: a scene or chapter, then a record, then the universe itself. Both
 * functions give undefined for addresses that do not fit.
 */
import { containedId } from '@/frontend/lib/navigation/route-ids'

/** The record that a page of the Studio shows. */
export interface AgentRouteContext {
  universeId: string
  entityType: 'universe' | 'character' | 'place' | 'item' | 'movie' | 'book' | 'chapter' | 'scene'
  entityId: string
}

const kinds = {
  characters: 'character',
  places: 'place',
  items: 'item',
  movies: 'movie',
  books: 'book',
} as const

/** What lies below a movie or a book and is a place of its own. */
const partsOf: Record<string, { segment: string; entityType: 'scene' | 'chapter' }> = {
  movies: { segment: 'scenes', entityType: 'scene' },
  books: { segment: 'chapters', entityType: 'chapter' },
}

/**
 * Falls back to the whole segment when no id is found in it.
 */
const idIn = (segment = '') => containedId(segment) ?? segment

export function routeToAgentContext(path: string): AgentRouteContext | undefined {
  const [pathname = ''] = path.split(/[?#]/)
  const place = /^\/studio\/universes\/([^/]+)(?:\/(.*))?$/.exec(pathname)
  if (!place) return undefined
  const universeId = idIn(place[1])
  // `movies/m1/scenes/s1` leads to scene s1, but `movies/m1/chapters/c1` to movie m1, because
  // chapters belong to books.
  const [segment = '', record, part, partRecord] = place[2]?.split('/') ?? []
  const within = partsOf[segment]
  if (within && record && partRecord && part === within.segment) {
    return { universeId, entityType: within.entityType, entityId: idIn(partRecord) }
  }
  // `hasOwn` keeps a segment such as `constructor` from finding an inherited property.
  const entityType = Object.hasOwn(kinds, segment) ? kinds[segment as keyof typeof kinds] : undefined
  // A list page such as `/characters` names no record and so counts as the universe.
  return record && entityType
    ? { universeId, entityType, entityId: idIn(record) }
    : { universeId, entityType: 'universe', entityId: universeId }
}

/**
 * The closing lookahead demands the end of a segment, so `/movies/m1/productions` does not match,
 * while `/movies/m1/production?tab=2` gives project m1 without a run.
 */
const production = /\/(?:movies|books)\/([^/]+)\/production(?:\/([^/?#]+))?(?=[/?#]|$)/

/** The project and the run whose production a page shows. */
export function routeToProduction(path: string): { projectId: string; productionRunId?: string } | undefined {
  const [, project, run] = production.exec(path) ?? []
  return project ? { projectId: idIn(project), ...(run && { productionRunId: idIn(run) }) } : undefined
}
