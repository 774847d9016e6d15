import { isLauncherCombo, isSingleKeyCombo, matchesShortcut, parseShortcutCombo } from './shortcut-combo'

const field =
  'input, textarea, select, [contenteditable]:not([contenteditable="false"]), ' +
  '[role="textbox"], [role="combobox"], [role="searchbox"]'

export function isEditableTarget(target: EventTarget | null) {
  if (!(target instanceof Element)) return false
  return (target instanceof HTMLElement && target.isContentEditable) || target.closest(field) !== null
}

/** Whether the arrow keys move something in the element itself. */
export function isNativeArrowTarget(target: EventTarget | null) {
  return (
    target instanceof Element &&
    target.matches('video, audio, [role="slider"], [role="spinbutton"], [role="scrollbar"]')
  )
}

/** An open menu finds its rows by their first letters, and answers Enter and Escape itself. */
function isInMenu(target: EventTarget | null) {
  return target instanceof Element && target.closest('[role="menu"]') !== null
}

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
  // While Japanese text is composed, every key belongs to the composition.
  if (event.defaultPrevented || event.isComposing) return false

  const keys = parseShortcutCombo(combo)
  if (isLauncherCombo(keys)) return false
  if (isSingleKeyCombo(keys) && (!singleKeyEnabled || isInMenu(event.target))) return false
  if (!allowInFields && isEditableTarget(event.target)) return false
  if (keys.key.startsWith('arrow') && isNativeArrowTarget(event.target)) return false
  return matchesShortcut(event, keys)
}
