import { text } from '../language/text'
import { isAwaited } from './awaited-results'
import { foresee } from './foresee'
import { linksInto, linksOutOf } from './graph-links'
import { estimateWorkflowPrices, listPicturesToMeasure, type WorkflowPrices } from './prices'
import { getNodeAssetUrls, getNodeTitle, type WorkflowGraph, type WorkflowNode } from './workflow-graph'
import type { WorkflowRunService } from './workflow-run'
import type { WorkflowScopeRef } from './workflow-scope'

/** All nodes, or one with all that follows it. */
export function selectRunSet(graph: WorkflowGraph, startNodeId?: string): readonly WorkflowNode[] {
  if (startNodeId === undefined) return graph.nodes
  const reached = new Set([startNodeId])
  // A set also goes through what is added on the way.
  for (const id of reached) {
    for (const { target } of linksOutOf(graph, id)) reached.add(target)
  }
  const nodes = graph.nodes.filter(({ id }) => reached.has(id))
  if (nodes.some(({ id }) => id === startNodeId)) return nodes
  throw new Error(text('Selected node has no runnable graph.'))
}

/**
 * The nodes before a run, as it finds them: they keep what they have made, and pass on what was written since. One that
 * has made nothing yet would leave a paid request without what is linked to it.
 */
export function listNodesBefore(
  graph: WorkflowGraph,
  chosen: readonly WorkflowNode[],
  scope: WorkflowScopeRef,
): WorkflowNode[] {
  const running = new Set(chosen.map(({ id }) => id))
  const steps = foresee(graph, scope)
  const ids = new Set(chosen.flatMap(({ id }) => linksInto(graph, id).map(({ source }) => source)))
  const nodes = [...ids].flatMap((id) => (running.has(id) ? [] : (steps.get(id)?.after ?? [])))
  const unmade = nodes.find(({ data }) => [...getNodeAssetUrls(data), data.outputText ?? ''].some(isAwaited))
  if (!unmade) return nodes
  throw new Error(
    `"${getNodeTitle(unmade.data, unmade.data.kind)}" has no result yet. Run the workflow from there.`,
  )
}

/** Nothing is paid for that the person hasn't seen the price of. */
export async function checkPrices(
  graph: WorkflowGraph,
  chosen: readonly WorkflowNode[],
  scope: WorkflowScopeRef,
  confirmed: WorkflowPrices,
  service: Pick<WorkflowRunService, 'readPriceFacts'>,
): Promise<void> {
  const steps = foresee(graph, scope)
  const isPriced = ({ id }: WorkflowNode) => {
    const path = steps.get(id)?.request?.path
    return path !== undefined && path !== 'merge-video-clips' && path !== 'build-set'
  }
  if (!chosen.some(isPriced)) return
  const facts = await service.readPriceFacts(listPicturesToMeasure(graph, scope)).catch(() => {
    throw new Error(text('Could not verify prices. Try again.'))
  })
  const prices = estimateWorkflowPrices(graph, scope, facts)
  for (const { id } of chosen) {
    const price = prices.get(id)
    if (price === undefined || !Number.isFinite(price) || price < 0) {
      throw new Error(text('Price unavailable. Check the model on each unpriced step before running.'))
    }
    if (price !== confirmed.get(id)) {
      throw new Error(text('Prices changed. Review the new estimate and run again to confirm.'))
    }
  }
}
