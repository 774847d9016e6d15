/*
 * Lets a person drag a box over a picture and reports it in the pixels of viewFrame, whatever size
 * the picture has on screen. Pressing stores the first corner, each move reports the box from
 * there to the pointer, and release or cancel forgets the corner. The box is not kept here: it
 * goes out through onMark, comes back as region and is drawn in percentages of the same frame.
 */
import { type PointerEvent, useRef } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { viewFrame } from '@/frontend/lib/sets/building/atlas-camera'
import type { AtlasJobView } from '@/frontend/lib/sets/building/set-job'
import type { EditRegion } from '@/frontend/lib/sets/building/set-job-request'
import { cn } from '@/frontend/lib/styling/cn'

interface EditRegionAreaProps {
  view: AtlasJobView
  /** Among the views that are edited, from 1. */
  number: number
  region: EditRegion | undefined
  disabled: boolean
  onMark: (region: EditRegion) => void
}

/** A view on which a box is drawn around what is to change. */
export function EditRegionArea({ view, number, region, disabled, onMark }: EditRegionAreaProps) {
  const copy = useStudioCopy()
  // The corner where the drag began. Nothing drawn depends on it, so a ref will do. While it is
  // undefined, moving the pointer over the picture marks nothing.
  const start = useRef<readonly [number, number]>(undefined)
  const draw = (event: PointerEvent<HTMLElement>) => {
    if (start.current) onMark(regionBetween(start.current, pixelAt(event)))
  }
  const [x, y, width, height] = region ?? []
  return (
    <div
      data-no-sheet-drag=""
      className={cn(
        'relative touch-none overflow-hidden rounded-control select-none',
        disabled ? 'opacity-60' : 'cursor-crosshair',
      )}
      onPointerDown={(event) => {
        if (event.button !== 0 || disabled) return
        // Keeps move and release events coming here when the pointer leaves the picture, so that a
        // drag can end outside it.
        event.currentTarget.setPointerCapture(event.pointerId)
        start.current = pixelAt(event)
        // Reports a box without width or height at once, so a click without a drag replaces the
        // earlier region by an empty one.
        draw(event)
      }}
      onPointerMove={draw}
      onPointerUp={(event) => {
        draw(event)
        start.current = undefined
      }}
      onPointerCancel={() => {
        // Ends the drag without a last report; the box reported before stays.
        start.current = undefined
      }}
    >
      <MediaFrame src={view.url} alt={copy('Edit view {0}', number)} fit="cover" rounded="none" />
      {region && (
        <span
          aria-hidden
          style={{
            left: percent(x, viewFrame.width),
            top: percent(y, viewFrame.height),
            width: percent(width, viewFrame.width),
            height: percent(height, viewFrame.height),
          }}
          // Two outlines, so that it shows on bright and on dark pictures.
          className="pointer-events-none absolute bg-white/20 inset-ring-2 inset-ring-white outline outline-black/60"
        />
      )}
    </div>
  )
}

const percent = (length = 0, whole: number) => `${(length / whole) * 100}%`

function pixelAt({ currentTarget, clientX, clientY }: PointerEvent<HTMLElement>) {
  // Scales from the screen to the frame: with a frame 1280 wide shown at 640, a pointer 160 from
  // the left edge gives 160 × 1280 / 640 = 320.
  const { left, top, width, height } = currentTarget.getBoundingClientRect()
  return [
    pixelWithin(((clientX - left) * viewFrame.width) / width, viewFrame.width),
    pixelWithin(((clientY - top) * viewFrame.height) / height, viewFrame.height),
  ] as const
}

/**
 * A captured pointer can be outside the picture, so positions are held between 0 and end, both
 * included.
 */
const pixelWithin = (position: number, end: number) => Math.min(end, Math.max(0, Math.round(position)))

/**
 * The corners may come in either order: from [300, 200] to [100, 250] gives x 100, y 200, width
 * 200, height 50.
 */
const regionBetween = (
  [fromX, fromY]: readonly [number, number],
  [toX, toY]: readonly [number, number],
): EditRegion => [Math.min(fromX, toX), Math.min(fromY, toY), Math.abs(toX - fromX), Math.abs(toY - fromY)]
