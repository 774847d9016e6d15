/*
 * Draws a tile's clip as a video element that loads only metadata and uses the thumbnail, if there
 * is one, as its poster. Without a thumbnail, both load events hand the element to the first-frame
 * painter. The playback object gets the element through its ref, and its read runs on play, pause
 * and volume changes. A load error swaps the element for a notice.
 */
import { Video } from 'lucide-react'
import { type SyntheticEvent, useState } from 'react'
import {
  paintVideoFirstFrame,
  withFirstFrameFragment,
} from '@/frontend/components/media/tiles/first-video-frame'
import type { TilePlayback } from '@/frontend/components/media/tiles/use-tile-playback'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'

/** The clip of a tile: its thumbnail or first frame, until it plays. */
export function VideoTile({
  address,
  thumbnail,
  playback,
}: {
  /** Only once the tile has been in view. */
  address: string | undefined
  thumbnail: string | undefined
  playback: TilePlayback
}) {
  const copy = useStudioCopy()
  // Once true it stays so while the tile is mounted; a new mount tries again.
  const [hasFailed, setFailed] = useState(false)
  if (hasFailed) {
    return (
      <span className="flex size-full flex-col items-center justify-center gap-2 bg-surface-2 text-ui-12 text-ink-2">
        <Video aria-hidden className="size-6" />
        {copy('Unavailable')}
      </span>
    )
  }
  const showFirstFrame = ({ currentTarget }: SyntheticEvent<HTMLVideoElement>) => {
    // With a thumbnail the poster already fills the tile.
    if (!thumbnail) paintVideoFirstFrame(currentTarget)
  }
  return (
    <video
      ref={playback.element}
      src={address && withFirstFrameFragment(address)}
      poster={thumbnail && toProxyMediaUrlForKind(thumbnail, 'image')}
      // Only its start: playing it turns the sound on.
      muted
      playsInline
      preload="metadata"
      onLoadedMetadata={showFirstFrame}
      onLoadedData={showFirstFrame}
      onPlay={playback.read}
      onPause={playback.read}
      onVolumeChange={playback.read}
      onError={() => setFailed(true)}
      className="size-full bg-black object-cover"
    />
  )
}
