/*
 * Turns presses, drags and arrow keys on a track into values from 0 to `max`. Pointer and keys
 * both end in `change`, which clamps before the caller hears of it. No value is kept here: the
 * caller passes the new one back as `value` and draws the track as `children`.
 */
import type { KeyboardEvent, PointerEvent, ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface TrackSliderProps {
  label: string
  value: number
  /** Nothing can be chosen while it is 0. */
  max: number
  /** What an arrow key adds or takes. */
  step: number
  valueText?: string
  isVertical?: boolean
  onChange: (value: number) => void
  onDrag?: (isDragging: boolean) => void
  className?: string
  children: ReactNode
}

/** A track on which a press, a drag and the arrow keys choose a value. Its looks are the caller's. */
export function TrackSlider({
  label,
  value,
  max,
  step,
  valueText,
  isVertical = false,
  onChange,
  onDrag,
  className,
  children,
}: TrackSliderProps) {
  const change = (next: number) => {
    if (max > 0) onChange(Math.min(max, Math.max(0, next)))
  }
  const follow = (event: PointerEvent<HTMLDivElement>) => {
    const { left, bottom, width, height } = event.currentTarget.getBoundingClientRect()
    // Upright, 0 is at the bottom, though `clientY` grows downwards. Lying, a press at 150 on a
    // track that starts at 100 and is 200 wide gives 0.25, which is 15 of a `max` of 60.
    const share = isVertical ? (bottom - event.clientY) / height : (event.clientX - left) / width
    // A track without size divides by 0, and the result is dropped.
    if (Number.isFinite(share)) change(share * max)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const keys = isVertical ? ['ArrowDown', 'ArrowUp'] : ['ArrowLeft', 'ArrowRight']
    // Other keys have index -1, which finds no direction, so they keep their usual effect.
    const direction = [-1, 1][keys.indexOf(event.key)]
    if (!direction) return
    event.preventDefault()
    change(value + direction * step)
  }
  return (
    <div
      role="slider"
      tabIndex={0}
      aria-label={label}
      aria-orientation={isVertical ? 'vertical' : undefined}
      aria-valuemin={0}
      aria-valuemax={max}
      aria-valuenow={value}
      aria-valuetext={valueText}
      onPointerDown={(event) => {
        if (event.button !== 0) return
        // Captured, the pointer is followed beyond the track's edges, and losing the capture is
        // what ends the drag.
        event.currentTarget.setPointerCapture(event.pointerId)
        onDrag?.(true)
        follow(event)
      }}
      onPointerMove={(event) => {
        if (event.currentTarget.hasPointerCapture(event.pointerId)) follow(event)
      }}
      onLostPointerCapture={() => onDrag?.(false)}
      onKeyDown={onKeyDown}
      className={cn('cursor-pointer touch-none select-none', className)}
    >
      {children}
    </div>
  )
}
