import type { ReactNode } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { cn } from '@/frontend/lib/styling/cn'

const widths = { 340: 'max-w-[340px]', 380: 'max-w-[380px]' }

interface GraphDialogOverlayProps {
  title: string
  /** In pixels, where the window has room for it. */
  width: keyof typeof widths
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
  return (
    <WorkspaceDialog
      open
      nested
      isQuestion
      dismissOnBackdrop={false}
      dismissOnEscape={false}
      title={title}
      onClose={onCancel}
      className={cn('gap-4', widths[width])}
    >
      <form
        className="flex flex-col gap-4"
        onSubmit={(event) => {
          event.preventDefault()
          if (!isBusy) onSubmit()
        }}
      >
        {children}
        <DialogFooter onCancel={onCancel} aside={aside}>
          <StudioButton type="submit" variant="primary" disabled={isBusy}>
            {submitLabel}
          </StudioButton>
        </DialogFooter>
      </form>
    </WorkspaceDialog>
  )
}
