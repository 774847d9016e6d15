import { findWantedSize, type PixelSize } from '../making/models/image-sizes'
import { countTokens } from '../making/pricing/request-prices'
import { sentRecord, sentTexts } from '../values/sent-values'
import { awaitedFiles, awaitedPicture, awaitedText, awaitedUpscale, isAwaited } from './awaited-results'
import { linksInto } from './graph-links'
import { sortWorkflowNodes } from './node-order'
import { passOn } from './requests/node-output'
import { buildNodeRequest, findUpscaleSource, getMaxTokens } from './requests/node-request'
import { getEffectivePrompt, type NodeRequest, type WorkflowStep } from './requests/workflow-step'
import {
  getNodeAssetUrls,
  toNodeOutputPatch,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeOutput,
} from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

/** A node with what will reach it once its turn comes. */
export interface ForeseenStep extends WorkflowStep {
  scope: WorkflowScopeRef
  /** As the nodes behind it will find it. */
  after: WorkflowNode
  /** Nothing for a node that only passes something on. */
  request?: NodeRequest
  /** Whether those behind it would find something, if they began now. */
  isReady: boolean
}

/** Whether the results that are there stay, as before a run from a later node, or all are made anew. */
export type Outlook = 'kept' | 'anew'

/** What was found out about a node. It holds until its own settings change, or something that reaches it. */
const knownSteps: Record<Outlook, WeakMap<WorkflowNode['data'], ForeseenStep>> = {
  kept: new WeakMap(),
  anew: new WeakMap(),
}

/**
 * All nodes as a run will find them. What free nodes pass on is as new as their words, and what a model is yet to make
 * is stood in for. A step in which nothing has changed is the same record again.
 */
export function foresee(
  graph: WorkflowGraph,
  scope: WorkflowScopeRef,
  outlook: Outlook,
): ReadonlyMap<string, ForeseenStep> {
  const known = knownSteps[outlook]
  const steps = new Map<string, ForeseenStep>()
  const all = new Map(graph.nodes.map((node) => [node.id, node]))
  // Each follows all that lead to it, but for those on a loop, which can't run.
  for (const node of sortWorkflowNodes(graph)) {
    const edges = linksInto(graph, node.id)
    const nodes = edges.flatMap(({ source }) => steps.get(source)?.after ?? all.get(source) ?? [])
    const former = known.get(node.data)
    const isSame =
      former?.node.id === node.id &&
      former.scope === scope &&
      isSameList(former.before.edges, edges) &&
      isSameList(former.before.nodes, nodes)
    const step = isSame ? former : foreseeStep({ node, before: { nodes, edges } }, scope, outlook)
    known.set(node.data, step)
    steps.set(node.id, step)
  }
  return steps
}

const isSameList = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((entry, place) => entry === other[place])

function foreseeStep(step: WorkflowStep, scope: WorkflowScopeRef, outlook: Outlook): ForeseenStep {
  const { node } = step
  const request = buildNodeRequest(step, scope)
  const passedOn = request ? undefined : readyOutput(step)
  const isReady = request ? hasResult(node, request) : passedOn !== undefined && !isYetToCome(passedOn)
  const isMadeAnew = request && !(isReady && outlook === 'kept')
  const output = isMadeAnew ? awaitedOutput(step, request) : passedOn
  const after = output ? { ...node, data: { ...node.data, ...toNodeOutputPatch(output) } } : node
  return { ...step, scope, request, isReady, after }
}

function readyOutput(step: WorkflowStep): WorkflowNodeOutput | undefined {
  const ready = passOn(step)
  return 'output' in ready ? ready.output : undefined
}

const isYetToCome = ({ assetUrls = [], text = '' }: WorkflowNodeOutput) =>
  [...assetUrls, text].some(isAwaited)

const hasResult = ({ data }: WorkflowNode, { path }: NodeRequest) =>
  path === 'generate-text' ? Boolean(data.outputText?.trim()) : getNodeAssetUrls(data).length > 0

function awaitedOutput(step: WorkflowStep, { path, body }: NodeRequest): WorkflowNodeOutput | undefined {
  const { id, data } = step.node
  const text = getEffectivePrompt(step)
  switch (path) {
    case 'generate-text':
      return { text: awaitedText(Math.max(getMaxTokens(data), countTokens(data.outputText ?? ''))) }
    case 'generate-image': {
      const settings = sentRecord(body.settings)
      const size = findWantedSize(settings) ?? usualSize
      const isChosen = [settings.image_size, settings.aspect_ratio].some((shape) => shape && shape !== 'auto')
      const [source] = isChosen ? [] : sentTexts(settings.image_urls)
      const urls = Array.from({ length: Number(settings.num_images) }, (_, place) =>
        awaitedPicture(id, place, size, source),
      )
      return { assetUrls: urls, text, mediaType: 'image' }
    }
    case 'upscale-image': {
      const source = findUpscaleSource(step)
      return source
        ? { assetUrl: awaitedUpscale(source, Number(body.upscale_factor)), text, mediaType: 'image' }
        : undefined
    }
    case 'generate-video':
    case 'merge-video-clips':
      return { assetUrl: awaitedFiles.video, text, mediaType: 'video' }
    case 'generate-audio':
      return { assetUrl: awaitedFiles.audio, text, mediaType: 'audio' }
    case 'generate-3d-model':
      return { assetUrl: awaitedFiles.glb, text, mediaType: 'glb' }
    default:
      return { assetUrl: awaitedFiles.splat, text, mediaType: 'splat' }
  }
}

const usualSize: PixelSize = { width: 1024, height: 1024 }
