import { useCallback, useEffect, useState } from 'react'
import {
  readLocalStorage,
  removeLocalStorage,
  writeLocalStorage,
} from '@/frontend/lib/session/device-storage'

interface PersistedModal {
  type: string
  entityType?: string
  entityId?: string
  /** Tells several dialogs of one record apart. */
  modalScope?: string
  restorePersistedOpen?: boolean
}

/** Whether a dialog is open: one that was left open is there again after a reload. */
export function usePersistedAiModalState({
  type,
  entityType,
  entityId,
  modalScope,
  restorePersistedOpen = true,
}: PersistedModal) {
  const key = `ai-modal-${type}-${entityType ?? ''}-${entityId || 'global'}-${modalScope || 'default'}`
  // A scene learns its id a moment after its page has opened.
  const isKnown = entityType !== 'scene' || Boolean(entityId)
  const wasOpen = () => restorePersistedOpen && isKnown && readLocalStorage(key) === 'true'
  const [state, setState] = useState(() => ({ key: isKnown ? key : '', isOpen: wasOpen() }))
  if (isKnown && state.key !== key) setState({ key, isOpen: state.isOpen || wasOpen() })
  const { isOpen } = state

  useEffect(() => {
    if (!isKnown) return
    if (isOpen) writeLocalStorage(key, 'true')
    else removeLocalStorage(key)
  }, [isKnown, isOpen, key])

  const setIsOpen = useCallback((open: boolean) => setState((current) => ({ ...current, isOpen: open })), [])
  const clearPersistedState = useCallback(() => removeLocalStorage(key), [key])
  return { isOpen, setIsOpen, clearPersistedState }
}
