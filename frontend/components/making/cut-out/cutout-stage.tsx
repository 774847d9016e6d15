/*
 * Shows the cut-out in a scrolling viewport and turns presses on it into panning, painting or a
 * selection. The draw callback paints the visible part through showVisiblePart and remembers the
 * result in a ref; during a stroke, showChange uses that result to redraw just the painted area.
 * The press handler picks the action by tool, and both panning and painting leave the rest of the
 * gesture to follow.
 */
import { type PointerEvent, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { paintStroke, type Point } from '@/frontend/lib/making/masks/paint-stroke'
import { cn } from '@/frontend/lib/styling/cn'
import { BrushRing } from './brush-ring'
import { showChange, type ShownPart, showVisiblePart } from './cutout-view'
import { StageZoomBar } from './stage-zoom-bar'
import { SubjectBoxes } from './subject-boxes'
import type { Cutout, CutoutTool } from './use-cutout'
import { useStageZoom } from './use-stage-zoom'

/**
 * The hint stands above the stage, the label names the canvas for screen readers. The two painting
 * tools hide the cursor because BrushRing takes its place.
 */
const tools: Record<CutoutTool, { hint: string; label: string; cursor: string }> = {
  pan: {
    hint: text('Drag to move around the image'),
    label: text('Drag to pan the image'),
    cursor: 'cursor-grab active:cursor-grabbing',
  },
  select: {
    hint: text('Click a missing object to add it'),
    label: text('Click an object to add it to the cutout'),
    cursor: 'cursor-crosshair',
  },
  keep: {
    hint: text('Click the subject to clear leftover background'),
    label: text('Click the subject to remove leftover background'),
    cursor: 'cursor-crosshair',
  },
  remove: {
    hint: text('Click unwanted background to remove it'),
    label: text('Click unwanted background to remove it'),
    cursor: 'cursor-crosshair',
  },
  add: {
    hint: text('Paint directly on the edge'),
    label: text('Paint on the cutout to refine it'),
    cursor: 'cursor-none',
  },
  erase: {
    hint: text('Paint directly on the edge'),
    label: text('Paint on the cutout to refine it'),
    cursor: 'cursor-none',
  },
}

/** The picture as far as it is selected, where it can be clicked and painted. */
export function CutoutStage({ cutout, brushSize }: { cutout: Cutout; brushSize: number }) {
  const { picture, mask, tool, isBusy } = cutout
  const copy = useStudioCopy()
  const stage = useStageZoom(picture)
  const { viewport, frame, room, zoom, shown } = stage
  const canvas = useRef<HTMLCanvasElement>(null)
  // What the last draw showed. It is a ref because a running stroke reads it between renders.
  const part = useRef<ShownPart>(undefined)
  const [pointer, setPointer] = useState<Point>()
  const paints = tool === 'add' || tool === 'erase'

  const draw = useCallback(() => {
    // Before the picture is loaded and room has a width there is nothing to lay out. The callback
    // changes with both, so the effect below draws again then.
    if (!canvas.current || !frame.current || !viewport.current || !picture || room.width === 0) return
    const [inner, outer] = [frame.current, viewport.current].map((part) => part.getBoundingClientRect())
    if (!inner || !outer) return
    // Where the corner of the viewport lies within the frame, in screen pixels. A frame at left
    // -200 in a viewport at left 100 gives x 300. A picture smaller than the viewport gives
    // negative values, which visibleSpan clamps.
    const hidden = { x: outer.left - inner.left, y: outer.top - inner.top }
    const seen = { ...hidden, ...room }
    // Handing back the last part lets its scaled picture be used again when place, scale and
    // canvas size are the same and just the mask has changed.
    part.current = showVisiblePart(canvas.current, picture, mask, shown.width, seen, part.current)
  }, [picture, mask, shown.width, room, frame, viewport])
  // A layout effect draws before the browser paints, so a new zoom or mask does not appear with
  // the old canvas for a moment.
  useLayoutEffect(draw, [draw])

  // Turns a pointer position into a pixel of the picture. The measured box already includes zoom
  // and scrolling: with a box 500 wide at left 100, clientX 350 is pixel 500 of a picture 1000
  // wide. Clamping matters because a captured drag may leave the frame.
  const pixelAt = ({ clientX, clientY }: { clientX: number; clientY: number }): Point => {
    const { width = 1, height = 1 } = picture ?? {}
    const box = frame.current?.getBoundingClientRect() ?? new DOMRect(0, 0, 1, 1)
    return {
      x: Math.min(width - 1, Math.max(0, Math.round(((clientX - box.left) / box.width) * width))),
      y: Math.min(height - 1, Math.max(0, Math.round(((clientY - box.top) / box.height) * height))),
    }
  }
  const paint = (press: PointerEvent<HTMLElement>, mode: 'add' | 'erase') => {
    // The returned mask is the very object that is now in the state. Moves paint into it without a
    // render, which is why showChange has to bring the canvas up to date. Without a mask there is
    // nothing to paint on.
    const painted = cutout.beginStroke()
    if (!painted || !picture) return
    // The brush is measured on the screen, the stroke in the picture: 24 pixels on a picture 2000
    // wide and shown at 500 become 96.
    const width = (brushSize * picture.width) / shown.width
    let from = pixelAt(press)
    const paintTo = (to: Point) => {
      const changed = paintStroke(painted, { from, to, width, mode })
      // The part is read anew for each move, since a redraw during the stroke replaces it.
      if (canvas.current && part.current) showChange(canvas.current, painted, part.current, changed)
      from = to
    }
    // The press itself counts as a stroke from a point to the same point, so painting does not
    // wait for a move.
    paintTo(from)
    follow(press, (move) => paintTo(pixelAt(move)))
  }
  const pan = (press: PointerEvent<HTMLElement>) => {
    // Each move is measured from the press and from these offsets, so errors do not add up.
    // Pressing at 300 and moving to 250 scrolls 50 pixels further right.
    const start = { left: viewport.current?.scrollLeft ?? 0, top: viewport.current?.scrollTop ?? 0 }
    const scroll = (move: globalThis.PointerEvent) =>
      viewport.current?.scrollTo({
        left: start.left - (move.clientX - press.clientX),
        top: start.top - (move.clientY - press.clientY),
        behavior: 'instant',
      })
    follow(press, scroll, 4)
  }
  // Of the clicking tools, select combines its result as 'add', while keep and remove pass on
  // their own names.
  const press = (event: PointerEvent<HTMLElement>) => {
    if (isBusy || event.button !== 0) return
    if (tool === 'pan') pan(event)
    else if (tool === 'add' || tool === 'erase') paint(event, tool)
    else void cutout.selectAt(pixelAt(event), tool === 'select' ? 'add' : tool)
  }

  return (
    <div className="flex min-h-0 min-w-0 flex-1 flex-col max-md:min-h-[45dvh]">
      <div className="flex min-h-12 shrink-0 flex-wrap items-center justify-between gap-x-4 gap-y-1 border-b border-hairline px-4 py-1.5">
        <p className="text-ui-12 text-ink-2">{copy(tools[tool].hint)}</p>
        <StageZoomBar stage={stage} isPanning={tool === 'pan'} onPan={() => cutout.setTool('pan')} />
      </div>
      <div
        ref={viewport}
        onScroll={draw}
        data-no-sheet-drag=""
        className="relative flex min-h-0 flex-1 touch-none overflow-auto overscroll-contain bg-surface-2 p-4 select-none"
      >
        {!picture && !cutout.error && <Spinner className="m-auto" />}
        <div
          ref={frame}
          hidden={!picture}
          onPointerDown={press}
          onPointerMove={({ clientX, clientY, currentTarget }) => {
            // The ring is placed inside the frame and needs screen pixels from its corner, not the
            // picture pixels of pixelAt.
            const box = currentTarget.getBoundingClientRect()
            if (paints) setPointer({ x: clientX - box.left, y: clientY - box.top })
          }}
          onPointerLeave={() => setPointer(undefined)}
          style={{ ...shown, backgroundSize: `${48 * zoom}px ${48 * zoom}px` }}
          className="media-transparency-grid relative m-auto shrink-0"
        >
          <canvas
            ref={canvas}
            role="img"
            aria-label={copy(tools[tool].label)}
            className={cn('absolute', isBusy ? 'cursor-progress' : tools[tool].cursor)}
          />
          {cutout.showsBoxes && tool === 'pan' && picture && (
            <SubjectBoxes cutout={cutout} picture={picture} />
          )}
          {paints && pointer && !isBusy && <BrushRing at={pointer} size={brushSize} />}
        </div>
      </div>
    </div>
  )
}

/**
 * Calls `move` for as long as the pointer stays down, wherever it goes. It may first move by `slack` pixels: without a drag,
 * a press belongs to the button below it.
 */
function follow(press: PointerEvent<HTMLElement>, move: (event: globalThis.PointerEvent) => void, slack = 0) {
  const { currentTarget: element, pointerId, clientX, clientY } = press
  // One abort takes away all three listeners when the gesture ends.
  const listening = new AbortController()
  const { signal } = listening
  const stop = () => listening.abort()
  // Capture keeps the moves coming when the pointer leaves the element. With slack it has to wait,
  // as it would also draw the click away from a button inside.
  if (slack === 0) element.setPointerCapture(pointerId)
  const drag = (event: globalThis.PointerEvent) => {
    // Before capture, a release outside the element goes unnoticed here. The next move without a
    // pressed button ends the gesture instead.
    if (event.buttons === 0) stop()
    else if (element.hasPointerCapture(pointerId)) move(event)
    else if (Math.hypot(event.clientX - clientX, event.clientY - clientY) > slack) {
      // This move just captures; later ones reach the callback. With a slack of 4, going 3 across
      // and 4 down makes 5 and is enough.
      element.setPointerCapture(pointerId)
    }
  }
  element.addEventListener('pointermove', drag, { signal })
  element.addEventListener('pointerup', stop, { signal })
  element.addEventListener('pointercancel', stop, { signal })
}
