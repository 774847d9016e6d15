import { useCallback, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { type AutosaveStatus, createFormAutosave, type FormTexts } from './form-autosave'
import { useSaveOnLeaving } from './unsaved-work'

export interface AutosaveOptions<Value> {
  /** The form has been filled from its record. */
  enabled: boolean
  /** The value may be saved. */
  valid: boolean
  value: Value
  /** What the record holds, where the form begins with something else. */
  stored?: Value
  /** Stores the value and rejects when that fails. */
  save: () => Promise<unknown>
  /** Milliseconds without typing before it is saved. */
  delay?: number
}

export interface AutosaveState<Value> {
  status: AutosaveStatus
  isDirty: boolean
  /** Saves now. False when that failed or isn't allowed. */
  flush: () => Promise<boolean>
  /** Tells of a value that is stored already. */
  markSaved: (value: Value) => void
}

/** Saves a form by itself, and once more when its page is left. */
export function useAutosaveState<Value>({
  enabled,
  valid,
  value,
  stored = value,
  save,
  delay,
}: AutosaveOptions<Value>): AutosaveState<Value> {
  const texts = textsOf(value)
  const [autosave, setAutosave] = useState<ReturnType<typeof createFormAutosave>>()
  // A form that is being filled from another record begins anew.
  if (enabled !== (autosave !== undefined)) {
    setAutosave(enabled ? createFormAutosave(textsOf(stored), delay) : undefined)
  }

  const subscribe = useCallback(
    (listener: () => void) => autosave?.subscribe(listener) ?? (() => {}),
    [autosave],
  )
  const status = useSyncExternalStore(subscribe, () => autosave?.readStatus() ?? 'saved')
  useLayoutEffect(() => autosave?.follow({ value: texts, valid, save }))
  useSaveOnLeaving(autosave)

  return {
    status,
    isDirty: autosave?.isDirty(texts) ?? false,
    flush: async () => (await autosave?.flush()) ?? false,
    markSaved: (stored) => autosave?.markSaved(textsOf(stored)),
  }
}

function textsOf(value: unknown): FormTexts {
  if (typeof value === 'string') return [value]
  return Object.values(value ?? {}).map((part: unknown) =>
    typeof part === 'string' ? part : JSON.stringify(part),
  )
}
