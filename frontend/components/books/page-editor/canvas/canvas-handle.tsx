import type { PointerEvent } from 'react'
import type { CanvasDrag } from '@/frontend/lib/books/page-editor/canvas-drag'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import { cn } from '@/frontend/lib/styling/cn'

/** What handles of every kind need to know of their layer. */
export interface HandlesProps {
  item: PlacedLayer
  scale: number
  onPull: (press: PointerEvent, drag: CanvasDrag) => void
}

const looks = {
  round: 'size-3 rounded-full',
  large: 'size-4 rounded-full',
  square: 'size-3 rounded-[3px]',
  diamond: 'size-2.5 rotate-45 rounded-[2px]',
}

interface CanvasHandleProps {
  /** Its middle, in percent of the layer's box. */
  x: number
  y: number
  label: string
  title?: string
  look: keyof typeof looks
  className?: string
  onPress: (press: PointerEvent) => void
}

/** A point that can be pulled. It is equally large however small the page is shown, and easier to hit than it looks. */
export function CanvasHandle({ x, y, label, title = label, look, className, onPress }: CanvasHandleProps) {
  return (
    <button
      type="button"
      // The inspector has a field for each of them.
      tabIndex={-1}
      aria-label={label}
      title={title}
      style={{ left: `${x}%`, top: `${y}%` }}
      onPointerDown={onPress}
      onDoubleClick={(event) => event.stopPropagation()}
      className={cn(
        'group/handle pointer-events-auto absolute grid size-6 -translate-1/2 touch-none place-items-center',
        className,
      )}
    >
      <span
        className={cn(
          'block border-[1.5px] border-(--mark) bg-white shadow-raised transition-transform group-hover/handle:scale-125 motion-reduce:transition-none',
          looks[look],
        )}
      />
    </button>
  )
}
