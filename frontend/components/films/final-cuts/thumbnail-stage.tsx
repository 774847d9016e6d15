/*
 * Shows the whole picture with the cropping frame over it, and turns drags and arrow keys into
 * changes of the crop or the headline. It keeps no state of its own: each movement is worked out
 * from the thumbnail it was given and reported through `onChange`, and the frame moves when the
 * new thumbnail comes back.
 */
import { useRef } from 'react'
import { followArrowKeys } from '@/frontend/components/ui/follow-arrow-keys'
import { followDrag } from '@/frontend/components/ui/follow-drag'
import type { ShareThumbnail } from '@/frontend/lib/films/sharing/share-form'
import {
  type CropCorner,
  cropFrameSize,
  moveCrop,
  resizeCropFromCorner,
  thumbnailFormatOf,
} from '@/frontend/lib/films/sharing/thumbnail-crop'
import { moveHeadline } from '@/frontend/lib/films/sharing/thumbnail-headline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { Headline } from './thumbnail-picture'

/**
 * Each handle is centred on its corner, and its cursor follows the diagonal on which that corner
 * is pulled.
 */
const corners: [CropCorner, string][] = [
  ['tl', 'top-0 left-0 cursor-nwse-resize'],
  ['tr', 'top-0 left-full cursor-nesw-resize'],
  ['bl', 'top-full left-0 cursor-nesw-resize'],
  ['br', 'top-full left-full cursor-nwse-resize'],
]

/** In percent. */
interface Distance {
  /**
   * Measured against the element a drag is given: the whole picture for the frame and its corners,
   * the frame for the headline.
   */
  x: number
  y: number
}

interface ThumbnailStageProps {
  thumbnail: ShareThumbnail
  onChange: (changes: Partial<ShareThumbnail>) => void
}

/** The picture with the frame that can be moved over it, pulled at its corners, and written in. */
export function ThumbnailStage({ thumbnail: { url, crop, headline }, onChange }: ThumbnailStageProps) {
  const copy = useStudioCopy()
  const area = useRef<HTMLDivElement>(null)
  const frame = useRef<HTMLDivElement>(null)
  const { aspect } = thumbnailFormatOf(crop)
  // One percentage serves for width and height. The area already has the shape of the thumbnail,
  // so half of both sides is a frame of the same shape.
  const side = `${cropFrameSize(crop)}%`
  // Used twice, and both must coincide: by the hole in the shade, whose huge shadow is clipped at
  // the picture's edge, and by the frame itself, which isn't clipped, so that its handles can
  // reach over that edge.
  const place = { left: `${crop.x}%`, top: `${crop.y}%`, width: side, height: side }

  // A drag holds the function it was given at the press, and with it the crop of that moment.
  // Distances are therefore added to where the frame stood then: from 10, a distance of 5 asks for
  // 15.
  const moveFrame = ({ x, y }: Distance) => onChange({ crop: moveCrop(crop, crop.x + x, crop.y + y) })
  const moveWords = ({ x, y }: Distance) =>
    onChange({ headline: moveHeadline(headline, headline.x + x, headline.y + y) })
  // The width is bound by the window's height, so the picture fits without scrolling: at 1000px,
  // its height is at most 920 − 300 = 620px. `touch-none` keeps a finger's drag from scrolling the
  // page instead.
  return (
    <div
      ref={area}
      style={{ aspectRatio: aspect, width: `min(100%, max(240px, 92dvh - 300px) * ${aspect})` }}
      className="relative mx-auto touch-none select-none"
    >
      <div className="absolute inset-0 overflow-hidden rounded-[4px] bg-surface-2">
        <img src={normalizeMediaUrl(url)} alt="" draggable={false} className="size-full object-cover" />
        <div style={place} className="absolute shadow-[0_0_0_9999px_rgb(0_0_0/48%)]" />
      </div>
      <div
        ref={frame}
        data-testid="thumbnail-frame"
        style={place}
        role="group"
        aria-label={copy('Cropping frame')}
        tabIndex={0}
        onPointerDown={(press) => followDrag(press, area.current, moveFrame)}
        onKeyDown={(press) => followArrowKeys(press, moveFrame)}
        className="absolute cursor-grab outline-2 -outline-offset-2 outline-white active:cursor-grabbing"
      >
        <div className="absolute inset-0 overflow-hidden [container-type:inline-size]">
          <Headline
            headline={headline}
            tabIndex={0}
            onPointerDown={(press) => followDrag(press, frame.current, moveWords)}
            onKeyDown={(press) => followArrowKeys(press, moveWords)}
          />
        </div>
        {corners.map(([corner, position]) => (
          <span
            key={corner}
            data-testid={`thumbnail-${corner}`}
            onPointerDown={(press) =>
              followDrag(press, area.current, ({ x, y }) =>
                onChange({ crop: resizeCropFromCorner(crop, corner, x, y) }),
              )
            }
            className={cn('absolute grid size-8 -translate-1/2 place-items-center', position)}
          >
            <span className="size-3.5 rounded-full bg-white shadow-raised ring-1 ring-black/45" />
          </span>
        ))}
      </div>
    </div>
  )
}
