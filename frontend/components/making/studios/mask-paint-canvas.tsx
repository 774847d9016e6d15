import { useEffect, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { type MaskPainting, MaskSurface } from './mask-paint/mask-surface'

interface MaskPaintCanvasProps extends MaskPainting {
  sourceImageUrl: string
  className?: string
  minHeight?: number | string
  /** Given, the painter takes the room that there is. */
  maxHeight?: number | string
}

/** Paints over a picture where something is to happen. */
export function MaskPaintCanvas(props: MaskPaintCanvasProps) {
  const { sourceImageUrl, className, minHeight = 360, maxHeight, ...painting } = props
  const copy = useStudioCopy()
  const [size, setSize] = useState<{ width: number; height: number }>()
  const ratio = size ? size.width / size.height : 16 / 9
  const frame = useRef<HTMLDivElement>(null)

  // Boards around it listen for presses themselves, so React's own events would come too late to keep them still.
  useEffect(() => {
    const element = frame.current
    const keep = (event: Event) => event.stopPropagation()
    const presses = ['pointerdown', 'mousedown', 'touchstart']
    for (const name of presses) element?.addEventListener(name, keep, { passive: true })
    return () => {
      for (const name of presses) element?.removeEventListener(name, keep)
    }
  }, [])

  const fillsRoom = maxHeight !== undefined
  return (
    <div
      ref={frame}
      data-no-sheet-drag=""
      style={{ minHeight, maxHeight, aspectRatio: fillsRoom ? undefined : ratio }}
      className={cn('grid w-full place-items-center [container-type:size]', fillsRoom && 'h-full', className)}
    >
      {sourceImageUrl ? (
        // The picture's own box, whatever shape the frame has: else the mask would cover the bars beside it.
        <div
          style={{ width: `min(100cqw, 100cqh * ${ratio})`, aspectRatio: ratio }}
          className="relative overflow-hidden"
        >
          <img
            src={normalizeMediaUrl(sourceImageUrl)}
            alt={copy('Mask source')}
            draggable={false}
            onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
              setSize({ width: width || 16, height: height || 9 })
            }
            className="media-transparency-grid absolute inset-0 size-full select-none"
          />
          {size && <MaskSurface key={`${size.width} × ${size.height}`} {...size} {...painting} />}
        </div>
      ) : (
        <p className="text-ui-13 text-ink-2">{copy('No image selected.')}</p>
      )}
    </div>
  )
}
