import { useId } from 'react'
import { useDialogFocusTrap, type DialogFocusTrapOptions } from './dialog-focus-trap'

/** What dialogs and sheets share: a modal one holds the focus, any other lets the page be used beside it. */
export function useWorkspaceOverlay(
  open: boolean,
  onClose: () => void,
  {
    modal,
    initialFocus = modal ? 'first' : 'container',
  }: { modal: boolean; initialFocus?: DialogFocusTrapOptions['initialFocus'] },
) {
  const titleId = useId()
  const { dialogRef } = useDialogFocusTrap(open, onClose, { titleId, trapFocus: modal, initialFocus })
  return { attach: dialogRef, titleId }
}
