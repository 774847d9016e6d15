/*
 * Defines the changes that can be made to a composition and carries them out on a plan. Each
 * operation yields a new plan and leaves the given one as it was, so plans from before and after
 * can be compared. An operation names items and sections by id, and those may be gone by the time
 * it runs: then the result is undefined instead of a plan. Whatever changes the order or drops an
 * item passes through keepNeighbours, while holds and joins leave the order alone and skip it.
 */
import { randomUUID } from 'node:crypto'
import { areNeighbours, keepNeighbours, type Plan } from '../compositions/neighbours'
import {
  itemsOf,
  type JoinKind,
  type StoredItem,
  type StoredSection,
} from '../compositions/stored-composition'

/** One change of a composition, as plain data: it is carried out when the person applies it, maybe much later. */
export type EditOperation =
  | { op: 'move_item' | 'move_section'; id: string; place: Place }
  | { op: JoinKind; from: string; to: string }
  | { op: 'remove_item'; id: string }
  | { op: 'hold_item'; id: string; seconds: number }

/** Beside another one of its kind, or at either end of the film. */
export type Place = { before: string } | { after: string } | 'first' | 'last'

/** Planned twice, it is the same change. */
export const operationId = (operation: EditOperation): string =>
  'from' in operation
    ? `join:${operation.from}:${operation.to}`
    : `${operation.op.replace('_item', '')}:${operation.id}`

/** The plan after the change, or nothing when the composition no longer has what it speaks of. */
export function applyOperation(plan: Plan, operation: EditOperation): Plan | undefined {
  switch (operation.op) {
    case 'move_section': {
      const sections = moved(plan.sections, operation.id, operation.place)
      return sections && keepNeighbours({ ...plan, sections })
    }
    case 'move_item':
      return moveItem(plan, operation.id, operation.place)
    case 'remove_item':
      return itemsOf(plan).some(({ id }) => id === operation.id)
        ? keepNeighbours({ ...plan, sections: withoutItem(plan.sections, operation.id) })
        : undefined
    case 'hold_item':
      return holdItem(plan, operation)
    // What remains are the join kinds, where `op` itself is the kind of the new relation.
    default:
      return joinItems(plan, operation)
  }
}

function holdItem(
  plan: Plan,
  { id, seconds }: Extract<EditOperation, { op: 'hold_item' }>,
): Plan | undefined {
  if (!itemsOf(plan).some((item) => item.id === id)) return undefined
  const hold = (item: StoredItem) => (item.id === id ? { ...item, hold: seconds } : item)
  return {
    ...plan,
    sections: plan.sections.map((section) => ({ ...section, items: section.items.map(hold) })),
  }
}

function joinItems(
  plan: Plan,
  { op: kind, from, to }: Extract<EditOperation, { from: string }>,
): Plan | undefined {
  // A join needs two items that are neighbours in this very plan, so an earlier move can make it
  // possible or impossible.
  if (!areNeighbours(itemsOf(plan), from, to)) return undefined
  // An item goes over into one next item only, so its earlier relation makes way. The new one gets
  // a fresh id each time, even for the same operation.
  const others = plan.relations.filter((relation) => relation.from !== from)
  return { ...plan, relations: [...others, { id: randomUUID(), kind, from, to }] }
}

/** An item that moves beside one of another section joins that section. */
function moveItem(plan: Plan, id: string, place: Place): Plan | undefined {
  const items = itemsOf(plan)
  const item = items.find((candidate) => candidate.id === id)
  // The item is no candidate for its own neighbour: placing it beside itself, or moving the only
  // item of a film, gives undefined.
  const others = items.filter((other) => other !== item)
  const beside =
    place === 'first' ? others[0]?.id : place === 'last' ? others.at(-1)?.id : Object.values(place)[0]
  // Checked before anything is rebuilt, because the item is taken out first and would be lost if
  // `beside` were never met.
  if (!item || !others.some((other) => other.id === beside)) return undefined
  const isBefore = place === 'first' || (typeof place === 'object' && 'before' in place)
  const insert = (other: StoredItem) =>
    other.id !== beside ? other : isBefore ? [item, other] : [other, item]
  const sections = withoutItem(plan.sections, id).map((section) => ({
    ...section,
    items: section.items.flatMap(insert),
  }))
  return keepNeighbours({ ...plan, sections })
}

function moved(sections: readonly StoredSection[], id: string, place: Place): StoredSection[] | undefined {
  const section = sections.find((candidate) => candidate.id === id)
  const others = sections.filter((other) => other !== section)
  if (!section) return undefined
  if (place === 'first') return [section, ...others]
  if (place === 'last') return [...others, section]
  // The place is sought among the others, without the moved section, so the index already fits the
  // list it is inserted into. With others a, b, c and the place after b, `at` is 1 and the section
  // goes in at 2: a, b, section, c.
  const at = others.findIndex((other) => other.id === Object.values(place)[0])
  return at === -1 ? undefined : others.toSpliced('after' in place ? at + 1 : at, 0, section)
}

const withoutItem = (sections: readonly StoredSection[], id: string): StoredSection[] =>
  sections.map((section) => ({ ...section, items: section.items.filter((item) => item.id !== id) }))
