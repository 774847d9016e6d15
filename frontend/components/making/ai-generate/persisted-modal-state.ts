import { useCallback, useEffect, useState } from 'react'
import { readLocalStorage, removeLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

interface AiModalKeyParams {
  type: string
  entityType?: string
  entityId?: string
  /** Tells several dialogs of one record apart. */
  modalScope?: string
}

const aiModalStorageKey = ({ type, entityType, entityId, modalScope }: AiModalKeyParams) =>
  `ai-modal-${type}-${entityType ?? ''}-${entityId || 'global'}-${modalScope || 'default'}`

/** Lets a dialog open by itself as soon as the tab that holds it is shown. */
export function preopenAiGenerateModal(modal: AiModalKeyParams): void {
  try {
    localStorage.setItem(aiModalStorageKey(modal), 'true')
  } catch (failure) {
    console.warn('Failed to preopen AI generate modal:', failure)
  }
}

/** Whether a dialog is open: one that was left open is there again after a reload. */
export function usePersistedAiModalState({
  restorePersistedOpen = true,
  ...modal
}: AiModalKeyParams & { restorePersistedOpen?: boolean }) {
  const { entityType, entityId } = modal
  const key = aiModalStorageKey(modal)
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
