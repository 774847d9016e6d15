import { linksInto } from './graph-links'
import { inferFlatMediaTypeFromUrl, inferMediaTypeFromUrl } from './media-words'
import { listSources } from './node-inputs'
import { toPromptMediaType } from './prompt-node'
import {
  getNodeAssetUrls,
  uniqueTrimmed,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeData,
} from './workflow-graph'
import { isSwitchableImageModel, switchImageModelForReferences } from './workflow-models'

/**
 * The pictures from which an image node starts: those that its prompt speaks of as "image 1" and so on, then those
 * linked to it, then what it has made itself, unless it starts anew.
 */
export function getReferenceImages(node: WorkflowNode, graph: WorkflowGraph): string[] {
  const linked = listSources(linksInto(graph, node.id), graph)
  const sources = node.data.startsAnew === true ? linked : [...linked, node]
  return uniqueTrimmed([
    ...sources.flatMap(({ data }) => picturesInPrompt(data)),
    ...sources.flatMap(({ data }) => picturesOf(data)),
  ])
}

/**
 * Whether it will edit pictures when it runs. One that is linked and yet to be made counts, so that price, settings and
 * request are those of the same model.
 */
export function hasReferenceImages(node: WorkflowNode, graph: WorkflowGraph): boolean {
  return (
    getReferenceImages(node, graph).length > 0 ||
    listSources(linksInto(graph, node.id), graph).some(isYetToCome)
  )
}

const isYetToCome = ({ data }: WorkflowNode) =>
  ['image', 'image_mask', 'image_upscale'].includes(data.kind) && getNodeAssetUrls(data).length === 0

/** Chosen in the form of a picture, in the order in which it numbers them. */
function picturesInPrompt(data: WorkflowNodeData): string[] {
  if (data.kind !== 'prompt' || toPromptMediaType(data.promptMediaType) !== 'image') return []
  const { flux2EditBackgroundImageUrl, flux2EditCharacterImageUrls, flux2EditItemImageUrls } = data
  return [flux2EditBackgroundImageUrl, flux2EditCharacterImageUrls, flux2EditItemImageUrls]
    .flat()
    .filter((url) => typeof url === 'string')
}

function picturesOf(data: WorkflowNodeData): string[] {
  const urls = getNodeAssetUrls(data)
  const word = data.mediaType ?? data.assetMediaType ?? inferFlatMediaTypeFromUrl(urls[0] ?? '')
  // A clip may have a picture of its own beside it.
  if (word && word !== 'image' && word !== 'text') return []
  return urls.filter((url) => inferMediaTypeFromUrl(url) === 'image')
}

/** Image nodes with the twin of their model that fits what is linked. Without a change, the same list. */
export function applyImageModelSwitching(graph: WorkflowGraph): readonly WorkflowNode[] {
  const nodes = graph.nodes.map((node) => {
    const { kind, model } = node.data
    if (kind !== 'image' || !isSwitchableImageModel(model)) return node
    const fitting = switchImageModelForReferences(model, hasReferenceImages(node, graph))
    return fitting === model ? node : { ...node, data: { ...node.data, model: fitting } }
  })
  return nodes.some((node, place) => node !== graph.nodes[place]) ? nodes : graph.nodes
}
