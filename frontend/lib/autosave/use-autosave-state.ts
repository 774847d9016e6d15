import { useCallback, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { createAutosave, type PlainSaveStatus, plainStatus } from './autosave'
import { markUnsaved, useSaveOnLeaving } from './unsaved-work'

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
  status: PlainSaveStatus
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
  const form = { texts: textsOf(value), valid, save }
  const [autosave, setAutosave] = useState<ReturnType<typeof createFormAutosave>>()
  // A form that is being filled from another record begins anew.
  if (enabled !== (autosave !== undefined)) {
    setAutosave(enabled ? createFormAutosave({ ...form, texts: textsOf(stored) }, delay) : undefined)
  }

  const subscribe = useCallback(
    (listener: () => void) => autosave?.subscribe(listener) ?? (() => {}),
    [autosave],
  )
  const status = useSyncExternalStore(subscribe, () => autosave?.read().status ?? 'saved')
  useLayoutEffect(() => autosave?.write(form))
  useSaveOnLeaving(autosave)

  return {
    status: plainStatus(status),
    isDirty: autosave?.isDirty(form) ?? false,
    flush: async () => (await autosave?.flush()) ?? false,
    markSaved: (stored) => autosave?.adopt({ ...form, texts: textsOf(stored) }),
  }
}

interface FilledForm {
  /** One for each part of the form, so that a long one need not be copied at every key. */
  texts: readonly string[]
  valid: boolean
  save: () => Promise<unknown>
}

function createFormAutosave(filledWith: FilledForm, delay?: number) {
  const autosave = createAutosave(filledWith, {
    async save(form) {
      await form.save()
    },
    isValid: ({ valid }) => valid,
    isSame: ({ texts: one }, { texts: other }) =>
      one.length === other.length && one.every((text, index) => text === other[index]),
    delay,
  })
  autosave.subscribe(() => markUnsaved(autosave, autosave.isDirty()))
  return {
    ...autosave,
    /** Saves what is left to save. Whatever fails now is told by the request itself, and holds up nobody. */
    async leave() {
      await autosave.flush()
      markUnsaved(autosave, false)
    },
  }
}

function textsOf(value: unknown): readonly string[] {
  if (typeof value === 'string') return [value]
  return Object.values(value ?? {}).map((part: unknown) =>
    typeof part === 'string' ? part : JSON.stringify(part),
  )
}
