/*
 * Shows one clip as a picker button: a muted, looping video that gets its source only once the
 * tile is visible, or a notice in its place when the file can't be loaded. Hooks supply the
 * visibility, the playing and the failure.
 */
import { paintVideoFirstFrame } from '@/frontend/components/media/tiles/first-video-frame'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { usePlayWhilePointed } from '@/frontend/components/media/tiles/use-play-while-pointed'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { PickerTile } from './media-picker'
import { GoneFile, TileButton } from './picture-tile'

/** A clip as its first frame. It loads once the tile comes near the window, and plays while it is pointed at. */
export function VideoBrowserTile({ url, label, ...tile }: PickerTile & { url: string; label: string }) {
  const { ref, isVisible } = useInViewOnce()
  // The handlers go on the button and the ref on the video, so the whole tile reacts to the
  // pointer. The video has to stay muted, since browsers may refuse to play sound before the
  // person has clicked or pressed a key.
  const { video, whilePointed } = usePlayWhilePointed()
  const [isGone, setGone] = useStateOf(url, false)
  return (
    <TileButton {...tile} {...whilePointed} ref={ref} label={label} className="aspect-video">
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
          className="size-full object-cover object-top"
        />
      )}
    </TileButton>
  )
}
