/*
 * Applies a person's wishes to a plan one after another, each to the result of the one before, so
 * a later wish wins over an earlier one. A draft keeps its shots and their order apart: adding
 * changes both, moving only the order, and the other edits only the shots. The given draft is
 * never changed in place.
 */
import { text } from '@/frontend/lib/language/text'
import { weave } from '@/frontend/lib/values/moved-items'
import type { PlannedShot, PlanWish } from './planned-shot'

interface Draft {
  planned: readonly PlannedShot[]
  /** Their ids. */
  order: readonly string[]
}

const asked = text('You asked for this.')

/** Lays over a plan what a person asked of it. A wish for a shot that is gone says nothing. */
export function carryOutWishes(draft: Draft, live: readonly string[], wishes: readonly PlanWish[]): Draft {
  return wishes.reduce(({ planned, order }, wish) => {
    if (wish.do === 'keep order') return { planned, order: weave(live, order) }
    if (wish.do === 'add') {
      // The wish's id becomes the shot's, so later wishes can name it. The purpose also serves as
      // direction unless `wish.to` brings its own.
      const added: PlannedShot = {
        proposal_shot_id: wish.id,
        disposition: 'CREATE',
        proposed_position: 0,
        purpose: wish.purpose,
        direction: wish.purpose,
        ...wish.to,
        rationale: asked,
      }
      return { planned: [...planned, added], order: withPlaced(order, [wish.id], wish.place) }
    }
    if (wish.do === 'move') return { planned, order: withPlaced(order, wish.ids, wish.place) }
    const changed = planned.flatMap((shot) => {
      if (!wish.ids.includes(shot.proposal_shot_id)) return [shot]
      if (wish.do === 'set') {
        // Adds to the names from earlier wishes, so that `asked` covers every field set so far.
        const fields = [...(shot.asked ?? []), ...Object.keys(wish.to)]
        return [{ ...shot, ...wish.to, asked: fields, rationale: asked }]
      }
      if (wish.do === 'keep fields') return [withoutFields(shot, wish.fields)]
      // A new shot that isn't wanted has nothing to be removed from.
      if (!shot.existing_shot_id) return wish.do === 'remove' ? [] : [shot]
      // Only the ids and the position survive: whatever the plan wanted to change about an
      // existing shot is dropped, whether it goes or stays.
      const { proposal_shot_id, existing_shot_id, proposed_position } = shot
      const disposition = wish.do === 'remove' ? ('REMOVE_SUGGESTED' as const) : ('RETAIN' as const)
      return [{ proposal_shot_id, existing_shot_id, proposed_position, disposition, rationale: asked }]
    })
    return { planned: changed, order }
  }, draft)
}

const withoutFields = (shot: PlannedShot, fields: readonly string[]) =>
  Object.fromEntries(
    Object.entries(shot).filter(([name]) => !fields.includes(name)),
  ) as unknown as PlannedShot

function withPlaced(
  order: readonly string[],
  ids: readonly string[],
  place: 'first' | 'last' | { before: string } | { after: string },
): string[] {
  const others = order.filter((id) => !ids.includes(id))
  if (place === 'first') return [...ids, ...others]
  // Counted after the moved ids are taken out. Moving a after c in a, b, c, d leaves b, c, d,
  // finds c at 1 and inserts at 2: b, c, a, d. A neighbour that is gone, or is itself being moved,
  // sends them to the end.
  const beside = place === 'last' ? -1 : others.indexOf('before' in place ? place.before : place.after)
  if (place === 'last' || beside < 0) return [...others, ...ids]
  return others.toSpliced('before' in place ? beside : beside + 1, 0, ...ids)
}
