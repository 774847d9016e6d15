import { groupBy } from '../values/group-by'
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

const byTarget = remember((edges: readonly WorkflowEdge[]) => groupBy(edges, ({ target }) => target))
const bySource = remember((edges: readonly WorkflowEdge[]) => groupBy(edges, ({ source }) => source))

export const nodesById = remember(
  (nodes: readonly WorkflowNode[]): ReadonlyMap<string, WorkflowNode> =>
    new Map(nodes.map((node) => [node.id, node])),
)

export const linksInto = ({ edges }: Pick<WorkflowGraph, 'edges'>, nodeId: string) =>
  byTarget(edges).get(nodeId) ?? none

export const linksOutOf = ({ edges }: Pick<WorkflowGraph, 'edges'>, nodeId: string) =>
  bySource(edges).get(nodeId) ?? none
