/*
 * Draws the playhead and keeps it in view. The playback's time, multiplied by the zoom, gives its
 * place, and each change of that place is checked against the visible part of the scroller.
 */
import { type RefObject, useLayoutEffect, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LipSyncPlayback } from './playback'
import { useLipSyncPlayback } from './use-lip-sync-playback'

/** The line at the moment that the film shows. The timeline turns its page when the line leaves the view. */
export function Playhead({
  playback,
  zoom,
  scroller,
}: {
  playback: LipSyncPlayback
  /**
   * Pixels a second: at a zoom of 40, the moment 12.5 s lies at 500 px.
   */
  zoom: number
  scroller: RefObject<HTMLElement | null>
}) {
  const copy = useStudioCopy()
  const x = useLipSyncPlayback(playback, 'time') * zoom
  const line = useRef<HTMLDivElement>(null)
  const wasInView = useRef(true)

  // A layout effect runs before the browser paints, so the moved line and the turned page appear
  // together.
  useLayoutEffect(() => {
    const view = scroller.current
    if (!view || !line.current) return
    // What precedes the line's container takes up part of the view. With a view of 900 px and an
    // offset of 100, room is 800; from scrollLeft 0, a line at 810 scrolls the view to 730, which
    // leaves it a tenth of the room from the left.
    const room = view.clientWidth - (line.current.offsetParent as HTMLElement).offsetLeft
    const isInView = () => x >= view.scrollLeft && x <= view.scrollLeft + room
    // Somebody who has scrolled elsewhere is left there.
    if (wasInView.current && !isInView()) view.scrollTo({ left: x - room * 0.1 })
    wasInView.current = isInView()
  }, [x, scroller])

  return (
    <div
      ref={line}
      className="pointer-events-none absolute inset-y-0 left-0 z-10 w-px bg-ink"
      style={{ transform: `translateX(${x}px)` }}
    >
      <span
        data-playhead
        title={copy('Drag to move playhead')}
        className="pointer-events-auto sticky top-0 block h-7 w-3 -translate-x-1.5 cursor-ew-resize touch-none"
      >
        <span className="absolute inset-x-0 bottom-0 mx-auto h-4 w-3 rounded-t-[3px] bg-ink [clip-path:polygon(0_0,100%_0,100%_60%,50%_100%,0_60%)]" />
      </span>
    </div>
  )
}
