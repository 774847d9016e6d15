import { linksInto, linksOutOf } from './graph-links'
import type { WorkflowGraph, WorkflowNode } from './workflow-graph'

/**
 * Nodes in an order in which each follows all that lead to it. Those on a loop, or behind one, are missing. Only links
 * between the given nodes count.
 */
function followLinks(
  nodes: readonly WorkflowNode[],
  { edges }: Pick<WorkflowGraph, 'edges'>,
  sort = (list: WorkflowNode[]) => list,
): WorkflowNode[] {
  const byId = new Map(nodes.map((node) => [node.id, node]))
  const awaited = new Map(
    nodes.map(({ id }) => [id, linksInto({ edges }, id).filter(({ source }) => byId.has(source)).length]),
  )
  const order = sort(nodes.filter(({ id }) => awaited.get(id) === 0))
  // What becomes ready on the way joins the end.
  for (const { id } of order) {
    for (const node of sort(linksOutOf({ edges }, id).flatMap(({ target }) => byId.get(target) ?? []))) {
      const others = (awaited.get(node.id) ?? 0) - 1
      awaited.set(node.id, others)
      if (others === 0) order.push(node)
    }
  }
  return order
}

/** The order in which nodes run: ties go by when they were added and linked, never by where they lie. */
export function getRunOrder({ nodes, edges }: WorkflowGraph): string[] {
  const order = followLinks(nodes, { edges })
  if (order.length < nodes.length) {
    throw new Error('Workflow contains a cycle. Remove circular links before running.')
  }
  return order.map(({ id }) => id)
}

const byPosition = (list: WorkflowNode[]) => list.toSorted(compareNodePositions)

/** The order in which steps are listed: ties go by where they lie, and loops come last. */
export function sortWorkflowNodes({ nodes, edges }: WorkflowGraph): WorkflowNode[] {
  const order = followLinks(nodes, { edges }, byPosition)
  const listed = new Set(order)
  return [...order, ...byPosition(nodes.filter((node) => !listed.has(node)))]
}

export const compareNodePositions = ({ position: one }: WorkflowNode, { position: other }: WorkflowNode) =>
  one.y - other.y || one.x - other.x
