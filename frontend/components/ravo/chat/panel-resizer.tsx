/*
 * Turns drags and arrow keys on the panel's left edge into new widths for the caller. A press
 * records where the pointer and the width started, moves report widths measured from that point,
 * and losing the pointer capture ends the drag. The width itself lives with the caller, which also
 * has to keep it within the announced 320 to 560.
 */
import { type PointerEvent, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface PanelResizerProps {
  width: number
  onResize: (width: number) => void
  /** The handle was taken hold of, or let go. */
  onDrag: (isDragging: boolean) => void
}

/**
 * The panel grows leftwards, so ArrowLeft widens it: 400 becomes 424.
 */
const keySteps: Record<string, number> = { ArrowLeft: 24, ArrowRight: -24 }

/** The panel's left edge. Its grip is where the pointer is. */
export function PanelResizer({ width, onResize, onDrag }: PanelResizerProps) {
  const copy = useStudioCopy()
  const start = useRef<{ x: number; width: number }>(undefined)

  return (
    <div
      role="separator"
      aria-orientation="vertical"
      aria-label={copy('Resize Ravo panel')}
      aria-valuenow={width}
      aria-valuemin={320}
      aria-valuemax={560}
      tabIndex={0}
      data-ravo-resize-handle=""
      className="group absolute inset-y-0 -left-1 z-1 w-2.5 cursor-col-resize touch-none outline-none max-md:hidden"
      onPointerDown={(event) => {
        if (event.button !== 0) return
        event.preventDefault()
        // With the capture, moves keep arriving here when the pointer outruns the narrow strip.
        event.currentTarget.setPointerCapture(event.pointerId)
        placeGrip(event)
        start.current = { x: event.clientX, width }
        onDrag(true)
      }}
      onPointerMove={(event) => {
        placeGrip(event)
        // Counted from the press, not the last move: pressed at x 1000 with width 400, a pointer
        // at 950 gives 450.
        if (start.current) onResize(start.current.width - (event.clientX - start.current.x))
      }}
      onLostPointerCapture={() => {
        // Comes after a release and after a cancelled pointer alike, so a drag can't stay open.
        start.current = undefined
        onDrag(false)
      }}
      onKeyDown={(event) => {
        const step = keySteps[event.key]
        if (!step) return
        event.preventDefault()
        onResize(width + step)
      }}
    >
      <span className="absolute top-(--ravo-grip-y,50%) left-0.5 h-8 w-1 -translate-y-1/2 rounded-full bg-ink/40 opacity-0 transition-opacity group-hover:opacity-100 group-focus-visible:bg-ravo group-focus-visible:opacity-100 group-active:opacity-100 motion-reduce:transition-none" />
    </div>
  )
}

function placeGrip({ currentTarget, clientY }: PointerEvent<HTMLElement>) {
  const { top, height } = currentTarget.getBoundingClientRect()
  // Keeps the grip's centre 24px from either end: a pointer 5px below the top gives 24.
  const y = Math.min(height - 24, Math.max(24, clientY - top))
  currentTarget.style.setProperty('--ravo-grip-y', `${y}px`)
}
