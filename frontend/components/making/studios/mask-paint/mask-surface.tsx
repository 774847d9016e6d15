import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { BrushRing } from '@/frontend/components/making/cut-out/brush-ring'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'
import { loadImageElement } from '@/frontend/lib/media/canvas'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { drawMask, type MaskDrawMode, maskOf, paintStroke } from './painted-mask'

/** Longest side of a mask. It need not be as fine as its picture. */
const finest = 1280
const coarsest = 64

export interface MaskPainting {
  /** The present mask; the owner gives back what was reported last. */
  maskImageUrl: string
  /** Receives a black-and-white PNG as a data address, at the end of each stroke. */
  onMaskChange: (mask: string) => void
  drawMode: MaskDrawMode
  /** In pixels of the screen. */
  brushSize: number
}

interface MaskSurfaceProps extends MaskPainting {
  /** Of the picture below. */
  width: number
  height: number
}

export function MaskSurface(props: MaskSurfaceProps) {
  const { maskImageUrl, brushSize, width, height } = props
  const canvas = useRef<HTMLCanvasElement>(null)
  const [pointer, setPointer] = useState<Point & { zoom: number }>()
  /** The mask that the canvas shows. What comes back of the last stroke must not wipe the next one. */
  const shown = useRef('')
  const scale = finest / Math.max(width, height)

  useEffect(() => {
    const element = canvas.current
    if (!element || maskImageUrl === shown.current) return undefined
    shown.current = maskImageUrl
    drawMask(element)
    if (!maskImageUrl) return undefined
    let isCurrent = true
    loadImageElement(normalizeMediaUrl(maskImageUrl)).then(
      (mask) => isCurrent && drawMask(element, mask),
      (failure: unknown) => console.warn('Could not load the mask:', failure),
    )
    return () => void (isCurrent = false)
  }, [maskImageUrl])

  const press = useEffectEvent((event: PointerEvent) => {
    const element = canvas.current
    if (!element || event.button !== 0) return
    event.preventDefault()
    paintStroke(element, event, { mode: props.drawMode, size: brushSize }, () => {
      shown.current = maskOf(element)
      if (!shown.current) drawMask(element)
      props.onMaskChange(shown.current)
    })
  })
  useEffect(() => {
    const element = canvas.current
    const paint = (event: PointerEvent) => press(event)
    element?.addEventListener('pointerdown', paint)
    return () => element?.removeEventListener('pointerdown', paint)
  }, [])

  return (
    <>
      <canvas
        ref={canvas}
        width={Math.max(coarsest, Math.round(width * scale))}
        height={Math.max(coarsest, Math.round(height * scale))}
        onPointerMove={({ clientX, clientY, currentTarget }) => {
          const box = currentTarget.getBoundingClientRect()
          // The board around it may be zoomed, and would zoom the ring as well.
          const zoom = box.width / currentTarget.offsetWidth
          setPointer({ x: (clientX - box.left) / zoom, y: (clientY - box.top) / zoom, zoom })
        }}
        onPointerLeave={() => setPointer(undefined)}
        // The outline keeps white strokes visible on white pictures.
        className="absolute inset-0 size-full cursor-none touch-none opacity-80 drop-shadow-[0_0_1px_rgb(0_0_0/90%)]"
      />
      {pointer && <BrushRing at={pointer} size={brushSize / pointer.zoom} />}
    </>
  )
}
