/*
 * Chooses the relationships that matter to an entity or a scene and writes them as a text block
 * for a prompt. formatRelationshipContext first adds the reciprocal links, then picks by focus, by
 * scene or simply by age, and turns links into lines until its limit is reached. Names come from a
 * lookup keyed by kind and id, and a link with an unnamed end gives no line. The scene selection
 * builds the same sort of lookup from its cast, but just to test who belongs to it.
 */
import type { SceneContext } from '@/frontend/lib/records/scene'
import {
  endKey,
  getRelationshipsForEntity,
  newestFirst,
  type ReadRelationship,
  withReciprocalRelationships,
} from './entity-connections'

const usualLines = 12

/** The names of characters, places and items, by kind and id. Relationships of anything else stay out of prompts. */
export type EntityLookup = ReadonlyMap<string, string>

interface NamedEntities {
  characters: readonly { id: string; name: string }[]
  places: readonly { id: string; name: string }[]
  items: readonly { id: string; name: string }[]
}

export function buildEntityLookup({ characters, places, items }: NamedEntities): EntityLookup {
  const named = (kind: string, entities: NamedEntities['characters']) =>
    entities.map(({ id, name }) => [`${kind}:${id}`, name] as const)
  // The kind is part of the key, so character 4 and place 4 keep separate names. The form must
  // match what endKey makes, or no link finds its names.
  return new Map([...named('character', characters), ...named('place', places), ...named('item', items)])
}

/** Those within a scene's cast, then those that lead out of it. */
export function getRelationshipsForSceneContext(
  relationships: readonly ReadRelationship[],
  sceneContext: Partial<SceneContext>,
  limit = usualLines,
): ReadRelationship[] {
  const { characters = [], places = [], items = [] } = sceneContext
  const cast = buildEntityLookup({ characters, places, items })
  // Gives 2 when both ends are in the cast, 1 when one is and 0 when neither is. Links that score
  // 0 are dropped below.
  const inCast = (link: ReadRelationship) =>
    Number(cast.has(endKey(link, 'source'))) + Number(cast.has(endKey(link, 'target')))
  const known = relationships.filter((link) =>
    [link.source_type, link.target_type].every((kind) => ['character', 'place', 'item'].includes(kind)),
  )
  // Each group is sorted by itself, so an old link inside the cast still comes before a newer one
  // that leads out. With 3 inner and 20 outer links, a limit of 12 keeps the 3 and the 9 newest
  // outer ones.
  const [inner, outer] = [2, 1].map((ends) => newestFirst(known.filter((link) => inCast(link) === ends)))
  return [...(inner ?? []), ...(outer ?? [])].slice(0, limit)
}

export interface RelationshipBlock {
  /** One entity; it wins over the scene. */
  focus?: { type: string; id: string }
  sceneContext?: Partial<SceneContext>
  maxLines?: number
  heading?: string
}

/** The block that tells a model who is whose mentor, rival or parent; empty when there is nothing to tell. */
export function formatRelationshipContext(
  relationships: readonly ReadRelationship[],
  lookup: EntityLookup,
  { focus, sceneContext, maxLines = usualLines, heading = 'RELATIONSHIPS' }: RelationshipBlock = {},
): string {
  const all = withReciprocalRelationships(relationships)
  const chosen = focus
    ? getRelationshipsForEntity(all, focus.type, focus.id)
    : sceneContext
      ? getRelationshipsForSceneContext(all, sceneContext, Infinity)
      : newestFirst(all)
  const lines = []
  for (const link of chosen) {
    // The limit counts written lines, not links, since links without names are skipped. That is
    // why the scene selection above gets Infinity: cutting there could leave fewer lines than
    // allowed.
    if (lines.length >= maxLines) break
    const line = formatRelationshipLine(link, lookup)
    if (line) lines.push(`- ${line}`)
  }
  return lines.length > 0 ? [`${heading}:`, ...lines].join('\n') : ''
}

function formatRelationshipLine(link: ReadRelationship, lookup: EntityLookup): string | undefined {
  const [source, target] = [lookup.get(endKey(link, 'source')), lookup.get(endKey(link, 'target'))]
  // Compared with undefined, so an entity whose name is empty still gets its line.
  if (source === undefined || target === undefined) return undefined
  const description = link.description?.trim()
  const line = `${source} --${link.type?.trim() || 'Related'}--> ${target}`
  return description ? `${line}: ${description}` : line
}

/**
 * An empty block is dropped, so a prompt without relationships gets no trailing blank lines.
 */
export const appendRelationshipContext = (prompt: string, block: string) =>
  [prompt.trim(), block.trim()].filter(Boolean).join('\n\n')
