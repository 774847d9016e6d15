import { useRef } from 'react'
import { paintVideoFirstFrame } from '@/frontend/components/media/first-video-frame'
import { useInViewOnce } from '@/frontend/components/media/use-in-view-once'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { PickerTile } from './media-picker'
import { GoneFile, TileButton } from './picture-tile'

/** A clip as its first frame. It loads once the tile comes near the window, and plays while it is pointed at. */
export function VideoBrowserTile({ url, label, ...tile }: PickerTile & { url: string; label: string }) {
  const { ref, isVisible } = useInViewOnce()
  const video = useRef<HTMLVideoElement>(null)
  const [isGone, setGone] = useStateOf(url, false)
  // A clip that can't play stays as it was.
  const play = () => void video.current?.play().catch(() => undefined)
  const pause = () => video.current?.pause()
  return (
    <TileButton
      {...tile}
      ref={ref}
      label={label}
      onPointerEnter={play}
      onPointerLeave={pause}
      onFocus={play}
      onBlur={pause}
      className="aspect-video"
    >
      {isGone ? (
        <GoneFile />
      ) : (
        <video
          ref={video}
          src={isVisible ? normalizeMediaUrl(url) : undefined}
          muted
          loop
          playsInline
          preload="metadata"
          onLoadedMetadata={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
          onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
          onError={() => setGone(() => true)}
          className="size-full object-cover"
        />
      )}
    </TileButton>
  )
}
