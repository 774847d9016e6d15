import type { ShotReference } from './shot'

/** The place of a Shot in its sequence: 01, 02 … */
export const formatShotNumber = (index: number) => String(index + 1).padStart(2, '0')

const shownTypes = new Set(['character', 'place', 'item'])

/** Those that can be seen in a Shot; nothing while a Shot has no list of its own. */
export function filterShotReferences(references: ShotReference[] | undefined): ShotReference[] | undefined {
  return references?.filter(({ entity_type }) => shownTypes.has(entity_type))
}
