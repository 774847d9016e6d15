/*
 * Fills a video clip with pictures and falls back step by step: tiles along its time, then one
 * picture repeated over the whole width, then a short note. Tiles are placed in seconds times
 * zoom, and each is drawn as an image or, if its address points into a film, as a video element.
 */
import { thumbnailTiles } from '@/frontend/lib/films/cut-document/clip-pictures'
import type { TimelineClip, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** What a video clip shows, second by second. Until those pictures are known, its only one again and again. */
export function ClipPictures({
  clip,
  media,
  zoom,
}: {
  clip: TimelineClip
  media: TimelineMedia
  zoom: number
}) {
  const copy = useStudioCopy()
  const tiles = thumbnailTiles(clip, media)
  // A film without a thumbnail gets none here, as its own address is no picture; only an image can
  // stand for itself.
  const only = media.metadata?.thumbnailUrl ?? (media.type === 'image' ? media.url : undefined)
  if (tiles.length > 0) {
    // Times count from the start of the clip, since the tiles lie within its block: one at 2 s is
    // 240 pixels from its left edge at zoom 120.
    return tiles.map(({ at, duration, picture }) => (
      <Tile key={at} picture={picture} left={at * zoom} width={duration * zoom} />
    ))
  }
  if (only) {
    return (
      <span
        aria-hidden
        className="absolute inset-0 bg-size-[auto_100%] bg-repeat-x opacity-85"
        style={{ backgroundImage: pictureOf(only) }}
      />
    )
  }
  return (
    <span className="absolute inset-x-2 bottom-1 truncate text-ui-11 text-ink-2">
      {copy(media.metadata?.keyframes ? 'Loading...' : 'No Preview')}
    </span>
  )
}

/**
 * JSON.stringify adds the quotes and escapes those within the address, so that a quote or bracket
 * in it doesn't end the url() early.
 */
const pictureOf = (address: string) => `url(${JSON.stringify(normalizeMediaUrl(address))})`

function Tile({ picture, left, width }: { picture: string; left: number; width: number }) {
  const place = { left, width }
  // A frame of a film: the web view finds it by itself.
  if (picture.includes('#t=')) {
    return (
      <video
        aria-hidden
        muted
        preload="metadata"
        src={normalizeMediaUrl(picture)}
        className="pointer-events-none absolute inset-y-0 h-full object-cover"
        style={place}
      />
    )
  }
  return (
    <span
      aria-hidden
      className="absolute inset-y-0 bg-cover bg-center opacity-85"
      style={{ ...place, backgroundImage: pictureOf(picture) }}
    />
  )
}
