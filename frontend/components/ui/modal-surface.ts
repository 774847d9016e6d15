import { useId } from 'react'
import { closeOnPress, modalBackdropMarkers } from './backdrop'
import { noBackgroundShortcuts } from './background-shortcuts'
import { type DialogFocusTrapOptions, useDialogFocusTrap } from './dialog-focus-trap'
import { usePageScrollLock } from './scroll-lock'

/**
 * What makes a dialog modal: it holds the focus and the page behind, and its keys are its own. `dialog` goes on the panel,
 * `backdrop` on what lies around it.
 */
export function useModalSurface<Dialog extends HTMLElement = HTMLDivElement>(
  isOpen: boolean,
  onClose: () => void,
  {
    label,
    ...options
  }: DialogFocusTrapOptions<Dialog> & { /** Where no title is seen. */ label?: string } = {},
) {
  const ownTitleId = useId()
  const { titleId = ownTitleId } = options
  const { dialogRef } = useDialogFocusTrap<Dialog>(isOpen, onClose, options)
  usePageScrollLock(isOpen)
  return {
    titleId,
    dialogRef,
    dialog: {
      ref: dialogRef,
      role: 'dialog',
      'aria-modal': true,
      ...(label ? { 'aria-label': label } : { 'aria-labelledby': titleId }),
      tabIndex: -1,
      ...noBackgroundShortcuts,
    } as const,
    backdrop: { ...modalBackdropMarkers, ...closeOnPress(onClose) },
  }
}
