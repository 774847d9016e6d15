import type { StudioCopy } from '../language/translator'
import type { StructuredImagePrompt, StructuredVideoPrompt } from '../making/prompts/structured-prompts'
import type { WorkflowMediaType } from './media-words'
import { type WorkflowNodeKind, workflowNodeKinds } from './node-kinds'

/** `ready` is a library in which something was picked. */
export type WorkflowNodeStatus = 'idle' | 'ready' | 'running' | 'done' | 'error'

/** By its key, a step is found again after the window was loaded anew. */
export interface WorkflowNodeOrder {
  key: string
  /** What its node works with. */
  text: string
}

export interface WorkflowNodeData {
  kind: WorkflowNodeKind
  /** Its title on the card. */
  label: string
  /** Empty for kinds without models. */
  model: string
  status: WorkflowNodeStatus
  /** The node's own words: an instruction, a note, or what a prompt node passes on. */
  prompt?: string
  /** Why its last run failed. */
  runError?: string
  /** What the last run made, or what somebody picked. `assetUrl` is the first of them. */
  assetUrls?: string[]
  assetUrl?: string
  mediaType?: WorkflowMediaType
  /** Set by picking alone, so it tells picked media from made ones. */
  assetMediaType?: WorkflowMediaType
  outputText?: string
  /** What its run has ordered, until that is answered. */
  order?: WorkflowNodeOrder
  /** Of a prompt node. */
  promptMediaType?: string
  promptLibraryId?: string
  structuredPrompt?: StructuredImagePrompt
  structuredVideoPrompt?: StructuredVideoPrompt
  /** An image node otherwise edits what it has made before. */
  startsAnew?: boolean
  /** What was painted on a mask node. */
  imageMaskUrl?: string
  /** Whether the instruction's field is open. */
  showInstruction?: boolean
  /** The settings of its kind, as they were chosen or typed: read them with `textSetting` and `numberSetting`. */
  [setting: string]: unknown
}

/** New fields of a node; none of them is no change. A function is given its present data, to build on. */
export type WorkflowNodePatch =
  | Partial<WorkflowNodeData>
  | ((data: WorkflowNodeData) => Partial<WorkflowNodeData>)

export interface WorkflowNode {
  id: string
  type: 'workflow'
  position: { x: number; y: number }
  hidden?: boolean
  data: WorkflowNodeData
}

export interface WorkflowEdge {
  id: string
  source: string
  target: string
  sourceHandle?: string | null
  /** The port that it enters. Links of older graphs name none. */
  targetHandle?: string | null
  markerEnd?: { type: 'arrowclosed' }
  animated?: boolean
}

/** Lists and nodes are never changed, only replaced. */
export interface WorkflowGraph {
  /** In the order in which they were added. */
  nodes: readonly WorkflowNode[]
  edges: readonly WorkflowEdge[]
}

export const EMPTY_WORKFLOW_GRAPH: WorkflowGraph = { nodes: [], edges: [] }

/** A stored workflow. Its graph may come from any client: `normalizeWorkflowGraph` reads it. */
export interface Workflow {
  id: string
  title: string
  graph?: unknown
  updated_at?: string
}

/** The fields that a run writes. All others belong to whoever edits meanwhile. */
export type WorkflowRunPatch = Partial<
  Pick<
    WorkflowNodeData,
    'status' | 'runError' | 'order' | 'assetUrl' | 'assetUrls' | 'mediaType' | 'outputText'
  >
>

/** What a node has made. */
export interface WorkflowNodeOutput {
  assetUrl?: string
  assetUrls?: string[]
  text?: string
  mediaType?: WorkflowMediaType
}

/** A node as others name it. */
export interface WorkflowNodeRef {
  id: string
  kind: WorkflowNodeKind
  label: string
  kindLabel: string
}

export const uniqueTrimmed = (texts: readonly string[]): string[] => [
  ...new Set(texts.map((entry) => entry.trim()).filter(Boolean)),
]

/** All media on a node, made or picked. */
export const getNodeAssetUrls = ({ assetUrls = [], assetUrl = '' }: Partial<WorkflowNodeData>): string[] =>
  uniqueTrimmed([...assetUrls, assetUrl])

export const getPrimaryAssetUrl = (data: Partial<WorkflowNodeData>): string => getNodeAssetUrls(data)[0] ?? ''

/** Replaces everything that a former run has left: a node that made only words has no pictures any more. */
export function toNodeOutputPatch(output: WorkflowNodeOutput): WorkflowRunPatch {
  const urls = uniqueTrimmed(output.assetUrls ?? [output.assetUrl ?? ''])
  return {
    assetUrl: urls[0],
    assetUrls: urls.length > 0 ? urls : undefined,
    mediaType: output.mediaType,
    outputText: output.text ?? '',
  }
}

export function getNodeTitle({ label }: Partial<WorkflowNodeData>, kind: WorkflowNodeKind): string {
  return label?.trim() || workflowNodeKinds[kind].label
}

/** A title as it is shown. What somebody has written themselves is no text of the Studio's. */
export function translateNodeTitle(
  { kind, label }: Pick<WorkflowNodeRef, 'kind' | 'label'>,
  copy: StudioCopy,
) {
  const title = getNodeTitle({ label }, kind)
  return title === workflowNodeKinds[kind].label ? copy(title) : title
}

export function toNodeRef({ id, data }: WorkflowNode): WorkflowNodeRef {
  const { kind } = data
  return { id, kind, label: getNodeTitle(data, kind), kindLabel: workflowNodeKinds[kind].label }
}
