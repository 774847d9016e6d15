import { readStructuredPrompt } from '../making/prompts/stored-prompt'
import { isRecord, readEach } from '../values/json-record'
import { numberIn } from '../values/stored-values'
import { inferMediaTypeFromUrl, isWorkflowMediaType } from './media-words'
import { normalizeWorkflowNodeKind, type WorkflowNodeKind, workflowNodeKinds } from './node-kinds'
import {
  type WorkflowEdge,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeData,
  type WorkflowNodeStatus,
} from './workflow-graph'
import { resolveWorkflowNodeModel } from './workflow-models'

type Stored = Record<string, unknown>

/**
 * A graph from outside as the canvas shows it. It may come from another version or client: what can't be read gives
 * way, and what nobody here knows stays. The type of whom it belongs to decides how 3D is made.
 */
export function normalizeWorkflowGraph(stored: unknown, entityType?: string): WorkflowGraph {
  const graph = isRecord(stored) ? stored : {}
  const readable = readEach(graph.nodes, (node) => (isRecord(node) && isId(node.id) ? node : undefined))
  const nodes = withOwnIds(readable.map((node, place) => readNode(node, place, entityType)))
  const ids = new Set<unknown>(nodes.map(({ id }) => id))
  const edges = readEach(graph.edges, (edge) =>
    isRecord(edge) && isId(edge.id) && ids.has(edge.source) && ids.has(edge.target)
      ? (atRest(edge) as unknown as WorkflowEdge)
      : undefined,
  )
  return { ...graph, nodes, edges: withOwnIds(edges) }
}

const isText = (value: unknown): value is string => typeof value === 'string'
const isId = (value: unknown) => isText(value) && value !== ''

/** Two of the same name can't be told apart on the canvas. Links lead to the first. */
function withOwnIds<Entry extends { id: string }>(entries: Entry[]): Entry[] {
  const taken = new Set<string>()
  return entries.map((entry) => {
    let { id } = entry
    for (let number = 2; taken.has(id); number++) id = `${entry.id}-${number}`
    taken.add(id)
    return id === entry.id ? entry : { ...entry, id }
  })
}

/** Whatever was selected or held when it was stored would be deleted by the first Backspace, or follow the pointer. */
const atRest = ({ selected: _selected, dragging: _dragging, ...others }: Stored): Stored => others

function readNode(stored: Stored, place: number, entityType?: string): WorkflowNode {
  const node = atRest(stored)
  const position = isRecord(node.position) ? node.position : {}
  return {
    ...node,
    id: String(node.id),
    type: 'workflow',
    hidden: false,
    position: {
      x: numberIn(position.x) ?? 120 + 40 * place,
      y: numberIn(position.y) ?? 120 + 28 * place,
    },
    data: readNodeData(isRecord(node.data) ? node.data : {}, entityType),
  }
}

const storedText = (value: unknown) => (isText(value) ? value : undefined)
const readWord = (value: unknown) => (isWorkflowMediaType(value) ? value : undefined)

const readOrder = (value: unknown) =>
  isRecord(value) && isId(value.key) && isText(value.text) ? value : undefined

/** The fields on which others rely. */
const readers = new Map<string, (value: unknown) => unknown>([
  ['prompt', storedText],
  ['runError', storedText],
  ['order', readOrder],
  ['assetUrl', storedText],
  ['assetUrls', (value) => readEach(value, storedText)],
  ['mediaType', readWord],
  ['assetMediaType', readWord],
  ['outputText', storedText],
  ['promptLibraryId', storedText],
  ['structuredPrompt', readStructuredPrompt],
  ['structuredVideoPrompt', readStructuredPrompt],
  ['imageMaskUrl', storedText],
])

const statuses: unknown[] = ['idle', 'ready', 'done', 'error'] satisfies WorkflowNodeStatus[]

function readNodeData(stored: Stored, entityType?: string): WorkflowNodeData {
  const data: Partial<WorkflowNodeData> = Object.fromEntries(
    Object.entries(stored).map(([name, value]) => {
      const read = readers.get(name)
      return [name, read ? read(value) : value]
    }),
  )
  const named = normalizeWorkflowNodeKind(stored.kind)
  const { kind, model } = resolveWorkflowNodeModel(
    named === 'asset' ? resolveLegacyAssetKind(data) : named,
    storedText(stored.model) ?? '',
    entityType,
  )
  return {
    ...data,
    kind,
    label: storedText(stored.label)?.trim() || workflowNodeKinds[kind].label,
    model,
    // Whatever ran when it was stored has ended since.
    status: statuses.includes(stored.status) ? (stored.status as WorkflowNodeStatus) : 'idle',
  }
}

/** The library that an older node with media is by now. */
export function resolveLegacyAssetKind(data: Partial<WorkflowNodeData>): WorkflowNodeKind {
  const words = [data.assetMediaType, data.mediaType]
  const told = (['video', 'audio'] as const).find((word) => words.includes(word))
  const word = told ?? inferMediaTypeFromUrl(data.assetUrl?.trim() ?? '')
  return word === 'video' || word === 'audio' ? `${word}_asset` : 'image_asset'
}
