import { useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { Portal } from '@/frontend/components/ui/portal'
import { formatDragTime } from '@/frontend/lib/values/timeline-ruler'

/** Where a clip lies while it is moved, beside the pointer. Escape takes the clip back. */
export function DragTimeLabel({
  time,
  pointer,
  onCancel,
}: {
  /** Seconds. */
  time: number
  pointer: { x: number; y: number }
  onCancel: () => void
}) {
  const label = useRef<HTMLSpanElement>(null)
  useEscapeLayer(label, onCancel)
  return (
    <Portal>
      <span
        ref={label}
        style={{ left: Math.min(pointer.x + 15, window.innerWidth - 80), top: pointer.y - 45 }}
        className="pointer-events-none fixed z-10050 rounded-[6px] bg-ink px-1.5 py-0.5 text-ui-11 font-medium text-page tabular-nums"
      >
        {formatDragTime(time)}
      </span>
    </Portal>
  )
}
