import { toProxyMediaUrl } from '../media/media-urls'
import type { WorkflowMediaType } from './media-words'
import { getNodeAssetUrls, uniqueTrimmed, type WorkflowNodeData } from './workflow-graph'

const addressOf = (url: string) => toProxyMediaUrl(url.trim()).trim()

/** Takes a medium into a library, or out of it again. A mask is painted on a single picture. */
export function toggleNodeAssetUrl(
  data: WorkflowNodeData,
  picked: string,
  mediaType: WorkflowMediaType,
): Partial<WorkflowNodeData> {
  const url = picked.trim()
  if (!url) return {}
  const urls = getNodeAssetUrls(data)
  const others = urls.filter((known) => addressOf(known) !== addressOf(url))
  const isHeld = others.length < urls.length
  const next = data.kind === 'image_mask' ? [url] : uniqueTrimmed(isHeld ? others : [...urls, url])
  return {
    assetUrl: next[0],
    assetUrls: next,
    assetMediaType: mediaType,
    mediaType,
    status: next.length > 0 ? 'ready' : 'idle',
  }
}
