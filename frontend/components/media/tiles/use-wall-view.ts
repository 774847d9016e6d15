import { useLayoutEffect, useRef, useState } from 'react'

const noColumns = { columns: 1, width: 0, gap: 0 }

/** The columns of a wall of tiles, and which of its parts are near the window: there may be thousands of tiles. */
export function useWallView<Wall extends HTMLElement>() {
  const wall = useRef<Wall>(null)
  const [shape, setShape] = useState(noColumns)
  /** How far the wall lies below the window's upper edge, in half windows. */
  const [place, setPlace] = useState(0)

  useLayoutEffect(() => {
    const element = wall.current
    if (!element) return undefined
    const follow = () => setPlace(Math.round(element.getBoundingClientRect().top / (window.innerHeight / 2)))
    const measure = () => {
      const next = shapeOf(element)
      setShape((shape) => (shape.width === next.width && shape.columns === next.columns ? shape : next))
      follow()
    }
    measure()
    const watch = new ResizeObserver(measure)
    watch.observe(element)
    // Whatever scrolls around the wall: the page, or a panel of a dialog.
    window.addEventListener('scroll', follow, { capture: true, passive: true })
    return () => {
      watch.disconnect()
      window.removeEventListener('scroll', follow, { capture: true })
    }
  }, [])

  const half = window.innerHeight / 2
  const [from, to] = [(-place - 1.5) * half, (-place + 3.5) * half]
  return {
    wall,
    shape,
    isNear: ({ top, height }: { top: number; height: number }) =>
      shape.width > 0 && top < to && top + height > from,
  }
}

function shapeOf(wall: HTMLElement) {
  const { gridTemplateColumns, columnGap } = getComputedStyle(wall)
  const tracks = gridTemplateColumns.split(' ')
  return {
    columns: tracks.length,
    width: Number.parseFloat(tracks[0] ?? '') || 0,
    gap: Number.parseFloat(columnGap) || 0,
  }
}
