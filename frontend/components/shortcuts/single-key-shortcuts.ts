import { useSyncExternalStore } from 'react'
import { readLocalStorage } from '@/frontend/lib/values/device-storage'

export const singleKeyShortcutsStorageKey = 'tembrel-single-key-shortcuts'

const preferenceChangedEvent = 'tembrel:shortcut-prefs'

/** Shortcuts of a single letter can be switched off on a device: speech input sets them off by accident. */
export function isSingleKeyShortcutsEnabled(stored: string | null) {
  return stored !== 'off'
}

export function useSingleKeyShortcuts() {
  return useSyncExternalStore(followChanges, () =>
    isSingleKeyShortcutsEnabled(readLocalStorage(singleKeyShortcutsStorageKey)),
  )
}

function followChanges(onChange: () => void) {
  window.addEventListener(preferenceChangedEvent, onChange)
  window.addEventListener('storage', onChange)
  return () => {
    window.removeEventListener(preferenceChangedEvent, onChange)
    window.removeEventListener('storage', onChange)
  }
}
