/*
 * Turns one edit operation into what a person compares before agreeing: how it is now and how it
 * would be. An operation with a `from` changes how two items join, a removal has fixed wording,
 * and the rest are moves, whose place is read once in the plan before and once in the plan after.
 * Neither plan is changed.
 */
import type { CompositionProposalChange } from '@/frontend/lib/compositions/composition-proposal'
import { itemsOf } from '../compositions/stored-composition'
import type { Plan } from '../compositions/neighbours'
import { type EditOperation, operationId } from './edit-operations'

/** What items and sections are called, by id. */
export type Titles = ReadonlyMap<string, string>

/** What a change does to the plan as it stands before it. */
export function describeOperation(
  operation: EditOperation,
  before: Plan,
  after: Plan,
  titles: Titles,
): CompositionProposalChange {
  const nameOf = (id = '') => `“${titles.get(id) ?? ''}”`
  const common = { op_id: operationId(operation), op: operation.op }
  if ('from' in operation) {
    const { from, to, op } = operation
    // A join without a relation of its own reads as a hard cut, like one of another kind than
    // dissolve.
    const joined = before.relations.find((relation) => relation.from === from)
    return {
      ...common,
      category: 'RELATION',
      title: `${nameOf(from)} to ${nameOf(to)}`,
      current: joined?.kind === 'dissolve' ? 'Dissolve' : 'Hard cut',
      proposed: op === 'dissolve' ? 'Dissolve' : 'Hard cut',
      ...(op === 'dissolve' && { impact: 'It plays as a fade through black, half a second on either side.' }),
    }
  }
  const { id, op } = operation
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
    const row: { id: string }[] = op === 'move_section' ? sections : itemsOf({ sections })
    const at = row.findIndex((other) => other.id === id)
    // The place is told by the neighbour in front: at index 2, the title of `row[1]` is named.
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
