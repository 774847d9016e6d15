import { useQuery } from '@tanstack/react-query'
import type { ExposureDesk } from '@/frontend/lib/films/frame-exposure/exposure-desk'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { useExtractFrame } from '@/frontend/lib/media/media-operations'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** The stops that give the open frame the light of another picture, or null where that has too little of it. */
export function useBrightnessMatch(desk: ExposureDesk | undefined, frameUrl: string, referenceId: string) {
  const { mutateAsync: extractFrame } = useExtractFrame()
  return useQuery({
    queryKey: ['brightness-match', frameUrl, referenceId],
    async queryFn() {
      const { type, canonical_url: url } = await mediaAssetApi.get(referenceId)
      if (type !== 'video') return (await desk?.match(normalizeMediaUrl(url))) ?? null
      const { frameData } = await extractFrame({ videoUrl: url, timestamp: 0 })
      return (await desk?.match(`data:image/png;base64,${frameData}`)) ?? null
    },
    staleTime: Infinity,
    retry: false,
    enabled: desk !== undefined && referenceId !== '',
  })
}
