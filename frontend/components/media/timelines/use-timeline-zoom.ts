import { type RefObject, useLayoutEffect, useRef } from 'react'

const widest = 500
const narrowest = 20

interface TimelineZoom {
  scroller: RefObject<HTMLElement | null>
  content: RefObject<HTMLElement | null>
  /** Pixels a second. */
  zoom: number
  onZoom: (zoom: number) => void
  /** Where the playhead is, in seconds. */
  readTime: () => number
}

/** Changes the scale of a timeline. What the person looks at stays where it is on the screen. */
export function useTimelineZoom({ scroller, content, zoom, onZoom, readTime }: TimelineZoom) {
  const anchor = useRef<{ time: number; offset: number }>(undefined)

  useLayoutEffect(() => {
    if (!anchor.current) return
    const { time, offset } = anchor.current
    scroller.current?.scrollTo({ left: time * zoom - offset })
  }, [zoom, scroller])

  return (factor: number) => {
    const view = scroller.current
    if (!view) return
    const room = view.clientWidth - (content.current?.offsetLeft ?? 0)
    const playhead = readTime() * zoom - view.scrollLeft
    const offset = playhead >= 0 && playhead <= room ? playhead : room / 2
    anchor.current = { time: (view.scrollLeft + offset) / zoom, offset }
    onZoom(Math.min(widest, Math.max(narrowest, zoom * factor)))
  }
}
