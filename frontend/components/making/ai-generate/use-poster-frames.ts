/*
 * Looks up a thumbnail for each clip of a video take and publishes it in `posterUrls`. The keys
 * are normalized addresses, so a reader has to normalize a clip's address before looking it up.
 */
import { useRef, useState } from 'react'
import type { GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** The small picture of every clip among the takes, by the clip's address. A clip does without one, too. */
export function usePosterFrames() {
  const [posterUrls, setPosterUrls] = useState<ReadonlyMap<string, string>>(new Map())
  const asked = useRef(new Set<string>())

  const addPoster = async (videoUrl: string) => {
    const address = normalizeMediaUrl(videoUrl)
    // Noted before the request goes out, so a clip that comes again meanwhile isn't asked for
    // twice. A failed lookup isn't repeated either.
    if (!address || asked.current.has(address)) return
    asked.current.add(address)
    const { resolved } = await mediaAssetApi.resolve([videoUrl]).catch(() => ({ resolved: undefined }))
    const poster = normalizeMediaUrl(resolved?.[videoUrl]?.thumbnail_url)
    if (poster) setPosterUrls((posters) => new Map(posters).set(address, poster))
  }

  const addPosters = ({ media }: GeneratedOutput) => {
    if (media?.type === 'video') for (const url of media.urls) void addPoster(url)
  }
  return { posterUrls, addPosters }
}
