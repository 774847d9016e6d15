import { inferMediaTypeFromUrl, type WorkflowMediaType } from '../media-words'
import { collectNodeInputs, collectPortInputs, type WorkflowNodeInputs } from '../node-inputs'
import type { WorkflowPortId } from '../ports'
import { getPromptNodeText } from '../prompt-node'
import type { WorkflowGraph, WorkflowNode } from '../workflow-graph'

/** A node whose turn has come. `before` holds the nodes that lead to it as they are by then, and those links. */
export interface WorkflowStep {
  node: WorkflowNode
  before: WorkflowGraph
}

/** What is asked for a node. */
export interface NodeRequest {
  /** Of the service, below `/api/ai/`; or `build-set`, which the person does in the set builder. */
  path:
    | 'build-set'
    | 'generate-text'
    | 'generate-image'
    | 'generate-video'
    | 'generate-audio'
    | 'generate-3d-model'
    | 'upscale-image'
    | 'merge-video-clips'
  body: Record<string, unknown>
  /** Why it can't be sent as it is. It can be priced all the same. */
  problem?: string
}

export const listInputUrls = ({ node, before }: WorkflowStep): string[] =>
  collectNodeInputs(node.id, before).assetUrls

/** The media of one kind that enter by a port, and with `orUnnamed` also by links of older graphs. */
export function mediaOn(
  { node, before }: WorkflowStep,
  port: WorkflowPortId,
  word: WorkflowMediaType,
  orUnnamed = false,
): string[] {
  const { assetUrls } = collectPortInputs(node.id, [port], before, orUnnamed)
  return assetUrls.filter((url) => inferMediaTypeFromUrl(url) === word)
}

/** What a node works with: its own words, else those linked to its prompt, else all that reach it. */
export function getEffectivePrompt({ node, before }: WorkflowStep): string {
  const { id, data } = node
  const own = data.kind === 'prompt' ? getPromptNodeText(data) : data.prompt?.trim()
  return (
    own || joined(collectPortInputs(id, ['prompt'], before, true)) || joined(collectNodeInputs(id, before))
  )
}

const joined = ({ textBlocks }: WorkflowNodeInputs) => textBlocks.join('\n\n')
