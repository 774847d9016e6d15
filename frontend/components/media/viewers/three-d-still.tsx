/*
 * Gives 3D files a name by their kind and a look for places that don't load the model itself. The
 * label appears only under the icon, never with a thumbnail.
 */
import { Box } from 'lucide-react'
import type { ReactNode } from 'react'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { text } from '@/frontend/lib/language/text'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'

/** In English. */
export const threeDLabels: Record<Gallery3dEntry['kind'], string> = {
  glb: text('GLB Model'),
  splat: text('SPZ Splat'),
}

/** A 3D file as a picture, or as its sign where there is none. */
export function ThreeDStill({ thumbnail, label }: { thumbnail?: string | null; label?: ReactNode }) {
  // An empty address counts as none, just like null. The empty alt text makes screen readers pass
  // over the picture.
  if (thumbnail) return <MediaPicture src={thumbnail} alt="" />
  return (
    <span className="flex size-full flex-col items-center justify-center gap-3 bg-surface-2 text-ui-13 text-ink-2">
      <Box aria-hidden className="size-1/4 max-h-16 min-h-5 max-w-16 min-w-5" strokeWidth={1.25} />
      {label}
    </span>
  )
}
