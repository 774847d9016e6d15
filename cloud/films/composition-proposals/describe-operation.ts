/*
 * Puts one edit operation into words for the person who decides on it, by comparing the plan just
 * before it with the plan just after. Joins are read from the relation that leaves the first item,
 * holds and removals from the item itself, and moves from the neighbour in each of the two plans.
 * Both plans are only read, so the caller has to apply the operation first and pass both results.
 */
import type { CompositionProposalChange } from '@/frontend/lib/films/compositions/composition-proposal'
import type { Plan } from '../compositions/neighbours'
import { itemsOf, type JoinKind } from '../compositions/stored-composition'
import { type EditOperation, operationId } from './edit-operations'

/** What items and sections are called, by id. */
export type Titles = ReadonlyMap<string, string>

export const joinNames: Readonly<Record<JoinKind, string>> = {
  dissolve: 'Dissolve',
  hard_cut: 'Hard cut',
  match_cut: 'Match cut',
  j_cut: 'J-cut',
}

const categories: Partial<Record<JoinKind, string>> = { match_cut: 'MATCH CUT', j_cut: 'AUDIO' }

const impacts: Partial<Record<JoinKind, string>> = {
  dissolve: 'It plays as a fade through black, half a second on either side.',
  match_cut: 'It plays as a cut. Choose Takes whose shapes or motions agree.',
  j_cut: 'One hears the next shot half a second before one sees it.',
}

/**
 * An item without a hold and one with a hold of 0 read the same.
 */
const heldFor = (seconds = 0) =>
  seconds > 0 ? `Its last picture stands for ${seconds}s` : 'Ends with its Take'

/** What a change does to the plan as it stands before it. */
export function describeOperation(
  operation: EditOperation,
  before: Plan,
  after: Plan,
  titles: Titles,
): CompositionProposalChange {
  const nameOf = (id = '') => `“${titles.get(id) ?? ''}”`
  const common = { op_id: operationId(operation), op: operation.op }
  // Only joins have `from`, so below this branch each operation has an `id`.
  if ('from' in operation) {
    const { from, to, op } = operation
    // Looking by `from` alone is enough, since joining replaces whatever relation left that item.
    // With none stored, the pair reads as a hard cut.
    const joined = before.relations.find((relation) => relation.from === from)
    return {
      ...common,
      category: categories[op] ?? 'RELATION',
      title: `${nameOf(from)} to ${nameOf(to)}`,
      current: joinNames[joined?.kind ?? 'hard_cut'],
      proposed: joinNames[op],
      ...(impacts[op] && { impact: impacts[op] }),
    }
  }
  const { id, op } = operation
  if (op === 'hold_item') {
    const now = itemsOf(before).find((item) => item.id === id)?.hold
    return {
      ...common,
      category: 'TIMING',
      title: nameOf(id),
      current: heldFor(now),
      proposed: heldFor(operation.seconds),
    }
  }
  if (op === 'remove_item') {
    return {
      ...common,
      category: 'STRUCTURE',
      title: nameOf(id),
      current: 'In the film',
      proposed: 'Removed',
      removal: true,
      impact: 'Its Shot and its Takes stay in the storyboard.',
    }
  }
  const placeIn = ({ sections }: Plan) => {
    // Items are placed within the whole film, so the first item of a later section still reads as
    // after the last one of the section before.
    const row: { id: string }[] = op === 'move_section' ? sections : itemsOf({ sections })
    const at = row.findIndex((other) => other.id === id)
    return at === 0 ? 'First in the film' : `After ${nameOf(row[at - 1]?.id)}`
  }
  return {
    ...common,
    category: op === 'move_section' ? 'GROUP' : 'ORDER',
    title: nameOf(id),
    current: placeIn(before),
    proposed: placeIn(after),
  }
}
