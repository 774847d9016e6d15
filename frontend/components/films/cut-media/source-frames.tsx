/*
 * Shows a strip of stored keyframes from a medium, each one a button that hands a time in seconds
 * to the caller. The times are computed from each picture's place in the strip and the given
 * duration, not read from the pictures. The caller does the seeking.
 */
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { formatTimecode } from '@/frontend/lib/films/cut-document/frame-times'
import { spread } from '@/frontend/lib/films/cut-editor/kept-thumbnails'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** Pictures along a source. Each leads to its moment. */
export function SourceFrames({
  media,
  source: { duration, fps },
  onSeek,
}: {
  media: TimelineMedia
  source: { duration: number; fps: number }
  onSeek: (time: number) => void
}) {
  const copy = useStudioCopy()
  const known = (media.metadata?.keyframes ?? []).filter((picture) => typeof picture === 'string')
  const pictures = spread(known, 8)
  // A single picture would divide zero by zero below and give no valid time.
  if (pictures.length < 2) return null
  return (
    <div
      role="group"
      aria-label={copy('Source frames')}
      className="flex gap-px overflow-hidden rounded-[8px]"
    >
      {pictures.map((picture, place) => {
        // The first picture stands for 0 and the last for the full duration: 8 pictures over 14
        // seconds lead to 0, 2, 4 and so on up to 14. The viewer's seek pulls that end back to the
        // last frame.
        const time = (place / (pictures.length - 1)) * duration
        const label = copy('Seek source to {0}', formatTimecode(time, fps))
        return (
          <button
            key={picture}
            type="button"
            title={label}
            aria-label={label}
            onClick={() => onSeek(time)}
            className="h-8 min-w-0 flex-1 hover:opacity-75 focus-visible:-outline-offset-2"
          >
            <img
              src={normalizeMediaUrl(picture)}
              alt=""
              draggable={false}
              className="size-full object-cover"
            />
          </button>
        )
      })}
    </div>
  )
}
