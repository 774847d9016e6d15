import { Upload } from 'lucide-react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'

/** The profile picture of an entity, or the sign that one can be given. */
export function GraphPicture({ entity, size }: { entity: EntityMediaRecord; size: number }) {
  return (
    <FallbackImage
      imageUrl={entity.profile_image}
      focalPoint={entity.focal_point}
      size={size}
      fallback={<Upload className="size-4 text-ink-2" aria-hidden />}
    />
  )
}
