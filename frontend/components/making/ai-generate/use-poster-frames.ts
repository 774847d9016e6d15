import { useRef, useState } from 'react'
import type { GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import { useExtractFrame } from '@/frontend/lib/media/media-operations'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

interface Owner {
  universeId?: string
  entityId?: string
  entityType?: string
}

/** The first frame of every clip among the takes, by the clip's address. A clip does without one, too. */
export function usePosterFrames({ universeId, entityId, entityType }: Owner) {
  const { mutateAsync: extractFrame } = useExtractFrame()
  const [posterUrls, setPosterUrls] = useState<ReadonlyMap<string, string>>(new Map())
  const asked = useRef(new Set<string>())

  const addPoster = async (videoUrl: string) => {
    const address = normalizeMediaUrl(videoUrl)
    if (!address || asked.current.has(address)) return
    asked.current.add(address)
    const { frameUrl } = await extractFrame({
      videoUrl,
      timestamp: 0.05,
      universeId,
      entityId,
      entityType,
    }).catch(() => ({
      frameUrl: undefined,
    }))
    const poster = normalizeMediaUrl(frameUrl)
    if (poster) setPosterUrls((posters) => new Map(posters).set(address, poster))
  }

  const addPosters = ({ media }: GeneratedOutput) => {
    if (media?.type === 'video') for (const url of media.urls) void addPoster(url)
  }
  return { posterUrls, addPosters }
}
