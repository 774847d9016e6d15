import type { EditOperation } from './edit-operations'
import { invalidProposal, type PlannedStep } from './read-instruction'

interface Adjustment {
  asks: RegExp
  /** Gives the change in its new form, or nothing when it goes. `last` is the item that ends the film. */
  change(operation: EditOperation, last: string | undefined): EditOperation | undefined
}

const isMove = ({ op }: EditOperation) => op === 'move_item' || op === 'move_section'

const touches = (operation: EditOperation, id: string | undefined) =>
  'from' in operation ? operation.from === id || operation.to === id : operation.id === id

const adjustments: readonly Adjustment[] = [
  {
    asks: /\b(?:don['’]t|do not|without) (?:move|moving) anything\b|\bkeep the order\b/i,
    change: (operation) => (isMove(operation) ? undefined : operation),
  },
  {
    asks: /^(?:leave|keep) the (?:ending|end|last shot) (?:alone|as it is)$|^don['’]t (?:change|touch) the (?:ending|end|last shot)$/i,
    change: (operation, last) => (touches(operation, last) ? undefined : operation),
  },
  {
    asks: /^(?:make|keep) (?:it|this|that) (?:more )?(?:subtler|subtle|gentler|gentle)$/i,
    change(operation) {
      if (operation.op === 'hold_item') return { ...operation, seconds: operation.seconds / 2 }
      return operation.op === 'dissolve' ? { ...operation, op: 'hard_cut' } : operation
    },
  },
]

/** What a further request makes of the changes that are proposed already; nothing when it asks for new ones. */
export function adjustSteps(
  instruction: string,
  steps: readonly PlannedStep[],
  order: readonly string[],
): PlannedStep[] | undefined {
  const asked = instruction.trim().replace(/[.!]+$/, '')
  const adjustment = adjustments.find(({ asks }) => asks.test(asked))
  if (!adjustment || steps.length === 0) return undefined
  const adjusted = steps.flatMap((step) => {
    const operation = adjustment.change(step.operation, order.at(-1))
    return operation ? { ...step, operation } : []
  })
  if (adjusted.length === 0) throw invalidProposal('That would leave nothing of this proposal.')
  return adjusted
}
