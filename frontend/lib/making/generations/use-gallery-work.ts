import { useEffect, useEffectEvent } from 'react'
import type { AiGeneration } from './ai-generation'
import { useAiGenerations } from './use-ai-generations'

const operations = {
  image: ['image_generation', 'image_upscaling'],
  video: ['video_generation', 'multi_speaker_lip_sync'],
  audio: ['audio_generation'],
  model_3d: ['model3d_generation'],
}

interface WatchedGallery {
  entityId: string
  mediaType: keyof typeof operations
  /** Shows what the service has put into the gallery. */
  onChange: () => unknown
}

/** The service may have begun with an order when the window that sent it was gone already. */
const isFromBefore = ({ created_at }: AiGeneration) =>
  Date.parse(created_at) < performance.timeOrigin + longestReading
const longestReading = 10_000

/** How much is still being made for a gallery that was ordered before the window was loaded anew. */
export function useGalleryWork({ entityId, mediaType, onChange }: WatchedGallery): number {
  const { data } = useAiGenerations({ statusFilter: 'generating', pageSize: 100 })
  const isAwaited = ({ gallery_ids, operation }: AiGeneration) =>
    gallery_ids?.includes(entityId) && operations[mediaType].includes(operation)
  const orders = (data?.generations ?? []).filter(isAwaited).filter(isFromBefore)
  const underWay = orders.map(({ id }) => id).join(' ')
  const show = useEffectEvent(onChange)
  useEffect(() => (underWay ? () => void show() : undefined), [underWay])
  return orders.length
}
