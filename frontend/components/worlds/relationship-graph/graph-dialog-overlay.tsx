import type { ReactNode } from 'react'
import { backdropClass } from '@/frontend/components/ui/backdrop'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { Portal } from '@/frontend/components/ui/portal'
import { SelectLayerProvider } from '@/frontend/components/ui/select-layer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { cn } from '@/frontend/lib/styling/cn'

interface GraphDialogOverlayProps {
  title: string
  /** In pixels, where the window has room for it. */
  width: number
  submitLabel: string
  isBusy: boolean
  onSubmit: () => void
  onCancel: () => void
  /** Stands at the left of the buttons. */
  aside?: ReactNode
  children: ReactNode
}

/** A small dialog over the graph. What was typed is lost only by "Cancel", never by Escape or a stray click. */
export function GraphDialogOverlay({
  title,
  width,
  submitLabel,
  isBusy,
  onSubmit,
  onCancel,
  aside,
  children,
}: GraphDialogOverlayProps) {
  const { dialog, backdrop, titleId } = useModalSurface<HTMLFormElement>(true, onCancel, {
    closeOnEscape: false,
    closeOnBackdrop: false,
  })
  return (
    <Portal>
      <div {...backdrop} className={cn(backdropClass, 'grid place-items-center p-4', menuZIndex.nested)}>
        <form
          {...dialog}
          style={{ width: `min(${width}px, 100%)` }}
          className="flex max-h-full flex-col gap-4 overflow-y-auto overscroll-contain rounded-sheet border border-hairline bg-surface-1 p-5 text-ink shadow-floating outline-none"
          onSubmit={(event) => {
            event.preventDefault()
            if (!isBusy) onSubmit()
          }}
        >
          <h2 id={titleId} className="text-ui-15">
            {title}
          </h2>
          <SelectLayerProvider className={menuZIndex.nestedPopover}>{children}</SelectLayerProvider>
          <DialogFooter onCancel={onCancel} aside={aside}>
            <StudioButton type="submit" variant="primary" disabled={isBusy}>
              {submitLabel}
            </StudioButton>
          </DialogFooter>
        </form>
      </div>
    </Portal>
  )
}
