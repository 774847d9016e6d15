/*
 * Maps a generation to a studio path: the universe's own page, or a page in one of its entity
 * folders.
 */
import type { AiGeneration } from './ai-generation'

const entityFolders = new Map<string | undefined, string>([
  ['character', 'characters'],
  ['place', 'places'],
  ['item', 'items'],
])

/** The page of what a generation was made for. */
export function generationEntityHref(
  generation: Pick<AiGeneration, 'entity_type' | 'entity_id' | 'universe_id'>,
): string | undefined {
  const { entity_type: type, entity_id: id, universe_id: universeId } = generation
  if (!universeId) return undefined
  const universe = `/studio/universes/${universeId}`
  if (type === 'universe') return universe
  // A type without a folder, or a missing type, finds nothing here and so yields no link, as does
  // a missing id.
  const folder = entityFolders.get(type)
  return folder && id ? `${universe}/${folder}/${id}` : undefined
}
