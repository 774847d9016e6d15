import type { CompositionProposalChange } from '@/frontend/lib/films/compositions/composition-proposal'
import type { Plan } from '../compositions/neighbours'
import { describeOperation, type Titles } from './describe-operation'
import { applyOperation, type EditOperation, operationId } from './edit-operations'

export interface CarriedOut {
  plan: Plan
  changes: CompositionProposalChange[]
  /** The first change that the composition no longer allows. Without it, all went well. */
  failed?: EditOperation
}

/** Carries changes out one after the other. Removals only happen when they are included, and are told in any case. */
export function carryOut(
  plan: Plan,
  steps: readonly { operation: EditOperation; words: string }[],
  titles: Titles,
  included: readonly string[],
): CarriedOut {
  const done: CarriedOut = { plan, changes: [] }
  for (const { operation, words } of steps) {
    const after = applyOperation(done.plan, operation)
    if (!after) return { ...done, failed: operation }
    const change = describeOperation(operation, done.plan, after, titles)
    const isIncluded = !change.removal || included.includes(operationId(operation))
    done.changes.push({
      ...change,
      why: `You asked: ${words}`,
      ...(change.removal && { included: isIncluded }),
    })
    if (isIncluded) done.plan = after
  }
  return done
}

/** What would really change. */
export const effectiveChanges = (changes: readonly CompositionProposalChange[]) =>
  changes.filter(({ removal, included, current, proposed }) => (removal ? included : current !== proposed))
