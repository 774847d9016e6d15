import { useCallback, useEffect, useLayoutEffect, useRef, useState, type WheelEvent } from 'react'
import { fitPageToViewport } from '@/frontend/components/ui/fit-page-to-viewport'
import { clampZoom, shownScale } from '@/frontend/lib/books/page-editor/canvas-zoom'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'

/** Empty room beside a page, so that its edges can be worked on. */
const margin = 56

/** A point of the window, and where it lies on the page, in fractions of it. */
interface Anchor {
  at: Point
  onPage: Point
}

/** Measures the room for the page, fits the page into it, and keeps a point where it is while the page is zoomed. */
export function useViewport({ width, height }: { width: number; height: number }) {
  const editor = useOpenPageEditor()
  const { show } = editor.actions
  const scale = usePageEditor(shownScale)
  const isFitted = usePageEditor(({ zoom }) => zoom === undefined)
  const room = useRef<HTMLDivElement>(null)
  const viewport = useRef<HTMLDivElement>(null)
  const frame = useRef<HTMLDivElement>(null)
  const pointer = useRef<Point>(undefined)
  const anchor = useRef<Anchor>(undefined)
  const [size, setSize] = useState({ width: 0, height: 0 })

  const page = { width: sideOf(width * scale), height: sideOf(height * scale) }
  // Once zoomed, the page may lie anywhere in view, so that the point under the pointer can stay there.
  const around = (side: number) => (isFitted ? margin : Math.max(margin, side - margin))
  const surroundings = {
    width: Math.max(size.width, page.width + 2 * around(size.width)),
    height: Math.max(size.height, page.height + 2 * around(size.height)),
  }

  /** Whatever is drawn next, this point of the page stays where it is. */
  const hold = useCallback((pointOf: (page: DOMRect) => Point) => {
    const page = frame.current?.getBoundingClientRect()
    if (!page) return
    const at = pointOf(page)
    anchor.current = {
      at,
      onPage: { x: (at.x - page.left) / page.width, y: (at.y - page.top) / page.height },
    }
  }, [])

  useLayoutEffect(() => {
    const element = room.current
    if (!element) return undefined
    const measure = () => {
      hold(({ left, top }) => ({ x: left, y: top }))
      setSize({ width: element.clientWidth, height: element.clientHeight })
    }
    measure()
    const watch = new ResizeObserver(measure)
    watch.observe(element)
    return () => watch.disconnect()
  }, [hold])

  useLayoutEffect(() => {
    const isMeasured = Math.min(width, height, size.width, size.height) > 0
    const sides = {
      pageWidth: width,
      pageHeight: height,
      viewportWidth: size.width,
      viewportHeight: size.height,
    }
    show({ fitScale: isMeasured ? fitPageToViewport({ ...sides, padding: 8 }) : 0.25 })
  }, [show, width, height, size])

  // The store tells of a new scale before it is drawn: then it is still known what lies where.
  useEffect(
    () =>
      editor.subscribe((state, before) => {
        if (shownScale(state) === shownScale(before)) return
        const outer = room.current?.getBoundingClientRect() ?? new DOMRect()
        // Whoever zooms by a button means the middle of the view, or what of the page is next to it.
        const middle = (page: DOMRect) => ({
          x: clamp(outer.left + outer.width / 2, page.left, page.right),
          y: clamp(outer.top + outer.height / 2, page.top, page.bottom),
        })
        hold((page) => pointer.current ?? middle(page))
      }),
    [editor, hold],
  )

  useLayoutEffect(() => {
    if (!anchor.current) return
    const { at, onPage } = anchor.current
    anchor.current = undefined
    const page = frame.current?.getBoundingClientRect()
    if (!page || !viewport.current || isFitted) return
    viewport.current.scrollBy({
      left: page.left + onPage.x * page.width - at.x,
      top: page.top + onPage.y * page.height - at.y,
      behavior: 'instant',
    })
  })

  useLayoutEffect(() => {
    const element = viewport.current
    if (!isFitted || !element) return
    element.scrollTo({
      left: (surroundings.width - element.clientWidth) / 2,
      top: (surroundings.height - element.clientHeight) / 2,
      behavior: 'instant',
    })
  }, [isFitted, surroundings.width, surroundings.height])

  // The wheel only ever zooms. What it zooms is decided where it turns: a picture in its frame, or the page.
  useEffect(() => {
    const element = viewport.current
    const keepStill = (event: Event) => event.preventDefault()
    element?.addEventListener('wheel', keepStill, { capture: true, passive: false })
    return () => element?.removeEventListener('wheel', keepStill, { capture: true })
  }, [])

  const zoomAtPointer = ({ clientX, clientY, deltaY }: WheelEvent) => {
    pointer.current = { x: clientX, y: clientY }
    show({ zoom: clampZoom(shownScale(editor.getState()) * Math.exp(-0.0015 * deltaY)) })
    pointer.current = undefined
  }

  return { room, viewport, frame, page, surroundings, isFitted, scale, zoomAtPointer }
}

const sideOf = (length: number) => Math.max(1, Math.round(length))
