import { useLayoutEffect, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { isNotFound } from '@/frontend/lib/api/request-error'
import {
  forgetUnsavedForm,
  keepUnsavedForm,
  saveInTurn,
  unsavedForm,
} from '@/frontend/lib/autosave/unsaved-forms'
import { useAutosaveState } from '@/frontend/lib/autosave/use-autosave-state'
import { useExternalLoreText } from '@/frontend/lib/autosave/use-external-lore-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { createFormChanges, fieldsOf, valueOf } from '@/frontend/lib/worlds/entity-forms/form-changes'
import { useEntityParamsState } from '@/frontend/lib/worlds/entity-forms/use-entity-params-state'
import { useExternalDetails } from '@/frontend/lib/worlds/entity-forms/use-external-details'
import {
  type FormRecord,
  useOpenRecord,
  useUpdateFormRecord,
} from '@/frontend/lib/worlds/entity-forms/use-form-record'
import { markUniverseEdited } from '@/frontend/lib/worlds/universes/universe-edits'
import { formKinds } from './form-kinds'
import { useLoreElsewhere } from './use-lore-elsewhere'

/** What a form shows of a record, and how that saves itself. */
export function useSavedForm(kind: FormKind, universeId: string, opened: FormRecord) {
  const copy = useStudioCopy()
  const record = useOpenRecord(kind, universeId, opened)
  const update = useUpdateFormRecord(kind)
  const isShown = useIsShown()
  const key = `${kind}/${record.id}`
  const [start] = useState(() => ({ ...record, ...unsavedForm(key) }))
  const [stored] = useState(() => valueOf(kind, record))
  const [changes] = useState(() => createFormChanges(fieldsOf(kind, stored)))
  const [name, setName] = useState(start.name ?? '')
  const [description, setDescription] = useState(start.description ?? '')
  const { state: paramsState, patch } = useEntityParamsState(kind, start)
  const isNamed = name.trim() !== ''
  // While somebody looks for a name, the record keeps the one it has, and all else is saved.
  const value = { name: isNamed ? name : (record.name ?? ''), description, paramsState }

  const isOwn = 'description' in changes.own(fieldsOf(kind, value))
  const { elsewhere, beforeSaving } = useLoreElsewhere({ kind, universeId, record, lore: description, isOwn })

  const autosave = useAutosaveState({
    enabled: true,
    valid: true,
    value,
    stored,
    async save() {
      const own = changes.own(fieldsOf(kind, value))
      if (Object.keys(own).length === 0) return
      keepUnsavedForm(key, own)
      const { created_at } = record
      try {
        if ('description' in own) await beforeSaving()
        changes.send(own)
        await saveInTurn(key, () =>
          update(universeId, record.id, { ...own, created_at, updated_at: new Date().toISOString() }),
        )
      } catch (failure) {
        console.error(`Error saving ${kind}:`, failure)
        if (!isShown.current) {
          toast.error(copy(formKinds[kind].saveFailure))
          // Nobody can come back to what was deleted.
          if (isNotFound(failure)) forgetUnsavedForm(key, own)
        }
        throw failure
      }
      changes.arrive()
      forgetUnsavedForm(key, own)
      if (kind === 'universe') markUniverseEdited(record.id)
    },
  })
  const { isDirty } = autosave
  useLayoutEffect(() => {
    if (isDirty) keepUnsavedForm(key, changes.own(fieldsOf(kind, value)))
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
  useExternalDetails({
    ...autosave,
    kind,
    changes,
    stored: valueOf(kind, record),
    value,
    onChange(next) {
      if (isNamed) setName(next.name)
      patch(next.paramsState)
    },
  })

  return {
    record,
    name,
    description,
    paramsState,
    setName,
    setDescription,
    patchParams: patch,
    elsewhere,
    status: autosave.status === 'saved' && !isNamed && record.name ? ('unsaved' as const) : autosave.status,
    /** False when that failed, or while there is no name. */
    flush: async () => (await autosave.flush()) && isNamed,
  }
}
