/*
 * Connects a stored record to a draft that holds what the person typed and saves it. Records from
 * the service enter the draft through receive, the person's changes through write, and the form
 * renders the value and status that the draft publishes. The requests the draft sends are made
 * here and handed to it again after each render. Two things live beside the draft: a blank name,
 * which must not reach the record, and lore from elsewhere that waits for a decision.
 */
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { tidyMarkdown } from '@/frontend/components/writing/text-editor/text-surface'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FormKind, ParamsState } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { createFormDraft, otherLoreOf, ownerOf } from '@/frontend/lib/worlds/entity-forms/form-draft'
import type { SentFields } from '@/frontend/lib/worlds/entity-forms/form-value'
import type { OtherLore } from '@/frontend/lib/worlds/entity-forms/other-lore'
import {
  type FormRecord,
  useOpenRecord,
  useReadFormRecord,
  useUpdateFormRecord,
} from '@/frontend/lib/worlds/entity-forms/use-form-record'
import { markUniverseEdited } from '@/frontend/lib/worlds/universes/universe-edits'
import { formKinds } from './form-kinds'

export type SavedForm = ReturnType<typeof useSavedForm>

/** What a form shows of a record, and how that saves itself. */
export function useSavedForm(kind: FormKind, universeId: string, opened: FormRecord) {
  const copy = useStudioCopy()
  const { record, isDeleted } = useOpenRecord(kind, universeId, opened)
  const { id, created_at } = record
  const owner = ownerOf(universeId, kind, id)
  const update = useUpdateFormRecord(kind)
  const requests = {
    async save(fields: SentFields, seen: string | undefined) {
      // Each save carries the time at which it is sent, by the clock of this device, along with
      // the record's own creation time.
      const times = { created_at, updated_at: new Date().toISOString() }
      const stored = await update(universeId, id, { ...fields, ...times, seen })
      // Comes after the awaited update, so a save that failed doesn't mark the universe as edited.
      if (kind === 'universe') markUniverseEdited(id)
      return stored
    },
    readAgain: useReadFormRecord(kind, universeId, id),
    tidyLore: tidyMarkdown,
  }
  const draft = useOpenWork(
    `${owner}/form`,
    () => createFormDraft(owner, kind, opened, requests),
    () => toast.error(copy(formKinds[kind].saveFailure)),
  )
  const { value, status } = useSyncExternalStore(draft.subscribe, draft.read)
  // Layout effects run before the effects below, so receive and flush already work with the
  // requests of the current render.
  useLayoutEffect(() => draft.use(requests))
  useEffect(() => void draft.receive(record), [draft, record])
  // Words may be left of an earlier visit.
  useEffect(() => void draft.flush(), [draft])

  const [elsewhere, keepElsewhere] = useKeptWords<OtherLore>(otherLoreOf(owner))
  // While somebody looks for a name, the record keeps the one it has, and all else is saved.
  const [blankName, setBlankName] = useState<string>()
  const isNamed = blankName === undefined && value.name.trim() !== ''
  // Builds on the draft's present value and not on the rendered one. Two changes made before the
  // next render, such as a name and then a description, would otherwise undo each other.
  const write = (changes: Partial<typeof value>) => draft.write({ ...draft.read().value, ...changes })
  const changes = useSteadyFunctions({
    setName: (name: string) => {
      // If the record is called 'Mara' and the field is emptied, blankName becomes '' and is what
      // the form shows, while the draft gets 'Mara' back. A name of spaces goes the same way. The
      // next real name clears blankName and is written as typed.
      const isBlank = name.trim() === ''
      setBlankName(isBlank ? name : undefined)
      write({ name: isBlank ? draft.readBase().name : name })
    },
    setDescription: (description: string) => write({ description }),
    patchParams: (params: ParamsState) =>
      write({ paramsState: { ...draft.read().value.paramsState, ...params } }),
  })

  // With a blank name the draft may well be 'saved', as everything else went through, so the
  // status is turned into 'unsaved' if the record has a name. For the same reason flush first lets
  // the draft send the rest and only then looks at the name.
  return {
    owner,
    record,
    name: blankName ?? value.name,
    description: value.description,
    /** What the service holds. */
    stored: draft.readBase(),
    paramsState: value.paramsState,
    ...changes,
    elsewhere: elsewhere && { ...elsewhere, forget: () => keepElsewhere(undefined) },
    status: status === 'saved' && !isNamed && record.name ? ('unsaved' as const) : status,
    isDeleted: isDeleted || isNotFound(draft.readFailure()),
    /** Others have changed the same details. Nothing is saved until the person chooses whose stay. */
    choice: status === 'conflict' ? draft.readChoice() : undefined,
    choose: draft.choose,
    /** False when that failed, or while there is no name. */
    flush: async () => (await draft.flush()) && isNamed,
  }
}
