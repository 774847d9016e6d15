import type { Relationship } from '@/frontend/lib/universes/use-universe-relationships'
import {
  buildEntityLookup,
  formatRelationshipContext,
} from '@/frontend/lib/relationships/relationship-context'

const runs = 50

/** What a prompt says of who is what to whom, in a universe with 5,000 relationships: at most 20 ms. */
export async function relationshipBlock(): Promise<void> {
  const characters = Array.from({ length: 500 }, (_, index) => ({ id: `${index}`, name: `Name ${index}` }))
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
  const lookup = buildEntityLookup({ characters, places: [], items: [] })
  const cast = { characters: characters.slice(0, 8), places: [], items: [] }
  const samples = Array.from({ length: runs }, () => {
    const begin = performance.now()
    if (!formatRelationshipContext(relationships, lookup, { sceneContext: cast })) throw new Error('Empty')
    return performance.now() - begin
  })
  samples.sort((one, other) => one - other)
  console.log(`Block of 5,000 relationships, in ms (limit 20): ${(samples[runs / 2] ?? 0).toFixed(1)}`)
}
