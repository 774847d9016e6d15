import { Refusal } from '../records/refusal'
import { makerOf } from './all-step-makers'
import type { Step } from './step-maker'

/** What the next turn of a task costs at most. What can't be priced fails once its turn comes, and costs nothing. */
export const expectedPrice = (step: Step): number => priceBy(() => makerOf(step.task.kind)?.price?.(step))

/** What is left of a task costs at most. */
export function estimatedPrice(step: Step): number {
  const maker = makerOf(step.task.kind)
  return priceBy(() => (maker?.estimate ? maker.estimate(step) : maker?.price?.(step)))
}

function priceBy(tell: () => number | undefined): number {
  try {
    return tell() ?? 0
  } catch (error) {
    if (error instanceof Refusal) return 0
    throw error
  }
}
