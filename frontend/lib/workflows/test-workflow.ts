import { normalizeWorkflowGraph } from './normalize-graph'
import type { WorkflowGraph, WorkflowNode, WorkflowNodeData } from './workflow-graph'

/** A graph for tests: nodes by their ids, and links such as "prompt > picture" or "prompt > picture:prompt". */
export function testGraph(
  nodes: Record<string, Partial<WorkflowNodeData>>,
  ...links: string[]
): WorkflowGraph {
  return normalizeWorkflowGraph({
    nodes: Object.entries(nodes).map(([id, data]) => ({ id, data })),
    edges: links.map((id) => {
      const [source, target, targetHandle] = id.split(/ > |:/)
      return { id, source, target, targetHandle }
    }),
  })
}

export function findNode({ nodes }: WorkflowGraph, id: string): WorkflowNode {
  const node = nodes.find((node) => node.id === id)
  if (!node) throw new Error(`The graph has no node ${id}.`)
  return node
}
