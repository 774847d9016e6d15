import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** What a Shot’s screens show of a stored picture or video. */
export interface MediaAssetView {
  /** Empty when there is nothing to show. */
  url: string
  type: 'image' | 'video'
  /** Of videos. */
  poster?: string
  model?: string
  /** In seconds. */
  duration?: number
  /** In pixels. */
  width?: number
  height?: number
  unavailable?: boolean
}

/** Views by the id of their media asset; those that are still being read are missing. */
export type ResolvedMedia = Readonly<Partial<Record<string, MediaAssetView>>>

type ViewedAsset = Pick<MediaAsset, 'type'> &
  Partial<
    Pick<MediaAsset, 'canonical_url' | 'thumbnail_url' | 'variants' | 'canonical_generation' | 'generation'>
  >

export function resolveMediaAssetView(asset: ViewedAsset): MediaAssetView | undefined {
  const { thumbnail_url, variants = [] } = asset
  const isVideo = asset.type === 'video'
  const poster = isVideo && thumbnail_url ? normalizeMediaUrl(thumbnail_url) : undefined
  const address =
    asset.canonical_url ||
    variants.find(({ kind }) => kind === 'original')?.url ||
    (isVideo ? undefined : thumbnail_url)
  if (!address) return isVideo ? { url: '', type: 'video', poster, unavailable: true } : undefined

  const shown = variants.find(({ url }) => url === address)
  return {
    url: normalizeMediaUrl(address),
    type: isVideo ? 'video' : 'image',
    poster,
    model: asset.canonical_generation?.model || asset.generation?.model || undefined,
    duration: variants.find(({ duration }) => typeof duration === 'number')?.duration,
    width: shown?.width,
    height: shown?.height,
  }
}
