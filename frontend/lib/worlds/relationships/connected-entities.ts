import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import {
  collectEntityConnections,
  endKey,
  getRelationshipsForEntity,
  type ReadRelationship,
  withReciprocalRelationships,
} from './entity-connections'
import type { EntityLookup } from './relationship-context'

export const connectedKinds = ['character', 'place', 'item'] as const
export type ConnectedKind = (typeof connectedKinds)[number]

export interface ConnectedEntity {
  id: string
  name: string
  profile_image?: string | null
  focal_point?: FocalPoint | null
}

export interface ConnectedEntities {
  characters: readonly ConnectedEntity[]
  places: readonly ConnectedEntity[]
  items: readonly ConnectedEntity[]
}

/** What is tied to an entity. */
export interface EntityConnection {
  relationship: ReadRelationship
  /** The other end's kind; relationships may lead to other kinds than a world's entities. */
  type: ConnectedKind | undefined
  id: string
  /** Missing when it was deleted, or couldn't be read. */
  entity: ConnectedEntity | undefined
}

/**
 * Newest first. Between two characters, the relationship chosen is the one that points here: "Mara --mentor--> Ilan"
 * on Ilan's page. So its label says what the other one is to this entity.
 */
export function connectedEntities(
  relationships: readonly ReadRelationship[],
  type: ConnectedKind,
  id: string,
  { characters, places, items }: ConnectedEntities,
): EntityConnection[] {
  const lists = { character: byId(characters), place: byId(places), item: byId(items) }
  const touching = withReciprocalRelationships(getRelationshipsForEntity(relationships, type, id))
  return collectEntityConnections(touching, type, id).map((relationship) => {
    const other = endKey(relationship, 'source') === `${type}:${id}` ? 'target' : 'source'
    const otherType = relationship[`${other}_type`]
    const otherId = relationship[`${other}_id`]
    const kind = isConnectedKind(otherType) ? otherType : undefined
    return { relationship, type: kind, id: otherId, entity: kind && lists[kind].get(otherId) }
  })
}

export function relationshipTypeLabel({ type }: Pick<ReadRelationship, 'type'>): string {
  return type?.trim() || 'Related'
}

/** "Hero --Visits--> Harbour". Older relationships of an entity may not say of which kind their ends are. */
export function relationshipLine(
  relationship: ReadRelationship,
  pageKind: ConnectedKind,
  names: EntityLookup,
  unknown = 'Unknown',
): string {
  const [source, target] = (['source', 'target'] as const).map((end) => {
    const type = relationship[`${end}_type`]
    return names.get(`${isConnectedKind(type) ? type : pageKind}:${relationship[`${end}_id`]}`) ?? unknown
  })
  return `${source} --${relationshipTypeLabel(relationship)}--> ${target}`
}

const isConnectedKind = (type: string): type is ConnectedKind => connectedKinds.some((kind) => kind === type)

const byId = (entities: readonly ConnectedEntity[]) => new Map(entities.map((entity) => [entity.id, entity]))
