import type { Relationship } from '../universes/use-universe-relationships'
import { reciprocalRelationshipLabel } from './reciprocal-labels'

/** A stored relationship, or the other side's reading of one, which is never stored. */
export interface ReadRelationship extends Relationship {
  synthetic?: boolean
}

type End = 'source' | 'target'

/** Adds what the other character would say, unless that is stored too. */
export function withReciprocalRelationships(relationships: readonly ReadRelationship[]): ReadRelationship[] {
  const directions = new Set(
    relationships.map((link) => `${endKey(link, 'source')} ${endKey(link, 'target')}`),
  )
  const reciprocals = relationships.flatMap((link) => {
    const reverse = `${endKey(link, 'target')} ${endKey(link, 'source')}`
    const joinsCharacters = link.source_type === 'character' && link.target_type === 'character'
    if (!joinsCharacters || directions.has(reverse)) return []
    directions.add(reverse)
    return [reciprocalOf(link)]
  })
  return [...relationships, ...reciprocals]
}

const reciprocalOf = (link: ReadRelationship): ReadRelationship => ({
  ...link,
  id: `${link.id}::reciprocal`,
  type: reciprocalRelationshipLabel(link.type ?? ''),
  source_type: link.target_type,
  source_id: link.target_id,
  target_type: link.source_type,
  target_id: link.source_id,
  synthetic: true,
})

export const endKey = (link: Relationship, end: End) => `${link[`${end}_type`]}:${link[`${end}_id`]}`

/** Newest first, as are all lists here. */
export function getRelationshipsForEntity(
  relationships: readonly ReadRelationship[],
  entityType: string,
  entityId: string,
): ReadRelationship[] {
  const entity = `${entityType}:${entityId}`
  return newestFirst(
    relationships.filter((link) => endKey(link, 'source') === entity || endKey(link, 'target') === entity),
  )
}

/** What an entity's page lists: two characters count as connected once, however many relationships join them. */
export function collectEntityConnections(
  relationships: readonly ReadRelationship[],
  entityType: string,
  entityId: string,
): ReadRelationship[] {
  const entity = `${entityType}:${entityId}`
  const connections = new Map<string, ReadRelationship>()
  for (const link of getRelationshipsForEntity(relationships, entityType, entityId)) {
    const counterpart = endKey(link, endKey(link, 'source') === entity ? 'target' : 'source')
    const joinsCharacters = entityType === 'character' && counterpart.startsWith('character:')
    const key = joinsCharacters ? counterpart : link.id
    const kept = connections.get(key)
    if (!kept || isPreferred(link, kept, entity)) connections.set(key, link)
  }
  return newestFirst([...connections.values()])
}

/** What others say of a character comes first, then what is stored. Of the rest, the newest was kept already. */
function isPreferred(link: ReadRelationship, kept: ReadRelationship, entity: string): boolean {
  const [pointsHere, keptPointsHere] = [link, kept].map((one) => endKey(one, 'target') === entity)
  if (pointsHere !== keptPointsHere) return Boolean(pointsHere)
  return Boolean(kept.synthetic) && !link.synthetic
}

export function newestFirst<Link extends Relationship>(relationships: readonly Link[]): Link[] {
  return relationships
    .map((link) => ({ link, time: Date.parse(link.updated_at ?? '') || 0 }))
    .sort((one, other) => other.time - one.time)
    .map(({ link }) => link)
}
