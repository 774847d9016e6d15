import { isEditableTarget, isNativeArrowTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useDialogFocusTrap } from '@/frontend/components/ui/dialog-focus-trap'

interface LightboxKeys {
  isOpen: boolean
  onClose: () => void
  /** Without one, its arrow does nothing. */
  onPrevious?: () => void
  onNext?: () => void
}

/**
 * The keys of every viewer over the whole window: Escape closes it, the arrows turn to its neighbours. Whatever
 * opens above it takes them over. The returned ref belongs to the viewer's own element, with a `tabIndex` of -1.
 */
export function useLightboxKeys({ isOpen, onClose, onPrevious, onNext }: LightboxKeys) {
  const { dialogRef } = useDialogFocusTrap(isOpen, onClose, {
    initialFocus: 'container',
    onOtherKey(event) {
      const turns: Partial<Record<string, () => void>> = { ArrowLeft: onPrevious, ArrowRight: onNext }
      const turn = turns[event.key]
      const isModified = event.ctrlKey || event.metaKey || event.altKey || event.shiftKey
      if (!turn || isModified || isEditableTarget(event.target) || isNativeArrowTarget(event.target)) return
      event.preventDefault()
      turn()
    },
  })
  return dialogRef
}
