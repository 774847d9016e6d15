/*
 * Fills a tile with the medium at an address, by one of three branches: a picture, a row of sound
 * bars, or a muted video for what is left. Each branch is placed absolutely, so the tile around it
 * has to be positioned and have a size of its own.
 */
import { SoundBars } from '@/frontend/components/media/players/sound-bars'
import { useWaveform } from '@/frontend/components/media/players/use-waveform'
import { paintVideoFirstFrame } from '@/frontend/components/media/tiles/first-video-frame'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import type { MediumKind } from '@/frontend/lib/making/pick-targets/pick-target'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

interface MediaTilePreviewProps {
  kind: MediumKind
  address: string
  alt: string
}

/** What an input holds, filling its tile. */
export function MediaTilePreview({ kind, address, alt }: MediaTilePreviewProps) {
  if (kind === 'image') {
    return (
      <span className="absolute inset-0">
        <MediaPicture src={address} alt={alt} />
      </span>
    )
  }
  if (kind === 'audio') return <SoundPreview address={address} />
  // Nothing starts playing here: only metadata is preloaded, and the element is handed over for
  // painting once its first frame has loaded.
  return (
    <video
      aria-label={alt}
      src={normalizeMediaUrl(address)}
      muted
      playsInline
      preload="metadata"
      onLoadedData={({ currentTarget }) => paintVideoFirstFrame(currentTarget)}
      className="absolute inset-0 size-full object-cover"
    />
  )
}

/**
 * A component of its own because its hooks may not run behind the kind check above.
 */
function SoundPreview({ address }: { address: string }) {
  const { ref, isVisible } = useInViewOnce()
  // Until a waveform is there, the bars get an empty list.
  const sound = useWaveform(normalizeMediaUrl(address), isVisible, 24)
  return (
    <span ref={ref} aria-hidden className="absolute inset-0 flex items-center justify-between gap-0.5 p-4">
      <SoundBars heights={sound?.waveform ?? []} played={1} tone="brand" />
    </span>
  )
}
