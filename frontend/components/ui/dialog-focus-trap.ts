import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import { focusableElements, focusInSight } from './focus-place'
import { nextOverlayId, overlayStack, pushOverlay, removeOverlay } from './overlay-stack'

export interface DialogFocusTrapOptions<Dialog extends HTMLElement = HTMLDivElement> {
  dialogRef?: RefObject<Dialog | null>
  titleId?: string
  trapFocus?: boolean
  closeOnEscape?: boolean
  /**
   * `first` is the element marked `data-initial-focus`, if there is one, and `marked` only that one: where a cross comes
   * first, a second Enter would close what the first has opened. Otherwise the dialog itself has the focus.
   */
  initialFocus?: 'first' | 'marked' | 'container' | 'none'
  /** Read when a key is pressed. */
  suspendKeyboard?: boolean
  /** Hears the other keys, as long as no dialog is open above this one. */
  onOtherKey?: (event: KeyboardEvent) => void
}

/**
 * Moves the focus into a dialog while it is open, keeps it there, closes the dialog on Escape and gives the
 * focus back. Of several open dialogs only the one opened last answers keys.
 */
export function useDialogFocusTrap<Dialog extends HTMLElement = HTMLDivElement>(
  isOpen: boolean,
  onClose: () => void,
  {
    dialogRef,
    titleId = 'dialog-title',
    trapFocus = true,
    closeOnEscape = true,
    initialFocus = 'first',
    suspendKeyboard = false,
    onOtherKey,
  }: DialogFocusTrapOptions<Dialog> = {},
) {
  const ownRef = useRef<Dialog | null>(null)
  const ref = dialogRef ?? ownRef
  const [id] = useState(() => nextOverlayId('ws'))

  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (suspendKeyboard) return
    if (event.key === 'Escape' && closeOnEscape) {
      event.preventDefault()
      event.stopImmediatePropagation()
      // A key held down repeats: that is still one press, and closes one dialog.
      if (!event.repeat) onClose()
    }
    if (event.key === 'Tab' && trapFocus && ref.current) keepTabInside(ref.current, event)
    if (event.key !== 'Escape' && event.key !== 'Tab') onOtherKey?.(event)
  })

  const focusInitially = useEffectEvent(() => {
    const dialog = ref.current
    if (!dialog || initialFocus === 'none') return
    // On a busy machine somebody may be typing in it already.
    const focused = document.activeElement
    if (focused !== dialog && dialog.contains(focused)) return
    const marks = [...dialog.querySelectorAll<HTMLElement>('[data-initial-focus]:not(:disabled)')]
    // A field goes before the area that it stands in.
    const marked = marks.find(({ tabIndex }) => tabIndex >= 0) ?? marks[0]
    const first = initialFocus === 'first' ? focusableElements(dialog)[0] : undefined
    focusInSight((initialFocus === 'container' ? undefined : (marked ?? first)) ?? dialog)
  })

  useEffect(() => {
    if (!isOpen) return undefined
    const overlay = {
      id,
      element: ref.current,
      returnFocus: focusedOpener(),
      onKeyDown: (event: KeyboardEvent) => onKeyDown(event),
    }
    pushOverlay(overlay)
    const focusing = setTimeout(() => {
      overlay.element = ref.current
      focusInitially()
    })
    return () => {
      clearTimeout(focusing)
      removeOverlay(id)
    }
  }, [isOpen, id, ref])

  return { dialogRef: ref, dialogTitleId: titleId }
}

/** The element that opened a dialog. A menu's row is gone by the time it closes: what had opened the menu stands in. */
function focusedOpener() {
  let opener = document.activeElement
  for (let menu = menuAround(opener); menu; menu = menuAround(opener)) {
    const button = document.getElementById(menu.getAttribute('aria-labelledby') ?? '')
    opener = button ?? overlayStack.find(({ element }) => element === menu)?.returnFocus ?? null
  }
  return opener instanceof HTMLElement ? opener : null
}

const menuAround = (element: Element | null) => element?.closest('[role="menu"]')

function keepTabInside(dialog: HTMLElement, event: KeyboardEvent) {
  const elements = focusableElements(dialog)
  const first = elements[0] ?? dialog
  const last = elements.at(-1) ?? dialog
  const focused = document.activeElement
  const enter = () => (event.shiftKey ? last : first).focus()

  if (isInPopup(focused) && !dialog.contains(focused)) {
    // An open menu or list closes by itself and moves the focus past its trigger: that may be the last one.
    setTimeout(() => {
      if (!dialog.contains(document.activeElement) && !isInPopup(document.activeElement)) enter()
    })
    return
  }
  if (dialog.contains(focused) && elements.some((one) => isAhead(one, focused, event.shiftKey))) return
  event.preventDefault()
  enter()
}

/** In the document: what has the focus may itself lie outside the tab order, behind the last of the elements. */
function isAhead(element: HTMLElement, focused: Element | null, isBackwards: boolean) {
  // Tab passes a group of radio buttons as one.
  if (focused?.matches('[type="radio"]') && element.matches(`[name="${focused.getAttribute('name')}"]`))
    return false
  const { DOCUMENT_POSITION_PRECEDING, DOCUMENT_POSITION_FOLLOWING } = Node
  const ahead = isBackwards ? DOCUMENT_POSITION_PRECEDING : DOCUMENT_POSITION_FOLLOWING
  return Boolean(focused && focused.compareDocumentPosition(element) & ahead)
}

function isInPopup(element: Element | null) {
  return Boolean(element?.closest('[data-base-ui-portal]'))
}
