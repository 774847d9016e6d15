import type { ReactNode } from 'react'
import type { TurnedBox } from '@/frontend/lib/books/pages/turned-boxes'
import { cn } from '@/frontend/lib/styling/cn'

interface OnLayerProps {
  box: TurnedBox
  /** Pixels of the screen for each pixel of the page. */
  scale: number
  className?: string
  children?: ReactNode
}

/** Lies over a layer as that is seen on the page. Only what it holds can be pressed. */
export function OnLayer({ box, scale, className, children }: OnLayerProps) {
  return (
    <div
      className={cn('pointer-events-none absolute', className)}
      style={{
        left: box.x * scale,
        top: box.y * scale,
        width: box.width * scale,
        height: box.height * scale,
        rotate: `${box.rotation}deg`,
      }}
    >
      {children}
    </div>
  )
}
