import { useEffect, useEffectEvent } from 'react'
import { useAiGenerations } from './use-ai-generations'

const operations = {
  image: ['image_generation', 'image_upscaling'],
  video: ['video_generation', 'multi_speaker_lip_sync'],
  audio: ['audio_generation'],
}

interface WatchedGallery {
  entityId: string
  mediaType: keyof typeof operations
  /** Shows what the service has put into the gallery. */
  onChange: () => unknown
}

/** How much is being made for a gallery, also by orders of which this window knows nothing any more. */
export function useGalleryWork({ entityId, mediaType, onChange }: WatchedGallery): number {
  const { data } = useAiGenerations({ statusFilter: 'generating', pageSize: 100 })
  const orders = (data?.generations ?? []).filter(
    ({ gallery_ids, operation }) =>
      gallery_ids?.includes(entityId) && operations[mediaType].includes(operation),
  )
  const underWay = orders.map(({ id }) => id).join(' ')
  const show = useEffectEvent(onChange)
  useEffect(() => (underWay ? () => void show() : undefined), [underWay])
  return orders.length
}
