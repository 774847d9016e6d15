/*
 * Shows the picture on a canvas with a toolbar and turns presses, drags and arrow keys into calls
 * on the shared edit. Pointer positions are first converted to pixels of the picture, since
 * selections and poses are counted in them. While selecting, a press asks for the object at that
 * point; otherwise it can start a drag. Each new pose comes back through the edit state and
 * redraws the whole canvas.
 */
import { Eye, ImageIcon, SquareDashed } from 'lucide-react'
import { type KeyboardEvent, type PointerEvent, useLayoutEffect, useRef, useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'
import { cn } from '@/frontend/lib/styling/cn'
import { StudioHero } from '../studio-hero'
import { StudioToolbar, StudioToolbarButton } from '../studio-toolbar'
import { drawObjectComposite, drawOutline } from './object-picture'
import { movedPose, rectCorners, resizedPose, transformObjectBounds } from './object-pose'
import type { ObjectEdit } from './use-object-edit'

/** How near to a corner a press takes hold of it, on the screen. */
const reach = 12

const arrows = new Map([
  ['ArrowLeft', { x: -1, y: 0 }],
  ['ArrowRight', { x: 1, y: 0 }],
  ['ArrowUp', { x: 0, y: -1 }],
  ['ArrowDown', { x: 0, y: 1 }],
])

/** The picture, in which the object is clicked, dragged and pulled larger. */
export function ObjectStage({ edit, onBack }: { edit: ObjectEdit; onBack: () => void }) {
  const { picture, object, isBusy, hasChanges, savedUrl } = edit
  const { hasOutline, setOutline, showsOriginal, setShowsOriginal } = edit
  const copy = useStudioCopy()
  const chip = showsOriginal ? copy('Original') : copy(hasChanges ? 'Preview' : 'Source image')
  return (
    <>
      <StudioHero
        emptyTitle=""
        busy={isBusy}
        busyLabel={copy(edit.busyLabel)}
        media={picture ? <ObjectCanvas edit={edit} picture={picture} /> : !edit.error && <Spinner />}
      >
        <span className="pointer-events-none absolute top-3 left-3 rounded-full bg-glass px-2.5 py-1 text-ui-12 font-medium text-white backdrop-blur-md">
          {chip}
        </span>
      </StudioHero>
      <StudioToolbar label={copy('Object edit actions')}>
        <StudioToolbarButton
          icon={<ImageIcon aria-hidden />}
          label={copy('Image editor')}
          disabled={isBusy}
          onClick={onBack}
        />
        {object && !showsOriginal && !savedUrl && (
          <StudioToolbarButton
            icon={<SquareDashed aria-hidden />}
            label={copy('Selection outline')}
            pressed={hasOutline}
            onClick={() => setOutline(!hasOutline)}
          />
        )}
        <StudioToolbarButton
          icon={<Eye aria-hidden />}
          label={copy(showsOriginal ? 'Show preview' : 'Show original')}
          pressed={showsOriginal}
          disabled={!hasChanges || isBusy}
          onClick={() => setShowsOriginal(!showsOriginal)}
        />
      </StudioToolbar>
    </>
  )
}

function ObjectCanvas({ edit, picture }: { edit: ObjectEdit; picture: ImageBitmap }) {
  const { object, pose, changePose, isBusy, isSelecting, hasOutline, showsOriginal, savedUrl } = edit
  const copy = useStudioCopy()
  const canvas = useRef<HTMLCanvasElement>(null)
  // Zero until the observer first reports; until then pixel falls back to 1 and the canvas is
  // drawn one pixel wide.
  const [shownWidth, setShownWidth] = useState(0)
  /** One of the screen, in pixels of the picture. */
  const pixel = picture.width / (shownWidth || picture.width)
  const canMove = object?.background !== undefined && !isSelecting && !isBusy && !showsOriginal

  // Watches the laid-out width, which the style sets. The drawing size assigned in the next effect
  // doesn't alter it, so the two effects can't set each other off in a loop.
  useLayoutEffect(() => {
    const element = canvas.current
    if (!element) return undefined
    const watch = new ResizeObserver(() => setShownWidth(element.clientWidth))
    watch.observe(element)
    return () => watch.disconnect()
  }, [])

  // Setting the size of a canvas empties it, so sizing and drawing belong together. In a layout
  // effect both happen before the browser paints, and no blank frame shows.
  useLayoutEffect(() => {
    if (!canvas.current) return
    const shown = showsOriginal ? undefined : object
    // Draws as many device pixels as are shown, but no more than the picture has. At a device
    // ratio of 2 and a shown width of 600, a picture 2000 wide gets a canvas of 1200, and one 800
    // wide keeps 800.
    const width = Math.min(picture.width, Math.round(shownWidth * devicePixelRatio) || 1)
    canvas.current.width = width
    canvas.current.height = Math.max(1, Math.round((width * picture.height) / picture.width))
    drawObjectComposite(canvas.current, picture, shown, pose)
    // Has to follow the composite, which would paint over it and which leaves the transform set
    // that lets the outline be drawn in pixels of the picture.
    if (shown && hasOutline && !savedUrl) drawOutline(canvas.current, shown, pose, pixel)
  }, [picture, object, pose, showsOriginal, hasOutline, savedUrl, pixel, shownWidth])

  // A picture 2000 wide shown at 500 has four of its pixels to one of the screen, so a press 100
  // from the left edge gives x = 400.
  const pixelAt = ({ clientX, clientY }: { clientX: number; clientY: number }): Point => {
    const box = canvas.current?.getBoundingClientRect() ?? new DOMRect(0, 0, 1, 1)
    return {
      x: Math.round(((clientX - box.left) * picture.width) / box.width),
      y: Math.round(((clientY - box.top) * picture.height) / box.height),
    }
  }
  const press = (event: PointerEvent<HTMLCanvasElement>) => {
    if (event.button !== 0 || isBusy || showsOriginal) return
    const from = pixelAt(event)
    if (isSelecting) {
      const { width, height } = picture
      // Rounding can give the width itself, one past the last pixel: with a width of 1000, 1000
      // becomes 999.
      void edit.selectAt({ x: Math.min(width - 1, from.x), y: Math.min(height - 1, from.y) })
      return
    }
    // With the outline switched off a press takes hold of nothing, though the arrow keys still
    // move the object.
    if (!canMove || !object || !hasOutline) return
    const { bounds } = object.selection
    const frame = transformObjectBounds(bounds, pose)
    const corners = rectCorners(frame)
    // Both sides are in pixels of the picture, so with four of them to one of the screen a corner
    // is caught within 48. Corners come before the inside test, as their reach extends beyond the
    // frame.
    const corner = corners.findIndex(({ x, y }) => Math.hypot(x - from.x, y - from.y) <= reach * pixel)
    const isInside =
      from.x >= frame.x &&
      from.x <= frame.x + frame.width &&
      from.y >= frame.y &&
      from.y <= frame.y + frame.height
    if (corner < 0 && !isInside) return

    // Corner 1 has corner 2 as its anchor. Without a corner the index is 4, which is undefined,
    // and the drag becomes a move.
    const anchor = corners[3 - corner]
    const { currentTarget: element } = event
    // With the capture, moves keep arriving when the pointer leaves the canvas. Its loss, on
    // release or cancel, ends the drag.
    element.setPointerCapture(event.pointerId)
    // Keeps the pose and the point of the press, so each move is reckoned from the start of the
    // drag and rounding doesn't add up.
    const follow = (move: globalThis.PointerEvent) => {
      const to = pixelAt(move)
      changePose(
        corner < 0 || !anchor ? movedPose(pose, from, to) : resizedPose(pose, bounds, anchor, from, to),
      )
    }
    element.addEventListener('pointermove', follow)
    const letGo = () => element.removeEventListener('pointermove', follow)
    element.addEventListener('lostpointercapture', letGo, { once: true })
  }
  const nudge = (event: KeyboardEvent) => {
    const step = arrows.get(event.key)
    // Other keys pass through untouched, so Tab still leaves the canvas.
    if (!step || !canMove) return
    // The dialog would scroll as well.
    event.preventDefault()
    event.stopPropagation()
    // Counted in pixels of the picture, so on a picture shown smaller one step may be less than a
    // pixel of the screen.
    const far = event.shiftKey ? 10 : 1
    changePose({ ...pose, x: pose.x + step.x * far, y: pose.y + step.y * far })
  }

  // Lets the width be limited by the height available. In a box of 1000 by 400, with a window tall
  // enough, a picture of 1600 by 800 is shown min(1000, 400 * 2, 1600) = 800 wide.
  const ratio = picture.width / picture.height
  return (
    <div className="absolute inset-0 grid place-items-center [container-type:size]" data-no-sheet-drag="">
      <canvas
        ref={canvas}
        role="application"
        tabIndex={0}
        aria-label={copy('Object selection and placement')}
        onPointerDown={press}
        onKeyDown={nudge}
        style={{
          width: `min(100cqw, min(100cqh, 66vh) * ${ratio}, ${picture.width}px)`,
          aspectRatio: ratio,
        }}
        className={cn(
          'media-transparency-grid touch-none select-none',
          isSelecting && !isBusy && 'cursor-crosshair',
          canMove && 'cursor-grab active:cursor-grabbing',
        )}
      />
    </div>
  )
}
