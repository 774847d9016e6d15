/*
 * Changes a workflow graph without mutating it: patches node data, moves nodes, and removes nodes
 * with their links. When nothing really changes, the same graph comes back, so callers can compare
 * by identity to see whether there was an edit.
 */
import type { WorkflowGraph, WorkflowNode, WorkflowNodePatch } from './workflow-graph'

type Places = ReadonlyMap<string, WorkflowNode['position']>

/** Nodes that aren't there any more are left out. Without a change, the same graph. */
export function patchNodes(
  graph: WorkflowGraph,
  patches: ReadonlyMap<string, WorkflowNodePatch>,
): WorkflowGraph {
  return changeNodes(graph, (node) => {
    const patch = patches.get(node.id)
    const fields = typeof patch === 'function' ? patch(node.data) : (patch ?? {})
    // Values are compared by identity, so a new array with equal entries counts as a change, while
    // setting an absent field to undefined doesn't.
    const isNews = Object.entries(fields).some(([name, value]) => !Object.is(node.data[name], value))
    return isNews ? { ...node, data: { ...node.data, ...fields } } : node
  })
}

export const moveNodes = (graph: WorkflowGraph, places: Places): WorkflowGraph =>
  changeNodes(graph, (node) => {
    const position = places.get(node.id)
    const isMoved = position && (position.x !== node.position.x || position.y !== node.position.y)
    return isMoved ? { ...node, position } : node
  })

/** Links go with either of their nodes. */
export function removeFromGraph(
  graph: WorkflowGraph,
  nodeIds: readonly string[],
  edgeIds: readonly string[] = [],
): WorkflowGraph {
  const gone = new Set(nodeIds)
  const nodes = graph.nodes.filter(({ id }) => !gone.has(id))
  const edges = graph.edges.filter(
    ({ id, source, target }) => !edgeIds.includes(id) && !gone.has(source) && !gone.has(target),
  )
  // Filtering can only shorten the lists, so comparing lengths is enough.
  const isChange = nodes.length < graph.nodes.length || edges.length < graph.edges.length
  return isChange ? { ...graph, nodes, edges } : graph
}

function changeNodes(graph: WorkflowGraph, change: (node: WorkflowNode) => WorkflowNode): WorkflowGraph {
  const nodes = graph.nodes.map(change)
  // `change` must return the very node it was given when it has nothing to do, or the graph counts
  // as changed.
  return nodes.some((node, place) => node !== graph.nodes[place]) ? { ...graph, nodes } : graph
}
