/**
 * Earlier states of a document, the last one at the end, and those that were undone, the next one first. Steps hold
 * references: documents are never changed, only replaced, and share what stays the same.
 */
export interface History<Step> {
  past: readonly Step[]
  future: readonly Step[]
  /** Of the last change, while others may still join it. */
  key?: string
}

export const emptyHistory: History<never> = { past: [], future: [] }

/**
 * Keeps a state before it changes. What was undone is gone then. Changes in a row with the same key are one step: a
 * drag, a run of typing, the way of one slider.
 */
export function recordStep<Step>(
  history: History<Step>,
  step: Step,
  limit: number,
  key?: string,
): History<Step> {
  const isJoined = key !== undefined && key === history.key
  return { past: isJoined ? history.past : [...history.past, step].slice(-limit), future: [], key }
}

interface Travel<Step> {
  history: History<Step>
  /** The state to show now. */
  step: Step
}

/** States that show no difference are passed over, so that each Undo changes something. */
export function undoStep<Step>(
  { past, future }: History<Step>,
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
  { past, future }: History<Step>,
  shown: Step,
  isSame: (one: Step, other: Step) => boolean = Object.is,
): Travel<Step> | undefined {
  const index = future.findIndex((step) => !isSame(step, shown))
  const step = future[index]
  return step === undefined
    ? undefined
    : { history: { past: [...past, shown], future: future.slice(index + 1) }, step }
}
