/*
 * Steps and links go in a single edit; the canvas focus is seen to afterwards, as the focused
 * element may have gone with them.
 */
import { keepCanvasFocus } from '@/frontend/components/canvas-surface/keep-canvas-focus'
import { removeFromGraph } from '@/frontend/lib/workflows/graph-edits'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

/** Takes steps and links away. */
export function deleteSteps(workflow: OpenWorkflow, nodeIds: readonly string[], edgeIds?: readonly string[]) {
  workflow.edit((graph) => removeFromGraph(graph, nodeIds, edgeIds))
  keepCanvasFocus('workflow-canvas')
}
