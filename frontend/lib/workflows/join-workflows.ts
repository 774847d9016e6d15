import { type Joined, joinValues } from '../autosave/join-changes'
import { isSameWritten } from '../autosave/same-written'
import { holdsPicks } from './copy-template'
import { patchNodes } from './graph-edits'
import { normalizeWorkflowGraph } from './normalize-graph'
import {
  getNodeAssetUrls,
  uniqueTrimmed,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeData,
  type WorkflowRunPatch,
} from './workflow-graph'

export interface WorkflowDocument {
  /** Empty while it is called like whom it belongs to. */
  title: string
  graph: WorkflowGraph
}

/**
 * What two have made of one workflow. Its steps are one thing, with their places and links. What runs have made belongs
 * to nobody's edits: it is joined, and none of it gets lost.
 */
export function joinWorkflows(
  base: WorkflowDocument,
  own: WorkflowDocument,
  theirs: WorkflowDocument,
): Joined<WorkflowDocument> {
  const title = joinValues(base.title, own.title, theirs.title)
  const ownSteps = stepsOf(own.graph)
  const steps = joinValues(stepsOf(base.graph), ownSteps, stepsOf(theirs.graph))
  const results = joinResults(base.graph, own.graph, theirs.graph)
  const formOf = (whose: keyof Joined<unknown>): WorkflowDocument => {
    const { graph } = steps[whose] === ownSteps ? own : theirs
    const joined = { title: title[whose], graph: patchNodes(graph, results) }
    // Where it is theirs, nothing is to be saved.
    return [theirs, own].find((known) => isSameWritten(joined, known)) ?? joined
  }
  const [ownForm, theirForm] = [formOf('own'), formOf('theirs')]
  return { own: ownForm, theirs: isSameWritten(ownForm, theirForm) ? ownForm : theirForm }
}

export const areSameSteps = (one: WorkflowGraph, other: WorkflowGraph): boolean =>
  one === other || isSameWritten(stepsOf(one), stepsOf(other))

const progressFields = ['status', 'runError', 'order'] as const
const mediaFields = ['assetUrl', 'assetUrls', 'mediaType'] as const

/** The fields that a run writes there. Media that somebody has picked belong to the step. */
const resultFields = (data: WorkflowNodeData): readonly (keyof WorkflowRunPatch)[] =>
  holdsPicks(data) ? [...progressFields, 'outputText'] : [...progressFields, 'outputText', ...mediaFields]

/** What people have laid out and written, as it is read again. */
function stepsOf(laid: WorkflowGraph): WorkflowGraph {
  const { nodes, ...graph } = normalizeWorkflowGraph(laid)
  return { ...graph, nodes: nodes.map(withoutResults) }
}

function withoutResults(node: WorkflowNode): WorkflowNode {
  const results: readonly string[] = resultFields(node.data)
  const chosen = Object.entries(node.data).filter(([name]) => !results.includes(name))
  return { ...node, data: Object.fromEntries(chosen) as unknown as WorkflowNodeData }
}

function joinResults(...graphs: [WorkflowGraph, WorkflowGraph, WorkflowGraph]) {
  const [base, own, theirs] = graphs.map(({ nodes }) => new Map(nodes.map(({ id, data }) => [id, data])))
  const ids = new Set([...(own?.keys() ?? []), ...(theirs?.keys() ?? [])])
  return new Map([...ids].map((id) => [id, joinMade(base?.get(id), own?.get(id), theirs?.get(id))] as const))
}

type MaybeData = WorkflowNodeData | undefined

function joinMade(base: MaybeData, own: MaybeData, theirs: MaybeData): WorkflowRunPatch {
  const data = own ?? theirs
  if (!data) return {}
  const joined = (fields: readonly (keyof WorkflowRunPatch)[]) => {
    const [before = {}, ownPart = before, theirPart = before] = [base, own, theirs].map(
      (from) => from && Object.fromEntries(fields.map((name) => [name, from[name]])),
    )
    return joinValues<WorkflowRunPatch>(before, ownPart, theirPart)
  }
  const isMade = !holdsPicks(data)
  const media = isMade ? joined(mediaFields) : { own: {}, theirs: {} }
  const text = joined(['outputText'])
  const urls = uniqueTrimmed([...getNodeAssetUrls(media.own), ...getNodeAssetUrls(media.theirs)])
  const texts = uniqueTrimmed([text.own.outputText ?? '', text.theirs.outputText ?? ''])
  return {
    // How far a run has come is told by whoever runs it.
    ...joined(progressFields).own,
    ...media.own,
    ...(media.own !== media.theirs && isMade && { assetUrl: urls[0], assetUrls: urls }),
    ...text.own,
    ...(texts.length > 1 && { outputText: texts.join('\n\n') }),
  }
}
