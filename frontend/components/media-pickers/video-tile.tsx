import { paintVideoFirstFrame } from '@/frontend/components/media/first-video-frame'
import { useInViewOnce } from '@/frontend/components/media/use-in-view-once'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { PickerTile } from './media-picker'
import { TileButton } from './picture-tile'

/** A clip as its first frame, which loads once the tile comes near the window. */
export function VideoBrowserTile({ url, label, ...tile }: PickerTile & { url: string; label: string }) {
  const { ref, isVisible } = useInViewOnce()
  return (
    <TileButton {...tile} label={label} className="aspect-video">
      <video
        ref={ref}
        src={isVisible ? normalizeMediaUrl(url) : undefined}
        muted
        playsInline
        preload="metadata"
        onLoadedMetadata={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
        className="size-full object-cover"
      />
    </TileButton>
  )
}
