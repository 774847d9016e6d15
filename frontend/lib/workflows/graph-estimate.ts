import { pricedNodeKinds, type WorkflowNodeKind } from './node-kinds'
import { sortWorkflowNodes } from './node-order'
import { getNodeContentPreview, getNodeModelLine, getNodeNeighbours } from './node-summary'
import { estimateWorkflowPrices, isPriceLimit, type PriceFacts, sumWorkflowPrices } from './prices'
import { toNodeRef, type WorkflowGraph, type WorkflowNodeRef } from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

export interface WorkflowStepEstimate extends WorkflowNodeRef {
  modelLine?: string
  contentPreview?: string
  costUsd?: number
  /** It may cost less. */
  isLimit: boolean
  /** Notes and libraries have no price to show. */
  showCost: boolean
  previousNodes: WorkflowNodeRef[]
  nextNodes: WorkflowNodeRef[]
}

/** What a workflow does, step by step, and what it costs. */
export interface WorkflowGraphEstimate {
  nodeCount: number
  edgeCount: number
  /** In the order in which the kinds first occur. */
  kindCounts: ReadonlyMap<WorkflowNodeKind, number>
  nodes: WorkflowStepEstimate[]
  /** Nothing as long as any step has no price. */
  totalCostUsd?: number
  /** It may cost less. */
  isLimit: boolean
}

export function estimateWorkflowGraph(
  graph: WorkflowGraph,
  scope: WorkflowScopeRef,
  facts: PriceFacts,
): WorkflowGraphEstimate {
  const sorted = sortWorkflowNodes(graph)
  const places = new Map(sorted.map(({ id }, place) => [id, place]))
  const prices = estimateWorkflowPrices(graph, scope, facts)
  const { subtotal, missing, isLimit } = sumWorkflowPrices(graph.nodes, prices)
  const kindCounts = new Map<WorkflowNodeKind, number>()
  for (const { data } of sorted) kindCounts.set(data.kind, (kindCounts.get(data.kind) ?? 0) + 1)
  return {
    nodeCount: graph.nodes.length,
    edgeCount: graph.edges.length,
    kindCounts,
    nodes: sorted.map((node) => ({
      ...toNodeRef(node),
      modelLine: getNodeModelLine(node),
      contentPreview: getNodeContentPreview(node),
      costUsd: prices.get(node.id),
      isLimit: isPriceLimit(node.data),
      showCost: pricedNodeKinds.has(node.data.kind),
      ...getNodeNeighbours(node.id, graph, places),
    })),
    totalCostUsd: missing > 0 ? undefined : subtotal,
    isLimit,
  }
}
