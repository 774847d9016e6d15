import { isAssetNodeKind } from './node-kinds'
import { normalizeWorkflowGraph } from './normalize-graph'
import { getNodeAssetUrls, type WorkflowGraph, type WorkflowNodeData } from './workflow-graph'

/** A fresh copy of a template's graph for whoever it is used on, with all that was chosen and nothing that was made. */
export function instantiateTemplateGraph(template: unknown, entityType?: string): WorkflowGraph {
  const graph = normalizeWorkflowGraph(template, entityType)
  const now = Date.now()
  const idFor = (start: string, place: number) =>
    [start, now, place, Math.random().toString(36).slice(2, 8).padEnd(6, '0')].join('-')

  const ids = new Map(graph.nodes.map(({ id }, place) => [id, idFor('tpl', place)]))
  const idOf = (id: string) => ids.get(id) ?? id
  return {
    ...graph,
    nodes: graph.nodes.map((node) => ({ ...node, id: idOf(node.id), data: withoutResults(node.data) })),
    edges: graph.edges.map((edge, place) => ({
      ...edge,
      id: idFor('tpl-edge', place),
      source: idOf(edge.source),
      target: idOf(edge.target),
    })),
  }
}

/** Otherwise the next character's first picture would be an edit of somebody else's. */
function withoutResults(data: WorkflowNodeData): WorkflowNodeData {
  const { runError: _runError, outputText: _outputText, order: _order, ...chosen } = data
  const cleared: WorkflowNodeData = { ...chosen, status: 'idle' }
  if (holdsPicks(data)) return cleared
  const { assetUrl: _assetUrl, assetUrls: _assetUrls, mediaType: _mediaType, ...settings } = cleared
  return settings
}

/** Whether the media of a node were picked rather than made. */
export function holdsPicks(data: WorkflowNodeData): boolean {
  const isQueueOfClips = data.kind === 'video_merge' && getNodeAssetUrls(data).length > 1
  return isAssetNodeKind(data.kind) || data.assetMediaType !== undefined || isQueueOfClips
}
