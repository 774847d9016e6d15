/** Earlier states of a text, the last one at the end, and those that were undone, the next one first. */
export interface TextHistory<Step> {
  past: readonly Step[]
  future: readonly Step[]
}

export const emptyHistory = { past: [], future: [] } satisfies TextHistory<never>

/** Keeps a state before it changes. What was undone is gone then. */
export function recordStep<Step>({ past }: TextHistory<Step>, step: Step, limit: number): TextHistory<Step> {
  return { past: [...past, step].slice(-limit), future: [] }
}

interface Travel<Step> {
  history: TextHistory<Step>
  /** The state to show now. */
  step: Step
}

/** States that show no difference are passed over, so that each Undo changes something. */
export function undoStep<Step>(
  { past, future }: TextHistory<Step>,
  shown: Step,
  isSame: (one: Step, other: Step) => boolean = Object.is,
): Travel<Step> | undefined {
  const index = past.findLastIndex((step) => !isSame(step, shown))
  const step = past[index]
  return step === undefined
    ? undefined
    : { history: { past: past.slice(0, index), future: [shown, ...future] }, step }
}

export function redoStep<Step>(
  { past, future }: TextHistory<Step>,
  shown: Step,
  isSame: (one: Step, other: Step) => boolean = Object.is,
): Travel<Step> | undefined {
  const index = future.findIndex((step) => !isSame(step, shown))
  const step = future[index]
  return step === undefined
    ? undefined
    : { history: { past: [...past, shown], future: future.slice(index + 1) }, step }
}
