/*
 * Keeps the zoom of the timeline and scrolls after each change so that one anchored moment stays
 * put. zoomBy records the anchor before it sets the zoom, and the layout effect reads it once the
 * new width is in the page but not yet painted.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import type { LipSyncPlayback } from './playback'

const widest = 500
const narrowest = 20

/** The scale of the timeline, in pixels a second. What the person looks at stays where it is on the screen. */
export function useTimelineZoom(
  scroller: RefObject<HTMLElement | null>,
  content: RefObject<HTMLElement | null>,
  playback: LipSyncPlayback,
) {
  const [zoom, setZoom] = useState(100)
  const anchor = useRef<{ time: number; offset: number }>(undefined)

  useLayoutEffect(() => {
    if (!anchor.current) return
    const { time, offset } = anchor.current
    scroller.current?.scrollTo({ left: time * zoom - offset })
  }, [zoom, scroller])

  const zoomBy = (factor: number) => {
    const view = scroller.current
    if (!view) return
    const room = view.clientWidth - (content.current?.offsetLeft ?? 0)
    const playhead = playback.state().time * zoom - view.scrollLeft
    // The playhead is the anchor while it is in view, otherwise the middle is. At zoom 100,
    // scrolled to 300, a playhead at 5 s has the offset 200; doubling the zoom then scrolls to 5 *
    // 200 - 200 = 800.
    const offset = playhead >= 0 && playhead <= room ? playhead : room / 2
    anchor.current = { time: (view.scrollLeft + offset) / zoom, offset }
    setZoom(Math.min(widest, Math.max(narrowest, zoom * factor)))
  }
  return { zoom, zoomBy }
}
