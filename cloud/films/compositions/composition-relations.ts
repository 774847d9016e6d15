import type { CompositionRelation } from '@/frontend/lib/films/compositions/composition'
import { isLeftOut } from './composition-findings'
import type { ResolvedItem } from './resolve-items'
import type { StoredRelation } from './stored-composition'

/** Each goes from one item to the next. It waits while the Shot at either end is gone. */
export function viewRelations(
  relations: readonly StoredRelation[],
  items: readonly ResolvedItem[],
): CompositionRelation[] {
  const byId = new Map(items.map((resolved) => [resolved.item.id, resolved]))
  return relations.flatMap(({ id, kind, from, to }) => {
    const [subject, object] = [byId.get(from), byId.get(to)]
    if (!subject || !object) return []
    const satisfied = !isLeftOut(subject) && !isLeftOut(object)
    const ends = {
      subject: { item_id: from, title: subject.title },
      object: { item_id: to, title: object.title },
    }
    return {
      id,
      ...(kind === 'j_cut'
        ? {
            kind: 'audio_picture_offset',
            payload: { direction: 'audio_from_next_begins_before_visual_cut' },
            // It is told of the one that is heard early.
            subject: ends.object,
            object: ends.subject,
          }
        : { kind, ...ends }),
      strength: 'preferred',
      satisfied,
      ...(!satisfied && { unsatisfied_reason: 'endpoint_missing' }),
      timing_status: 'none',
    }
  })
}
