import type { WorkflowEdge, WorkflowGraph, WorkflowNode } from './workflow-graph'

const none: readonly WorkflowEdge[] = []

/** Lists are never changed, only replaced, so what was found out about one holds for as long as it is there. */
function remember<List extends object, Found>(find: (list: List) => Found) {
  const found = new WeakMap<List, Found>()
  return (list: List): Found => {
    const known = found.get(list) ?? find(list)
    found.set(list, known)
    return known
  }
}

const groupBy = (end: 'source' | 'target') =>
  remember((edges: readonly WorkflowEdge[]) => {
    const groups = new Map<string, WorkflowEdge[]>()
    for (const edge of edges) {
      const group = groups.get(edge[end])
      if (group) group.push(edge)
      else groups.set(edge[end], [edge])
    }
    return groups
  })
const byTarget = groupBy('target')
const bySource = groupBy('source')

export const nodesById = remember(
  (nodes: readonly WorkflowNode[]): ReadonlyMap<string, WorkflowNode> =>
    new Map(nodes.map((node) => [node.id, node])),
)

export const linksInto = ({ edges }: Pick<WorkflowGraph, 'edges'>, nodeId: string) =>
  byTarget(edges).get(nodeId) ?? none

export const linksOutOf = ({ edges }: Pick<WorkflowGraph, 'edges'>, nodeId: string) =>
  bySource(edges).get(nodeId) ?? none
