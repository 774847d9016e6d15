import { removeFromGraph } from '@/frontend/lib/workflows/graph-edits'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

/** Takes steps and links away. A card that goes would take the focus with it, and the canvas lose its keys. */
export function deleteSteps(workflow: OpenWorkflow, nodeIds: readonly string[], edgeIds?: readonly string[]) {
  workflow.edit((graph) => removeFromGraph(graph, nodeIds, edgeIds))
  requestAnimationFrame(() => {
    const canvas = document.querySelector<HTMLElement>('.workflow-canvas')
    if (document.activeElement === document.body) canvas?.focus({ preventScroll: true })
  })
}
