import { type PointerEvent, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

const dots = {
  end: 'size-3 bg-white ring-1 ring-black/40',
  bend: 'size-2.5 bg-[#17181c] ring-2 ring-white',
  picture: 'size-3 rounded-[3px] bg-white ring-1 ring-black/40',
}

interface FadeHandleProps {
  /** Its middle, in pixels of the clip. */
  x: number
  y: number
  label: string
  look: keyof typeof dots
  /** How far the pointer has come since the press, in pixels. */
  onDrag: (moved: { x: number; y: number }) => void
  onPress?: () => void
  onLetGo: () => void
}

/** A point of a clip's fades that can be drawn with a mouse, a pen or a finger. */
export function FadeHandle({ x, y, label, look, onDrag, onPress, onLetGo }: FadeHandleProps) {
  const [pressedAt, setPressedAt] = useState<{ x: number; y: number }>()
  const press = (event: PointerEvent) => {
    if (event.button !== 0) return
    event.stopPropagation()
    event.currentTarget.setPointerCapture(event.pointerId)
    setPressedAt({ x: event.clientX, y: event.clientY })
    onPress?.()
  }
  return (
    <button
      type="button"
      // The Inspector has a field for each of them.
      tabIndex={-1}
      aria-label={label}
      title={label}
      style={{ left: x, top: y }}
      onPointerDown={press}
      onPointerMove={(event) => {
        if (pressedAt) onDrag({ x: event.clientX - pressedAt.x, y: event.clientY - pressedAt.y })
      }}
      onLostPointerCapture={() => {
        setPressedAt(undefined)
        onLetGo()
      }}
      className="pointer-events-auto absolute grid size-8 -translate-1/2 cursor-ew-resize touch-none place-items-center"
    >
      <span
        className={cn(
          'block rounded-full transition-transform motion-reduce:transition-none',
          dots[look],
          pressedAt && 'scale-125',
        )}
      />
    </button>
  )
}
