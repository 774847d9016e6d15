/*
 * Times two calculations over one made-up universe of 500 characters and 5,000 links, which both
 * exported functions share. Each prepares its lookup or set of nodes before measuring, so that
 * only the formatting or the making of edges counts, then hands the work to the same helper with a
 * limit in milliseconds. The timed work throws when nothing comes out, so that an empty result
 * can't pass for a quick one.
 */
import { graphNodeId } from '@/frontend/lib/worlds/relationships/graph-nodes'
import {
  buildEntityLookup,
  formatRelationshipContext,
} from '@/frontend/lib/worlds/relationships/relationship-context'
import { buildRelationshipEdges } from '@/frontend/lib/worlds/relationships/relationship-edges'
import type { Relationship } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const runs = 50

const characters = Array.from({ length: 500 }, (_, index) => ({ id: `${index}`, name: `Name ${index}` }))
/**
 * Link 1 goes from character 1 to 8. Link 500 joins 0 and 3501 % 500 = 1, just as link 0 does, so
 * the 5,000 links are 500 pairs with ten links each.
 */
const relationships = Array.from({ length: 5000 }, (_, index): Relationship => ({
  id: `link-${index}`,
  type: 'mentor',
  description: 'They met at sea.',
  source_type: 'character',
  source_id: `${index % 500}`,
  target_type: 'character',
  target_id: `${(index * 7 + 1) % 500}`,
  updated_at: new Date(1.7e12 + index * 60_000).toISOString(),
}))

/** What a prompt says of who is what to whom, in a universe with 5,000 relationships: at most 20 ms. */
export async function relationshipBlock(): Promise<void> {
  const lookup = buildEntityLookup({ characters, places: [], items: [] })
  const cast = { characters: characters.slice(0, 8), places: [], items: [] }
  await measure('Block of 5,000 relationships', 20, () => {
    if (!formatRelationshipContext(relationships, lookup, { sceneContext: cast })) throw new Error('Empty')
  })
}

/** The lines of a graph with 5,000 relationships, anew whenever one of them changes: at most 10 ms. */
export async function relationshipEdges(): Promise<void> {
  const nodes = new Set(characters.map(({ id }) => graphNodeId('character', id)))
  await measure('Edges of 5,000 relationships', 10, () => {
    if (buildRelationshipEdges(relationships, nodes).length === 0) throw new Error('Empty')
  })
}

async function measure(name: string, limit: number, run: () => void): Promise<void> {
  console.log(`${name}, in ms: ${within(limit, await usualTime(runs, run), 1)}`)
}
