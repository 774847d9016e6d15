/*
 * Puts a workflow node into short words and finds its neighbours, without changing anything it is
 * given. The model line and the preview both branch on the node's kind and lean on its list of
 * media urls, and undefined means that there is nothing to show. Neighbours come from the graph's
 * links, and the caller brings the places by which they are sorted.
 */
import { getImageCount } from '../making/models/image-models'
import { linksInto, linksOutOf, nodesById } from './graph-links'
import { isAssetNodeKind, workflowNodeKinds } from './node-kinds'
import { getAssetNodeMediaType } from './ports'
import { getPromptNodeText, toPromptMediaType } from './prompt-node'
import { getUpscaleFactor, numberSetting } from './setting-readers'
import {
  getNodeAssetUrls,
  toNodeRef,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeRef,
} from './workflow-graph'
import { getWorkflowModelLabel, resolveWorkflowModel } from './workflow-models'

const promptLines = {
  text: 'Prompt · Text',
  image: 'Prompt · Image',
  video: 'Prompt · Video',
  audio: 'Prompt · Audio',
}

/** On what a node runs, for those who don't see its card. */
export function getNodeModelLine({ data }: WorkflowNode): string | undefined {
  const { kind } = data
  // Asset kinds leave here, before a model is looked up. Two urls add "(2)" to the line, and an
  // empty list adds no brackets.
  if (isAssetNodeKind(kind)) {
    const count = getNodeAssetUrls(data).length
    return `Asset · ${getAssetNodeMediaType(data)}${count > 0 ? ` (${count})` : ''}`
  }
  const model = resolveWorkflowModel(kind, data.model)
  const label = getWorkflowModelLabel(model, kind)
  switch (kind) {
    case 'prompt':
      return promptLines[toPromptMediaType(data.promptMediaType)]
    case 'note':
      return 'Note'
    case 'video_merge':
      return 'FFmpeg clip merge'
    case 'image_mask':
      return 'Mask painter'
    case 'image': {
      const images = getImageCount(model, numberSetting(data, 'imageNumImages', 1))
      // A single image goes without a count, while four read as the label and "4 images".
      return images > 1 ? `${label} · ${images} images` : label
    }
    case 'image_upscale':
      return `${label} · ${getUpscaleFactor(data)}×`
    case 'video_sound':
    case 'voice':
      return `${workflowNodeKinds[kind].label} · ${label}`
    case 'model_3d':
      return undefined
    default:
      return label
  }
}

/** What a node says or holds, in a few words. */
export function getNodeContentPreview({ data }: WorkflowNode): string | undefined {
  const { kind, prompt, imageMaskUrl } = data
  const urls = getNodeAssetUrls(data)
  const [first] = urls
  if (kind === 'prompt') return getPromptNodeText(data) || undefined
  // One clip alone gives no preview, and two read as "2 clips queued".
  if (kind === 'video_merge') return urls.length > 1 ? `${urls.length} clips queued` : undefined
  // The source comes first: a mask without one gives no preview, even if its address is stored.
  if (kind === 'image_mask') return first && (imageMaskUrl?.trim() ? 'Mask ready' : 'Source selected')
  if (!isAssetNodeKind(kind)) return prompt?.trim() || undefined
  const is3D = kind === 'model_3d_asset'
  if (urls.length > 1) return `${urls.length} ${is3D ? '3D ' : ''}assets selected`
  // One 3D asset gets words, one of another kind is shown by its url, and an empty list gives
  // undefined.
  return first && is3D ? '3D asset selected' : first
}

/** The nodes that lead to a node and those that follow it, by their places in the order in which steps are listed. */
export function getNodeNeighbours(
  nodeId: string,
  graph: WorkflowGraph,
  places: ReadonlyMap<string, number>,
): { previousNodes: WorkflowNodeRef[]; nextNodes: WorkflowNodeRef[] } {
  const byId = nodesById(graph.nodes)
  // A node without a place counts as 0 and so stands among the first.
  const placeOf = ({ id }: WorkflowNode) => places.get(id) ?? 0
  // Two links can lead from one node to another, by different ports.
  const refer = (ids: string[]) =>
    [...new Set(ids)]
      .flatMap((id) => byId.get(id) ?? [])
      .sort((one, other) => placeOf(one) - placeOf(other))
      .map(toNodeRef)
  return {
    previousNodes: refer(linksInto(graph, nodeId).map(({ source }) => source)),
    nextNodes: refer(linksOutOf(graph, nodeId).map(({ target }) => target)),
  }
}
