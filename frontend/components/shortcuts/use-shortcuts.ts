import { useEffect, useEffectEvent } from 'react'
import { overlayStack } from '@/frontend/components/ui/overlay-stack'
import { isBesidePage, isKeyTaken, shouldHandleShortcut } from './should-handle-shortcut'
import { useSingleKeyShortcuts } from './single-key-shortcuts'

export interface Shortcut {
  /** Such as "mod+alt+down", "shift+/" or "i"; "mod" is Cmd or Ctrl. */
  combo: string
  run: (event: KeyboardEvent) => void
  /** Works while the person types in a field, too. */
  allowInFields?: boolean
  /** Leaves the key to what has the focus, such as Space to a button. */
  appliesTo?: (target: EventTarget | null) => boolean
  /** For a list of the shortcuts. */
  description?: string
}

/** A sheet beside the page is none: it says that it isn’t modal. Neither is a list that was closed, and stays hidden. */
const popup =
  '[role="dialog"]:not([aria-modal="false"]), [role="alertdialog"], [role="menu"], ' +
  '[data-base-ui-portal] > :not([hidden]) [role="listbox"]'

interface PageKeys {
  enabled?: boolean
  /** Leaves the keys to open menus and lists, too. */
  restsForPopups?: boolean
}

/** Hears the keys that belong to the page, and neither to an open dialog nor to the control that has the focus. */
export function usePageKeys(
  onKey: (event: KeyboardEvent) => void,
  { enabled = true, restsForPopups = false }: PageKeys = {},
) {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (isKeyTaken(event) || belongsToDialog(event) || isBesidePage(event.target)) return
    if (restsForPopups && document.querySelector(popup)) return
    onKey(event)
  })

  useEffect(() => {
    if (!enabled) return undefined
    const listen = (event: KeyboardEvent) => onKeyDown(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [enabled])
}

/** Runs the first binding that fits a key press, except behind an open dialog. */
export function useShortcuts(shortcuts: readonly Shortcut[], keys?: PageKeys) {
  const singleKeyEnabled = useSingleKeyShortcuts()
  usePageKeys((event) => {
    const shortcut = shortcuts.find(
      ({ combo, allowInFields, appliesTo }) =>
        shouldHandleShortcut({ event, combo, singleKeyEnabled, allowInFields }) &&
        appliesTo?.(event.target) !== false,
    )
    if (!shortcut) return
    event.preventDefault()
    shortcut.run(event)
  }, keys)
}

/** Escape closes whichever surface lies on top, also one that lets the page hear other keys. */
const belongsToDialog = ({ key }: KeyboardEvent) =>
  (key === 'Escape' && overlayStack.length > 0) ||
  document.querySelector('[data-ws-modal="true"], [aria-modal="true"]') !== null
