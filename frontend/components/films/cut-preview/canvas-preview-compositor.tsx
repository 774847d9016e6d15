// The typeface of new titles, in all scripts. The film is made with the same files.
import 'inter-ui/inter.css'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { StoredTimeline, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { planOverlay } from '@/frontend/lib/films/cut-document/overlay-plan'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { createOverlayPainter } from './overlay-painter'

interface CanvasPreviewCompositorProps {
  timeline: StoredTimeline | undefined
  media?: readonly TimelineMedia[]
  /** Asked anew for every picture, so that titles move as smoothly as the video below them. */
  currentTime: () => number
}

const noMedia: readonly TimelineMedia[] = []

/** Titles, captions and pictures over the preview. They fill their parent, which is one frame of the film. */
export function CanvasPreviewCompositor(props: CanvasPreviewCompositorProps) {
  const { media = noMedia } = props
  const canvas = useRef<HTMLCanvasElement>(null)
  const shown = useRef(props)
  const [painter] = useState(createOverlayPainter)

  useLayoutEffect(() => {
    shown.current = props
  })
  useEffect(() => painter.loadPictures(media), [painter, media])
  useEffect(() => {
    const { fonts } = document
    void ensureDisplayFontsLoaded().then(painter.repaint)
    fonts.addEventListener('loadingdone', painter.repaint)
    return () => fonts.removeEventListener('loadingdone', painter.repaint)
  }, [painter])
  useEffect(() => {
    const draw = () => {
      next = requestAnimationFrame(draw)
      const { timeline, media = noMedia, currentTime } = shown.current
      if (canvas.current) {
        painter.paint(canvas.current, (size) => planOverlay(timeline, currentTime(), media, size))
      }
    }
    let next = requestAnimationFrame(draw)
    return () => cancelAnimationFrame(next)
  }, [painter])

  return <canvas ref={canvas} aria-hidden className="pointer-events-none absolute inset-0 size-full" />
}
