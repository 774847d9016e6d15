/*
 * Lays two pictures in the same frame and cuts off the upper one at a movable line. A single
 * percentage decides everything: the cut, the place of the handle, which labels show and what a
 * screen reader hears. Pointer and keyboard each work out a new percentage, which is brought into
 * the range 0 to 100 before it is stored.
 */
import { MoveHorizontal } from 'lucide-react'
import { type KeyboardEvent, type PointerEvent, type ReactNode, useRef, useState } from 'react'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

interface ComparisonProps {
  /**
   * Lies on top and is seen to the left of the line.
   */
  original: string
  /**
   * Lies below, uncut, and comes into sight where the original is clipped away.
   */
  upscaled: string
  /** English, marked with `text`. */
  resultLabel?: string
}

const within = (percent: number) => Math.min(100, Math.max(0, percent))

/**
 * The pointer capture itself tells whether a drag is on, so no extra state can fall out of step.
 * The browser releases it after the pointer is lifted or cancelled; mere hovering moves nothing.
 */
const isDragging = ({ currentTarget, pointerId }: PointerEvent) => currentTarget.hasPointerCapture(pointerId)

/** A picture over what became of it, parted by a line that can be dragged. Fills the positioned element around it. */
export function ImageComparisonSlider({
  original,
  upscaled,
  resultLabel = text('Upscaled'),
}: ComparisonProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const frame = useRef<HTMLDivElement>(null)
  /** How much of the width, from the left, shows the original. */
  const [position, setPosition] = useState(50)
  const result = labelWithinSentence(copy(resultLabel), language)

  const follow = ({ clientX }: PointerEvent) => {
    // Measured at each event, so a resized or scrolled frame still gives the right place. With
    // left 100 and width 400, a pointer at 300 gives 50. A frame without width leaves the position
    // as it was, which also avoids dividing by zero.
    const { left = 0, width = 0 } = frame.current?.getBoundingClientRect() ?? {}
    if (width > 0) setPosition(within(((clientX - left) / width) * 100))
  }

  const onKeyDown = (event: KeyboardEvent) => {
    const next = positionAfter(event, position)
    // Other keys, such as Tab, keep their usual effect. Those handled here neither scroll the page
    // nor reach key handlers further up.
    if (next === undefined) return
    event.preventDefault()
    event.stopPropagation()
    setPosition(within(next))
  }
  // At position 30 the original loses 70% from its right side. A label goes when its side gets too
  // narrow: at 5 "Original" is hidden, at 95 the result's label.
  return (
    <div ref={frame} data-testid="image-comparison" className="absolute inset-0 touch-pan-y select-none">
      <img src={upscaled} alt="" draggable={false} className="absolute inset-0 size-full object-contain" />
      <img
        src={original}
        alt=""
        draggable={false}
        style={{ clipPath: `inset(0 ${100 - position}% 0 0)` }}
        className="absolute inset-0 size-full object-contain"
      />
      {position > 8 && <SideLabel className="left-3">{copy('Original')}</SideLabel>}
      {position < 92 && <SideLabel className="right-3">{copy(resultLabel)}</SideLabel>}
      <div
        role="slider"
        tabIndex={0}
        aria-orientation="horizontal"
        aria-label={copy('Compare original and {0}', result)}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(position)}
        aria-valuetext={copy(
          '{0}% original, {1}% {2}',
          Math.round(position),
          Math.round(100 - position),
          result,
        )}
        onKeyDown={onKeyDown}
        onPointerDown={(event) => {
          if (event.button !== 0) return
          // Keeps the moves coming to the handle when the pointer runs ahead of it or leaves the
          // frame.
          event.currentTarget.setPointerCapture(event.pointerId)
          // The line jumps to the pointer at the press, before any movement.
          follow(event)
        }}
        onPointerMove={(event) => isDragging(event) && follow(event)}
        onPointerUp={(event) => isDragging(event) && follow(event)}
        style={{ left: `${position}%` }}
        className="absolute inset-y-0 grid w-11 -translate-x-1/2 cursor-ew-resize touch-none place-items-center outline-offset-[-2px]"
      >
        <span aria-hidden className="absolute inset-y-0 w-0.5 bg-white shadow-[0_0_0_1px_rgb(0_0_0/25%)]" />
        <span
          aria-hidden
          className="relative grid size-9 place-items-center rounded-full bg-white text-black shadow-floating"
        >
          <MoveHorizontal className="size-4" />
        </span>
      </div>
    </div>
  )
}

/**
 * May go past the ends: Shift with the right arrow at 95 gives 105, which the caller cuts to 100.
 * Undefined means that the key has no meaning here.
 */
function positionAfter({ key, shiftKey }: KeyboardEvent, position: number): number | undefined {
  const step = shiftKey ? 10 : 1
  if (key === 'Home') return 0
  if (key === 'End') return 100
  if (key === 'ArrowLeft' || key === 'ArrowDown') return position - step
  return key === 'ArrowRight' || key === 'ArrowUp' ? position + step : undefined
}

const SideLabel = ({ className, children }: { className: string; children: ReactNode }) => (
  <span
    className={cn(
      'pointer-events-none absolute top-3 rounded-full bg-glass px-2.5 py-1 text-ui-12 font-medium text-white backdrop-blur-md',
      className,
    )}
  >
    {children}
  </span>
)
