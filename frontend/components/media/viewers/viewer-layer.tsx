/*
 * Draws a dark, full-window layer that behaves as a modal surface and turns the left and right
 * arrow keys into steps between media. `useModalSurface` supplies the props for dialog and
 * backdrop and hands other keys to `onOtherKey`, which picks the caller's callback for the arrow
 * pressed. Whatever the caller passes as children or attributes lands on the same single div.
 */
import type { ComponentProps } from 'react'
import { useQuietPage } from '@/frontend/components/media/tiles/use-quiet-page'
import { isEditableTarget, isNativeArrowTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { cn } from '@/frontend/lib/styling/cn'

interface ViewerLayerProps extends Omit<ComponentProps<'div'>, 'ref'> {
  label: string
  onClose: () => void
  /** Where the arrow keys lead. Without one, its arrow does nothing. */
  onPrevious?: () => void
  onNext?: () => void
}

/** Lies over the whole window while a medium is shown large. It is dark in either theme. */
export function ViewerLayer({
  label,
  onClose,
  onPrevious,
  onNext,
  className,
  ...attributes
}: ViewerLayerProps) {
  const { dialog, backdrop } = useModalSurface(true, onClose, {
    label,
    initialFocus: 'container',
    closeOnBackdrop: false,
    onOtherKey(event) {
      const turns: Partial<Record<string, () => void>> = { ArrowLeft: onPrevious, ArrowRight: onNext }
      const turn = turns[event.key]
      const isModified = event.ctrlKey || event.metaKey || event.altKey || event.shiftKey
      // Arrows with a modifier, or pressed in a text field or a control that uses arrows itself,
      // keep their native effect, so `preventDefault` comes only after these checks.
      if (!turn || isModified || isEditableTarget(event.target) || isNativeArrowTarget(event.target)) return
      event.preventDefault()
      turn()
    },
  })
  useQuietPage()
  return (
    <div
      {...backdrop}
      {...dialog}
      {...attributes}
      className={cn(
        'dark tembrel-fullscreen-modal-backdrop fixed inset-0 animate-ws-arrive bg-black/85 text-ink backdrop-blur-xl outline-none motion-reduce:animate-none',
        overlayZIndex.previewOverlay,
        className,
      )}
    />
  )
}
