import { useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

export const largestZoom = 20

/** Room around a picture that fits into its viewport. */
const margin = 32

/** Shows a picture as large as its viewport allows, or larger, which then scrolls. The middle stays where it is. */
export function useStageZoom(picture: { width: number; height: number } | undefined) {
  const viewport = useRef<HTMLDivElement>(null)
  const frame = useRef<HTMLDivElement>(null)
  const [room, setRoom] = useState({ width: 0, height: 0 })
  const [zoom, setZoom] = useState(1)

  useLayoutEffect(() => {
    const element = viewport.current
    if (!element) return undefined
    const watch = new ResizeObserver(() =>
      // Without its scroll bars, or they would come and go for ever.
      setRoom({ width: element.offsetWidth, height: element.offsetHeight }),
    )
    watch.observe(element)
    return () => watch.disconnect()
  }, [])

  const { width = 1, height = 1 } = picture ?? {}
  const fit = Math.max(0, Math.min((room.width - margin) / width, (room.height - margin) / height, 1))
  const shown = {
    width: Math.max(1, Math.round(width * fit * zoom)),
    height: Math.max(1, Math.round(height * fit * zoom)),
  }

  const zoomBy = (factor: number) => {
    if (!viewport.current || !frame.current) return
    const outer = viewport.current.getBoundingClientRect()
    const [x, y] = [outer.left + outer.width / 2, outer.top + outer.height / 2]
    const before = frame.current.getBoundingClientRect()
    // In steps of a quarter.
    const next = Math.min(largestZoom, Math.max(1, Math.round(zoom * factor * 4) / 4))
    flushSync(() => setZoom(next))
    const after = frame.current.getBoundingClientRect()
    viewport.current.scrollBy({
      left: after.left + ((x - before.left) / before.width) * after.width - x,
      top: after.top + ((y - before.top) / before.height) * after.height - y,
      behavior: 'instant',
    })
  }

  return { viewport, frame, room, zoom, zoomBy, fitImage: () => setZoom(1), shown }
}

export type StageZoom = ReturnType<typeof useStageZoom>
