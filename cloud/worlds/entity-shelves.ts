import type { EntityProjectUsage } from '@/frontend/lib/worlds/entities/entity-shelves'
import type { Call, Route, RouteGroup } from '../requests/family'

const entities = ['character', 'place', 'item']

/** The movies and the books that a character, place or item appears in, the latest first. */
export const entityShelves: RouteGroup = {
  routes: [shelfRoute('movie', 'scene'), shelfRoute('book', 'chapter')],
}

function shelfRoute(project: 'movie' | 'book', part: 'scene' | 'chapter'): Route {
  return {
    method: 'GET',
    path: entities.map((kind) => `/universes/:universe/${kind}s/:${kind}/${project}s`),
    run: (call) => usagesOf(call, project, part),
  }
}

/**
 * A movie's scenes and a book's chapters name in their context what appears in them; a book may also name it for the
 * whole. Nearly all of a large universe doesn't name it, which a look at the plain text tells without reading it.
 */
const namedIn = `
  SELECT iif(kind = :project, id, parent_id) AS project_id, sum(kind = :part) AS parts, max(updated_at) AS last_used_at
  FROM records
  WHERE universe_id = :universe AND kind IN (:part, :project) AND instr(data, :entity) AND EXISTS (
    SELECT 1 FROM json_each(data, :list) WHERE iif(type = 'object', value ->> 'id', '') = :entity
  )
  GROUP BY 1 ORDER BY last_used_at DESC`

function usagesOf(call: Call, project: 'movie' | 'book', part: 'scene' | 'chapter'): EntityProjectUsage[] {
  const { store, record: entity } = call
  const rows = store.database.sql(namedIn).all({
    project,
    part,
    universe: call.within('universe').id,
    entity: entity.id,
    list: `$.context.${entity.kind}s`,
  }) as { project_id: string; parts: number; last_used_at: string }[]
  return rows.flatMap(({ project_id, parts, last_used_at }) => {
    const fields = store.find(project, project_id)?.fields
    if (!fields) return []
    return {
      project_id,
      project_name: fields.name as string,
      profile_image: fields.profile_image as string,
      profile_video: fields.profile_video as string,
      [`${part}_count`]: parts,
      last_used_at,
    }
  })
}
