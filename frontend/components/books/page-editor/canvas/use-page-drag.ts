/*
 * Turns a press on the canvas into a gesture that is shown while it lasts and takes effect at its
 * end. Both pull and drawMarquee run through follow, which starts followPress and hears from it
 * about moves and how the press ended. A pull shows its result as draggedPage in the editor, and
 * changes the document only on 'done'. A marquee leaves the editor alone and hands its corners to
 * the caller.
 */
import { type PointerEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { type CanvasDrag, draggedPage } from '@/frontend/lib/books/page-editor/canvas-drag'
import type { Pull } from '@/frontend/lib/books/page-editor/pull'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { SnapGuide } from '@/frontend/lib/books/pages/snap-layer-bounds'
import type { Point } from '@/frontend/lib/records/page'
import { followPress } from './follow-press'

/**
 * Two opposite corners in pixels of the page, in the order they were drawn: `to` can lie left of
 * `from` or above it.
 */
export interface CanvasMarquee {
  from: Point
  to: Point
}

/** What is shown of a gesture beside the page itself. */
interface Gesture {
  drag?: CanvasDrag
  guides?: readonly SnapGuide[]
  marquee?: CanvasMarquee
}

/**
 * Pulls layers, handles and gutters. Until the pointer is let go, the page only looks as if it had changed: so each
 * gesture is one step, Escape leaves no trace of it, and nothing that arrives meanwhile is lost.
 */
export function usePageDrag(surface: RefObject<HTMLElement | null>) {
  const { getState, actions } = useOpenPageEditor()
  const [gesture, setGesture] = useState<Gesture>()
  // Set as long as a gesture runs, so it is the lock against a second one as well as the way to
  // end it. A ref changes at once, where state would wait for the next render.
  const breakOff = useRef<() => void>(undefined)
  useEffect(() => () => breakOff.current?.(), [])

  // On a surface 400 wide that shows a page 800 wide, a pointer 100 from the left edge is at x
  // 200. The surface is measured at each call, so scrolling and zooming in between are accounted
  // for. Points outside the page are not clamped and can be negative.
  const pagePoint = ({ clientX, clientY }: { clientX: number; clientY: number }): Point => {
    const page = activePage(getState())
    const box = surface.current?.getBoundingClientRect()
    if (!page || !box) return { x: 0, y: 0 }
    return {
      x: ((clientX - box.left) / Math.max(1, box.width)) * page.widthPx,
      y: ((clientY - box.top) / Math.max(1, box.height)) * page.heightPx,
    }
  }

  /** One gesture at a time: whatever else is pressed meanwhile is left alone. */
  function follow(
    press: PointerEvent,
    onPull: (from: Point, move: globalThis.PointerEvent) => void,
    onEnd: Parameters<typeof followPress>[2]['onEnd'],
  ) {
    // A press that is turned away here still travels on to the elements around, as its propagation
    // is stopped only afterwards.
    if (press.button !== 0 || breakOff.current || !surface.current) return
    press.stopPropagation()
    const from = pagePoint(press)
    breakOff.current = followPress(press, surface.current, {
      onPull: (move) => onPull(from, move),
      // The lock opens before onEnd runs, so even if that throws, the next press can start a
      // gesture.
      onEnd: (end) => {
        breakOff.current = undefined
        onEnd(end)
        setGesture(undefined)
      },
    })
  }

  function pull(press: PointerEvent, drag: CanvasDrag, onClick?: () => void) {
    let way: Pull | undefined
    follow(
      press,
      (from, move) => {
        const state = getState()
        const page = activePage(state)
        if (!page) return
        // The way runs from the first point to the pointer, not from the last move. Snapping and
        // Shift are looked up at each move, so they can change during the pull.
        way = { from, to: pagePoint(move), isSnapping: state.snapEnabled, isStepped: move.shiftKey }
        const dragged = draggedPage(page, drag, way)
        actions.show({ draggedPage: dragged.page })
        setGesture({ drag, guides: dragged.guides })
      },
      (end) => {
        const last = way
        actions.show({ draggedPage: undefined })
        // The drag is worked out again on the page as it is now, instead of storing the preview.
        // That keeps whatever changed in the document during the pull. With any other end, taking
        // the preview away is enough.
        if (end === 'done' && last) actions.updateActivePage((page) => draggedPage(page, drag, last).page)
        if (end === 'click') onClick?.()
      },
    )
  }

  function drawMarquee(press: PointerEvent, onDrawn: (marquee: CanvasMarquee) => void, onClick: () => void) {
    let marquee: CanvasMarquee | undefined
    follow(
      press,
      (from, move) => {
        marquee = { from, to: pagePoint(move) }
        setGesture({ marquee })
      },
      (end) => {
        if (end === 'done' && marquee) onDrawn(marquee)
        if (end === 'click') onClick()
      },
    )
  }

  return { gesture, pagePoint, pull, drawMarquee }
}

export type PageDrag = ReturnType<typeof usePageDrag>
