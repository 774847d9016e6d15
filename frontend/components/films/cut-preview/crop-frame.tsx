/*
 * Draws the kept part of a picture as a frame that is dragged or moved with the arrow keys. It
 * holds no position of its own: the position and the two aspect ratios give the insets, and the
 * insets give the axis along which the frame can move. Each movement becomes a new position for
 * the parent, whose next render moves the frame.
 */
import { useRef } from 'react'
import { followArrowKeys } from '@/frontend/components/ui/follow-arrow-keys'
import { followDrag } from '@/frontend/components/ui/follow-drag'
import type { CropPosition } from '@/frontend/lib/films/cut-document/cut-types'
import { cropAxis, cropInsets, movedCrop, validCrop } from '@/frontend/lib/films/cut-document/picture-crop'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface CropFrameProps {
  /** Width over height. */
  pictureAspect: number
  formatAspect: number
  position: CropPosition
  onChange: (position: CropPosition) => void
}

/**
 * Each string is also the React key of its corner, so no two may be the same.
 */
const corners = [
  'top-0 left-0 border-t-3 border-l-3',
  'top-0 right-0 border-t-3 border-r-3',
  'bottom-0 left-0 border-b-3 border-l-3',
  'bottom-0 right-0 border-r-3 border-b-3',
]

/** The part of a picture that the film keeps, over the picture that it fills. Everything around it is dimmed. */
export function CropFrame({ pictureAspect, formatAspect, position, onChange }: CropFrameProps) {
  const copy = useStudioCopy()
  const area = useRef<HTMLDivElement>(null)
  const from = validCrop(position)
  const insets = cropInsets(pictureAspect, formatAspect, from)
  // Without an axis there is nothing to move: the frame leaves the tab order and reports itself as
  // disabled.
  const axis = cropAxis(insets)
  // CSS reads the four sides in this order. Insets of 20 at the left and right and 0 elsewhere
  // give "0% 20% 0% 20%".
  const inPercent = ({ top, right, bottom, left }: typeof insets) => `${top}% ${right}% ${bottom}% ${left}%`
  return (
    <div ref={area} className="absolute inset-0">
      <div
        role="slider"
        tabIndex={axis ? 0 : -1}
        aria-label={copy('Visible part of the picture')}
        aria-orientation={axis === 'y' ? 'vertical' : 'horizontal'}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(from[axis ?? 'x'])}
        aria-disabled={!axis}
        style={{ inset: inPercent(insets) }}
        onPointerDown={(press) => {
          // With the focus here, the arrow keys can go on from where a drag ended.
          press.currentTarget.focus()
          // This callback keeps the position and insets of the render in which the press happened,
          // although each change renders the frame anew. The movement it gets must therefore count
          // from the press, not from the last change.
          followDrag(press, area.current, (moved) => onChange(movedCrop(from, moved, insets)))
        }}
        onKeyDown={(press) => followArrowKeys(press, (moved) => onChange(movedCrop(from, moved, insets)))}
        className={cn(
          'absolute touch-none rounded-[4px] border-[1.5px] border-white/95 outline-offset-2',
          'shadow-[0_0_0_1px_rgb(0_0_0/60%),0_0_0_2000px_rgb(0_0_0/46%)]',
          axis === 'x' && 'cursor-ew-resize',
          axis === 'y' && 'cursor-ns-resize',
        )}
      >
        <span className="absolute inset-y-0 left-1/3 right-1/3 border-x border-white/30" />
        <span className="absolute inset-x-0 top-1/3 bottom-1/3 border-y border-white/30" />
        {corners.map((corner) => (
          <span key={corner} className={cn('absolute size-4 border-white', corner)} />
        ))}
      </div>
    </div>
  )
}
