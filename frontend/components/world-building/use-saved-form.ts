/*
 * Feeds a record's form and saves it by itself. Words kept from an earlier unsaved visit are laid
 * over the record at the start. From then on, each render keeps the fields while they are dirty
 * and forgets them once they are not, and the autosave sends them to the service. Text that
 * changes elsewhere comes in through the external lore hook.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { forgetUnsavedForm, keepUnsavedForm, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { useAutosaveState } from '@/frontend/lib/autosave/use-autosave-state'
import { useExternalLoreText } from '@/frontend/lib/autosave/use-external-lore-text'
import type { FormKind } from '@/frontend/lib/entity-forms/entity-form'
import { paramsFromRecord, toParamsUpdate } from '@/frontend/lib/entity-forms/entity-params-state'
import { useEntityParamsState } from '@/frontend/lib/entity-forms/use-entity-params-state'
import {
  type FormFields,
  type FormRecord,
  useUpdateFormRecord,
} from '@/frontend/lib/entity-forms/use-form-record'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { markUniverseEdited } from '@/frontend/lib/universes/universe-edits'
import { formKinds } from './form-kinds'

/** What a form shows of a record, and how that saves itself. */
export function useSavedForm(kind: FormKind, universeId: string, record: FormRecord) {
  const copy = useStudioCopy()
  const update = useUpdateFormRecord(kind)
  // The kind is part of the key, so records of two kinds with the same id do not share kept words.
  const key = `${kind}/${record.id}`
  // Read once on mount: later records do not reset what is being typed.
  const [start] = useState(() => ({ ...record, ...unsavedForm(key) }))
  // Taken from the bare record, without the kept words, so that restored words differ from it and
  // count as unsaved.
  const [stored] = useState(() => valueOf(kind, record))
  const [name, setName] = useState(start.name ?? '')
  const [description, setDescription] = useState(start.description ?? '')
  const { state: paramsState, patch } = useEntityParamsState(kind, start)
  const value = { name, description, paramsState }

  /** All that was ever sent: of a save that failed, the service may hold the words all the same. */
  const sent = useRef<FormFields>({})
  // Parameters are compared with the record overlaid by what was sent. If a failed save sent a new
  // value and the person then goes back to the old one, that return still differs from the
  // baseline.
  const fieldsToSave = (): FormFields => ({
    name: name.trim(),
    description,
    ...toParamsUpdate(kind, paramsState, { ...record, ...sent.current }),
  })

  const hasLeft = useRef(false)
  useEffect(() => {
    // React's strict mode runs cleanup and setup again on mount in development; without this reset
    // the form would count as left.
    hasLeft.current = false
    return () => {
      hasLeft.current = true
    }
  }, [])

  const autosave = useAutosaveState({
    enabled: true,
    valid: name.trim() !== '',
    value,
    stored,
    async save() {
      const fields = fieldsToSave()
      // Kept before the request, so the words outlast a failure or a form closed meanwhile.
      keepUnsavedForm(key, fields)
      // Noted before the outcome is known, because a failed request may still have arrived.
      sent.current = { ...sent.current, ...fields }
      const { created_at } = record
      try {
        await update(universeId, record.id, { ...fields, created_at, updated_at: new Date().toISOString() })
      } catch (failure) {
        console.error(`Error saving ${kind}:`, failure)
        // A toast is only for a form that is gone. One still on screen has the status that this
        // hook returns.
        if (hasLeft.current) toast.error(copy(formKinds[kind].saveFailure))
        // Thrown on so that the autosave learns of the failure, and so that the kept words are not
        // forgotten below.
        throw failure
      }
      forgetUnsavedForm(key, fields)
      if (kind === 'universe') markUniverseEdited(record.id)
    },
  })
  const { isDirty } = autosave
  // Runs after every render without a dependency list, since the fields are made anew each time.
  useLayoutEffect(() => {
    if (isDirty) keepUnsavedForm(key, fieldsToSave())
    else forgetUnsavedForm(key)
  })

  useExternalLoreText({
    ...autosave,
    entityId: record.id,
    serverDescription: record.description ?? '',
    ready: true,
    value,
    onChange: setDescription,
  })

  return {
    ...value,
    setName,
    setDescription,
    patchParams: patch,
    status: autosave.status,
    flush: autosave.flush,
  }
}

/**
 * Gives the record the same shape as the live value, with missing texts as empty strings, so an
 * untouched form does not look changed.
 */
const valueOf = (kind: FormKind, { name, description, ...record }: FormRecord) => ({
  // Other clients may have stored nothing at all.
  name: name ?? '',
  description: description ?? '',
  paramsState: paramsFromRecord(kind, record),
})
