import { linksInto, nodesById } from './graph-links'
import { inferMediaTypeFromUrl } from './media-words'
import type { WorkflowPortId } from './ports'
import { getPromptNodeText } from './prompt-node'
import {
  getNodeAssetUrls,
  uniqueTrimmed,
  type WorkflowEdge,
  type WorkflowGraph,
  type WorkflowNode,
} from './workflow-graph'

/** What the nodes before it hand to a node, in the order in which they were linked. */
export interface WorkflowNodeInputs {
  assetUrls: string[]
  textBlocks: string[]
}

export function collectNodeInputs(nodeId: string, graph: WorkflowGraph): WorkflowNodeInputs {
  return gather(listSources(linksInto(graph, nodeId), graph))
}

/** Only what enters by some ports, and with `orUnnamed` also by links of older graphs, which name none. */
export function collectPortInputs(
  nodeId: string,
  ports: readonly WorkflowPortId[],
  graph: WorkflowGraph,
  orUnnamed = false,
): WorkflowNodeInputs {
  const links = linksInto(graph, nodeId).filter(({ targetHandle }) =>
    targetHandle ? (ports as readonly string[]).includes(targetHandle) : orUnnamed,
  )
  return gather(listSources(links, graph))
}

/** Pictures or clips for a 3D model. A file whose address doesn't tell what it is counts as a picture. */
export function collectUpstreamMediaUrls(
  nodeId: string,
  ports: readonly WorkflowPortId[],
  graph: WorkflowGraph,
  word: 'image' | 'video',
): string[] {
  const { assetUrls } = collectPortInputs(nodeId, ports, graph, true)
  return assetUrls.filter((url) => (inferMediaTypeFromUrl(url) ?? 'image') === word)
}

export function listSources(links: readonly WorkflowEdge[], { nodes }: WorkflowGraph): WorkflowNode[] {
  const byId = nodesById(nodes)
  return links.flatMap(({ source }) => byId.get(source) ?? [])
}

const gather = (sources: readonly WorkflowNode[]): WorkflowNodeInputs => ({
  assetUrls: uniqueTrimmed(sources.flatMap(({ data }) => getNodeAssetUrls(data))),
  textBlocks: uniqueTrimmed(sources.map(wordsOf)),
})

/** What a node has written counts before what it was asked. */
function wordsOf({ data }: WorkflowNode): string {
  const { outputText, prompt = '', kind } = data
  return outputText?.trim() || (kind === 'prompt' ? getPromptNodeText(data) : prompt)
}
