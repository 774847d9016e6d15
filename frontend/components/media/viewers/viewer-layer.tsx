import type { ComponentProps } from 'react'
import { useLightboxKeys } from '@/frontend/components/media/tiles/use-lightbox-keys'
import { useQuietPage } from '@/frontend/components/media/tiles/use-quiet-page'
import { modalBackdropMarkers } from '@/frontend/components/ui/backdrop'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { usePageScrollLock } from '@/frontend/components/ui/scroll-lock'
import { cn } from '@/frontend/lib/styling/cn'

interface ViewerLayerProps extends Omit<ComponentProps<'div'>, 'ref'> {
  label: string
  onClose: () => void
  /** Where the arrow keys lead. */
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
  const layer = useLightboxKeys({ isOpen: true, onClose, onPrevious, onNext })
  usePageScrollLock(true)
  useQuietPage()
  return (
    <div
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      {...modalBackdropMarkers}
      {...attributes}
      className={cn(
        'dark tembrel-fullscreen-modal-backdrop fixed inset-0 animate-ws-arrive bg-black/85 text-ink backdrop-blur-xl outline-none motion-reduce:animate-none',
        overlayZIndex.previewOverlay,
        className,
      )}
    />
  )
}
