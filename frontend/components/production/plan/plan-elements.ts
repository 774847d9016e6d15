import { type Edge, MarkerType, type Node } from '@xyflow/react'
import { planNodePosition, type PlanSteps } from '@/frontend/lib/production/plan-steps'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import type { PlanStepStatus, StepWork } from '@/frontend/lib/production/step-work'

interface StepCardData extends Record<string, unknown> {
  step: PlanNode
  isSelected: boolean
  /** Only of a plan that is carried out. */
  status?: PlanStepStatus
  /** Only of a plan that can be changed. */
  onRemove?: (key: string) => void
}

export type StepCard = Node<StepCardData, 'planTask'>

interface Shown {
  selectedKey?: string
  work: ReadonlyMap<string, StepWork>
  onRemove?: (key: string) => void
}

/** The cards of a plan, as the canvas wants them. */
export const buildStepCards = (
  { nodes }: PlanSteps,
  { selectedKey, work, onRemove }: Shown,
): readonly StepCard[] =>
  nodes.map((step, index) => {
    const isSelected = step.key === selectedKey
    const status = onRemove ? undefined : work.get(step.key)?.status
    return {
      id: step.key,
      type: 'planTask',
      position: planNodePosition(step, index),
      selected: isSelected,
      data: { step, isSelected, status, onRemove },
    }
  })

const arrow = { type: MarkerType.ArrowClosed, width: 16, height: 16 }

export const buildStepLinks = ({ edges }: PlanSteps, selectable: boolean): readonly Edge[] =>
  edges.map(({ id, from, to }, index) => ({
    id: id ?? `${from}->${to}-${index}`,
    source: from,
    target: to,
    markerEnd: arrow,
    selectable,
  }))
