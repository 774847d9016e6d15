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

/** In units of the canvas: a card is 220 wide. */
const stepWidth = 300

/** The plan with which a production of a kind begins: all that it needs, one step after the other. */
export function firstPlan(kind: ProductionKind): { nodes: PlanNode[]; edges: PlanEdge[] } {
  const needed = stepKindsForFormat(kind).filter(({ optional }) => !optional)
  const nodes = workOrder
    .flatMap((kind) => needed.find((entry) => entry.kind === kind) ?? [])
    .map((entry, place) => ({
      ...newPlanStep(entry, []),
      input: { canvas: { x: 96 + place * stepWidth, y: 96 } },
    }))
  const edges = nodes.slice(1).map(({ key }, place) => ({ from: nodes[place]?.key ?? '', to: key }))
  return { nodes, edges }
}
