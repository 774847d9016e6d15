import { useId } from 'react'
import { closeOnPress } from './backdrop'
import { noBackgroundShortcuts } from './background-shortcuts'
import { type DialogFocusTrapOptions, useDialogFocusTrap } from './dialog-focus-trap'
import { usePageScrollLock } from './scroll-lock'

interface ModalSurfaceOptions<Dialog extends HTMLElement> extends Omit<
  DialogFocusTrapOptions<Dialog>,
  'trapFocus'
> {
  /** Where no title is seen. */
  label?: string
  /** A landmark stays one while it lies over the page. */
  role?: 'dialog' | 'navigation'
  /** Otherwise the page can be used beside the surface, with its shortcuts. */
  isModal?: boolean
  /** Otherwise the page still scrolls. */
  holdsPage?: boolean
  closeOnBackdrop?: boolean
}

/**
 * What makes a surface modal: it holds the focus and the page behind, and its keys are its own. `dialog` goes on
 * the panel, `backdrop` on what lies around it. Both may stay in the page while the surface is closed.
 */
export function useModalSurface<Dialog extends HTMLElement = HTMLDivElement>(
  isOpen: boolean,
  onClose: () => void,
  {
    label,
    role = 'dialog',
    isModal = true,
    holdsPage = isModal,
    closeOnBackdrop = true,
    ...options
  }: ModalSurfaceOptions<Dialog> = {},
) {
  const ownTitleId = useId()
  const { titleId = ownTitleId } = options
  const { dialogRef } = useDialogFocusTrap<Dialog>(isOpen, onClose, { ...options, trapFocus: isModal })
  usePageScrollLock(isOpen && holdsPage)
  const isOver = isOpen && isModal
  return {
    titleId,
    dialogRef,
    dialog: {
      ref: dialogRef,
      role,
      ...(role === 'dialog' && { 'aria-modal': isOver }),
      ...(label ? { 'aria-label': label } : { 'aria-labelledby': titleId }),
      tabIndex: -1,
      inert: !isOpen,
      ...(isModal && noBackgroundShortcuts),
    },
    backdrop: {
      // Page shortcuts pause while this is in the page.
      ...(isOver && { 'data-ws-root': '', 'data-ws-modal': 'true' }),
      inert: !isOpen,
      ...(closeOnBackdrop && closeOnPress(onClose)),
    },
  }
}
