import type { PlanEdge, PlanNode } from '@/frontend/lib/production/production-plan'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { newPlanStep, type StepKind, stepKindsForFormat } from '@/frontend/lib/production/step-catalog'

/** In the order of the work, which isn't the one in which people are offered them. */
const workOrder: readonly StepKind[] = [
  'research',
  'outline',
  'script',
  'chapter_draft',
  'continuity',
  'page_breakdown',
  'page_layout',
  'storyboard',
  'visual_development',
  'asset_prep',
  'panel_art',
  'illustration',
  'clip_generation',
  'lettering',
  'qa',
  'edit',
  'export_pdf',
  'export',
]

/** In units of the canvas, with room for links between the cards. */
const step = { width: 300, height: 200 }

/**
 * The plan with which a production of a kind begins: all that it needs, one step after the other. Each stage is a column
 * of its own, so that the whole plan can be read at once.
 */
export function firstPlan(kind: ProductionKind): { nodes: PlanNode[]; edges: PlanEdge[] } {
  const needed = stepKindsForFormat(kind).filter(({ optional }) => !optional)
  const steps = workOrder.flatMap((kind) => needed.find((entry) => entry.kind === kind) ?? [])
  const stages = [...new Set(steps.map(({ defaultStage }) => defaultStage))]
  const nodes = steps.map((entry, place) => {
    const column = stages.indexOf(entry.defaultStage)
    const row = steps.slice(0, place).filter(({ defaultStage }) => defaultStage === entry.defaultStage).length
    const canvas = { x: 96 + column * step.width, y: 96 + row * step.height }
    return { ...newPlanStep(entry, []), input: { canvas } }
  })
  const edges = nodes.slice(1).map(({ key }, place) => ({ from: nodes[place]?.key ?? '', to: key }))
  return { nodes, edges }
}
