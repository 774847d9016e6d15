import { useEffect, useEffectEvent } from 'react'
import { shouldHandleShortcut } from './should-handle-shortcut'
import { useSingleKeyShortcuts } from './single-key-shortcuts'

export interface Shortcut {
  /** Such as "mod+alt+down", "shift+/" or "i"; "mod" is Cmd or Ctrl. */
  combo: string
  run: (event: KeyboardEvent) => void
  /** Works while the person types in a field, too. */
  allowInFields?: boolean
  /** For a list of the shortcuts. */
  description?: string
}

/** Runs the first binding that fits a key press, except behind an open dialog. */
export function useShortcuts(shortcuts: readonly Shortcut[], { enabled = true } = {}) {
  const singleKeyEnabled = useSingleKeyShortcuts()

  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (document.querySelector('[data-ws-modal="true"]')) return
    const shortcut = shortcuts.find(({ combo, allowInFields }) =>
      shouldHandleShortcut({ event, combo, singleKeyEnabled, allowInFields }),
    )
    if (!shortcut) return
    event.preventDefault()
    shortcut.run(event)
  })

  useEffect(() => {
    if (!enabled) return undefined
    const listen = (event: KeyboardEvent) => onKeyDown(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [enabled])
}
