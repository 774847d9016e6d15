import type { PointerEvent } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The band at the top of a sheet from which it is dragged, with a bar that closes it on a click. */
export function SheetHandle({
  onPointerDown,
  onClose,
}: {
  onPointerDown: (event: PointerEvent) => void
  onClose: () => void
}) {
  const copy = useStudioCopy()
  return (
    // Text selected by one drag would be what the next one drags.
    <div
      onPointerDown={onPointerDown}
      className="flex h-5 shrink-0 cursor-grab touch-none items-center justify-center select-none active:cursor-grabbing"
    >
      <button
        type="button"
        aria-label={copy('Drag or click to close')}
        onClick={onClose}
        className="relative h-1 w-12 rounded-full bg-ink/20 transition-colors before:absolute before:-inset-x-4 before:-inset-y-2 hover:bg-ink/35"
      />
    </div>
  )
}
