import { Refusal } from '../records/refusal'
import { makerOf } from './all-step-makers'
import type { Step } from './step-maker'

/** What the next turn of a task costs at most. What can't be priced fails once its turn comes, and costs nothing. */
export function expectedPrice(step: Step): number {
  try {
    return makerOf(step.task.kind)?.price?.(step) ?? 0
  } catch (error) {
    if (error instanceof Refusal) return 0
    throw error
  }
}
