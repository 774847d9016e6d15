/*
 * Brings changes made elsewhere into an open form without touching unsaved work. Stored and shown
 * fields are compared, and what is new goes into the form's value and is marked as saved.
 */
import { useEffect } from 'react'
import type { AutosaveState } from '@/frontend/lib/autosave/use-autosave-state'
import type { FormKind } from './entity-form'
import { stateName } from './entity-params-state'
import { fieldsOf, type FormChanges, type FormValue } from './form-changes'

interface ExternalDetailsOptions extends Pick<AutosaveState<FormValue>, 'isDirty' | 'markSaved'> {
  kind: FormKind
  changes: FormChanges
  /** What the service holds. */
  stored: FormValue
  value: FormValue
  onChange: (value: FormValue) => void
}

/** An untouched form takes over the name and the details that were changed elsewhere, once it has the lore. */
export function useExternalDetails(options: ExternalDetailsOptions) {
  const { kind, changes, stored, value, isDirty, markSaved, onChange } = options
  // Without a dependency list this runs after every render, so the early returns are what ends the
  // cycle that `onChange` starts.
  useEffect(() => {
    if (isDirty || value.description !== stored.description) return
    const news = changes.takeNews(fieldsOf(kind, stored), fieldsOf(kind, value))
    if (Object.keys(news).length === 0) return
    // The name sits beside `paramsState` and falls back to the present one; the other fields go
    // inside it under their state names.
    const { name = value.name, ...details } = news as { name?: string }
    const params = Object.entries(details).map(([field, detail]) => [stateName(field), detail])
    const next = { ...value, name, paramsState: { ...value.paramsState, ...Object.fromEntries(params) } }
    markSaved(next)
    onChange(next)
  })
}
