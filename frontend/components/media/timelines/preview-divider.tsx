/*
 * Lets the height of a preview be changed by dragging the separator below it, or with the up and
 * down arrow keys. Both ways end in one function that holds the wanted height within limits and
 * hands it to the parent, which owns the height. The height in force is read back from the
 * preview's element, and a ResizeObserver copies it into state for screen readers.
 */
import { type KeyboardEvent, type PointerEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const lowestPreview = 180
const highestPreview = 600
/** What the timeline below keeps. */
const timelineHeight = 240
const step = 20

/** Lies below the preview and sets its height, in pixels; undefined stands for the usual one. */
export function PreviewDivider({
  preview,
  onResize,
}: {
  preview: RefObject<HTMLElement | null>
  onResize: (height: number | undefined) => void
}) {
  const copy = useStudioCopy()
  /** What lies between the pointer and the height that it sets. */
  const offset = useRef(0)
  const heightNow = () => preview.current?.offsetHeight ?? 300
  const [height, setHeight] = useState<number>()
  useEffect(() => {
    const observer = new ResizeObserver(() => setHeight(preview.current?.offsetHeight))
    if (preview.current) observer.observe(preview.current)
    return () => observer.disconnect()
  }, [preview])

  // The lower limit is applied last and so wins: a parent 400 high leaves room for 160, yet 180 is
  // passed on.
  const resize = (height: number) => {
    const room = (preview.current?.parentElement?.clientHeight ?? window.innerHeight) - timelineHeight
    onResize(Math.max(lowestPreview, Math.min(height, highestPreview, room)))
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const direction = { ArrowUp: -1, ArrowDown: 1 }[event.key]
    if (!direction) return
    event.preventDefault()
    resize(heightNow() + direction * step)
  }
  const follow = (event: PointerEvent) => {
    // Without a captured pointer a move is mere hovering and changes nothing.
    if (event.currentTarget.hasPointerCapture(event.pointerId)) resize(event.clientY + offset.current)
  }
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- A separator that can be moved is a control.
    <div
      role="separator"
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={0}
      aria-orientation="horizontal"
      aria-valuemin={lowestPreview}
      aria-valuemax={highestPreview}
      aria-valuenow={height}
      aria-label={copy('Resize preview and timeline')}
      title={copy('Drag to resize preview and timeline. Double-click to reset.')}
      onPointerDown={(event) => {
        event.currentTarget.setPointerCapture(event.pointerId)
        // Pressed at 400 with a height of 300 this holds -100, so a move to 450 asks for 350 and
        // the divider does not jump to the pointer.
        offset.current = heightNow() - event.clientY
      }}
      onPointerMove={follow}
      onDoubleClick={() => onResize(undefined)}
      onKeyDown={onKeyDown}
      className="group grid h-3 shrink-0 cursor-row-resize touch-none place-items-center focus-visible:-outline-offset-2"
    >
      <span className="h-1 w-10 rounded-full bg-ink/20 transition-colors group-hover:bg-ink/45 motion-reduce:transition-none" />
    </div>
  )
}
