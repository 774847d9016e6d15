/*
 * Turns the stored relations of a composition into the form that is shown, with the titles of both
 * items and whether they still follow each other.
 */
import type { CompositionRelation } from '@/frontend/lib/compositions/composition'
import type { ResolvedItem } from './resolve-items'
import type { StoredRelation } from './stored-composition'

/** Each goes from one item to the next; where these no longer follow each other, it waits. */
export function viewRelations(
  relations: readonly StoredRelation[],
  items: readonly ResolvedItem[],
): CompositionRelation[] {
  const places = new Map(items.map(({ item }, place) => [item.id, place]))
  return relations.map(({ id, kind, from, to }) => {
    // An item that is gone keeps its id and gets an empty title.
    const end = (itemId: string) => ({
      item_id: itemId,
      title: items[places.get(itemId) ?? -1]?.title ?? '',
    })
    // From place 2 to 3 is satisfied, from 2 to 4 is not. NaN equals nothing, so a missing first
    // item never counts as followed; -1 would match an item at place 0.
    const satisfied = places.get(to) === (places.get(from) ?? Number.NaN) + 1
    return {
      id,
      kind,
      subject: end(from),
      object: end(to),
      strength: 'preferred',
      satisfied,
      ...(!satisfied && { unsatisfied_reason: 'not_adjacent' }),
      timing_status: 'none',
    }
  })
}
