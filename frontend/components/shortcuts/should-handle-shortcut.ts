import { isLauncherCombo, isSingleKeyCombo, matchesShortcut, parseShortcutCombo } from './shortcut-combo'

/** Inputs that nobody types into. */
const controls = ['range', 'color', 'checkbox', 'radio', 'button', 'submit', 'reset', 'image', 'file']

const field =
  `input:not(${controls.map((type) => `[type="${type}"]`).join()}), textarea, select, ` +
  '[contenteditable]:not([contenteditable="false"]), [role="textbox"], [role="searchbox"]'

/** Whether somebody types there. */
export function isEditableTarget(target: EventTarget | null) {
  if (!(target instanceof Element)) return false
  return (target instanceof HTMLElement && target.isContentEditable) || target.closest(field) !== null
}

/** The button of a list, which chooses by letters and arrows also while it is closed. */
const listButton = 'button[role="combobox"]'

const movedByKeys =
  `${listButton}, video, audio, input[type="range"], input[type="radio"], ` +
  '[role="slider"], [role="spinbutton"], [role="scrollbar"], [role="radio"]'

/** Whether the arrow keys move something in the element itself. */
export function isNativeArrowTarget(target: EventTarget | null) {
  return target instanceof Element && target.matches(movedByKeys)
}

/** Whether something has answered a key already, or what has the focus is going to. */
export function isKeyTaken(event: KeyboardEvent) {
  const { key, target, metaKey, ctrlKey, altKey } = event
  // While Japanese text is composed, every key belongs to the composition.
  if (event.defaultPrevented || event.isComposing) return true
  if (/^(Arrow.+|Home|End|PageUp|PageDown)$/.test(key)) return isNativeArrowTarget(target)
  const isSign = key.length === 1 && !metaKey && !ctrlKey && !altKey
  return isSign && target instanceof Element && target.closest(listButton) !== null
}

/** An open menu finds its rows by their first letters, and answers Enter and Escape itself. */
function isInMenu(target: EventTarget | null) {
  return target instanceof Element && target.closest('[role="menu"]') !== null
}

/** Ravo is there on every page: Delete and Undo in a message never mean what lies behind it. */
export const isBesidePage = (target: EventTarget | null) =>
  target instanceof Element && target.closest('[data-ravo-panel]') !== null

export function shouldHandleShortcut({
  event,
  combo,
  singleKeyEnabled,
  allowInFields = false,
}: {
  event: KeyboardEvent
  combo: string
  singleKeyEnabled: boolean
  allowInFields?: boolean
}) {
  const keys = parseShortcutCombo(combo)
  if (isLauncherCombo(keys)) return false
  if (isSingleKeyCombo(keys) && (!singleKeyEnabled || isInMenu(event.target))) return false
  if (!allowInFields && isEditableTarget(event.target)) return false
  return matchesShortcut(event, keys)
}
