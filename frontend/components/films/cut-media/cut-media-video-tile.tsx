/*
 * Shows a video as a still image laid over a video element that gets its address only once the
 * tile has come into view. Stills are tried one after another, and when none is left the video
 * loads its own metadata and shows an early frame. Loaded metadata also supplies the editor with a
 * duration it lacks.
 */
import { Film } from 'lucide-react'
import { type Ref, type SyntheticEvent, useState } from 'react'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** A video in its row. With a thumbnail it loads only once it plays. */
export function CutMediaVideoTile({
  media: { id, url, metadata },
  isPlaying,
  ref,
}: {
  media: TimelineMedia
  isPlaying: boolean
  ref: Ref<HTMLVideoElement>
}) {
  const { ref: view, isVisible } = useInViewOnce()
  // Addresses of stills that failed to load. Each addition makes the next render choose another
  // one.
  const [gone, setGone] = useState<readonly string[]>([])
  // Set by a loading error and cleared as soon as data arrives, so a later successful attempt
  // uncovers the video again.
  const [hasFailed, setFailed] = useState(false)
  // The thumbnail comes before the keyframes, and entries that aren't strings are passed over.
  // With thumbnail t and keyframes a and b, a failure of t leads to a, then b, then undefined,
  // which switches preload to "metadata".
  const thumbnail = [metadata?.thumbnailUrl, ...(metadata?.keyframes ?? [])]
    .map((address) => (typeof address === 'string' ? normalizeMediaUrl(address) : ''))
    .find((address) => address && !gone.includes(address))

  const measure = ({ currentTarget: video }: SyntheticEvent<HTMLVideoElement>) => {
    const { duration } = video
    // A live stream reports Infinity and an unknown length is NaN; neither may reach the editor as
    // a duration.
    if (!Number.isFinite(duration) || duration <= 0) return
    // Without a still, a small seek brings up a frame: 0.05s in a video of 10s, but 0.03s in one
    // of 0.06s. A video that is playing or has already moved is left where it is.
    if (!thumbnail && video.paused && video.currentTime === 0) {
      video.currentTime = Math.min(0.05, duration / 2)
    }
    // Fills in only a missing or zero duration of this medium. Other entries are returned
    // unchanged, as the same objects.
    readCutEditor().learnMedia((entry) =>
      entry.id === id && !entry.duration ? { ...entry, duration } : entry,
    )
  }
  return (
    <span ref={view} className="absolute inset-0">
      <video
        ref={ref}
        src={isVisible ? normalizeMediaUrl(url) : undefined}
        muted
        playsInline
        crossOrigin="anonymous"
        preload={thumbnail ? 'none' : 'metadata'}
        onLoadedMetadata={measure}
        onLoadedData={() => setFailed(false)}
        onError={() => {
          console.error('Video failed to load:', url)
          setFailed(true)
        }}
        className="size-full object-cover"
      />
      {isVisible && thumbnail && !isPlaying && (
        <img
          src={thumbnail}
          alt=""
          draggable={false}
          onError={() => setGone((before) => [...before, thumbnail])}
          className="absolute inset-0 size-full object-cover"
        />
      )}
      {hasFailed && (
        <span className="absolute inset-0 grid place-items-center bg-surface-2 text-ink-2">
          <Film aria-hidden className="size-5" />
        </span>
      )}
    </span>
  )
}
