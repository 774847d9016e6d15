import { type Edge, MarkerType, type Node } from '@xyflow/react'
import { planNodePosition, type PlanSteps } from '@/frontend/lib/production/plan-steps'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import type { PlanStepStatus, StepWork } from '@/frontend/lib/production/step-work'

export const cardWidth = 220

interface StepCardData extends Record<string, unknown> {
  step: PlanNode
  format: ProductionKind
  isSelected: boolean
  /** Only of a plan that is carried out. */
  status?: PlanStepStatus
  /** Only of a plan that can be changed. */
  onRemove?: (key: string) => void
}

export type StepCard = Node<StepCardData, 'planTask'>

interface Shown {
  format: ProductionKind
  selectedKey?: string
  work: ReadonlyMap<string, StepWork>
  onRemove?: (key: string) => void
}

/** The cards of a plan, as the canvas wants them. */
export const buildStepCards = (
  { nodes }: PlanSteps,
  { format, selectedKey, work, onRemove }: Shown,
): readonly StepCard[] =>
  nodes.map((step, index) => {
    const isSelected = step.key === selectedKey
    const status = onRemove ? undefined : work.get(step.key)?.status
    return {
      id: step.key,
      type: 'planTask',
      position: planNodePosition(step, index),
      selected: isSelected,
      ariaLabel: stepCatalogEntry(step.kind)?.label ?? step.kind,
      data: { step, format, isSelected, status, onRemove },
    }
  })

const arrow = { type: MarkerType.ArrowClosed, width: 16, height: 16 }

/** Between cards that lie below each other, a curve would run across both. */
const aroundCards = { type: 'smoothstep', pathOptions: { borderRadius: 12, offset: 16 } } as const

export function buildStepLinks({ nodes, edges }: PlanSteps, selectable: boolean): readonly Edge[] {
  const places = new Map(nodes.map((node, index) => [node.key, planNodePosition(node, index).x]))
  return edges.map(({ id, from, to }, index) => {
    const isBack = (places.get(to) ?? 0) < (places.get(from) ?? 0) + cardWidth
    return {
      id: id ?? `${from}->${to}-${index}`,
      source: from,
      target: to,
      markerEnd: arrow,
      selectable,
      // The canvas draws a link anew when its data change.
      data: { isBack, selectable },
      ...(isBack && aroundCards),
    }
  })
}
