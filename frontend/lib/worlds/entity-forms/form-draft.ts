import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import type { Held } from '@/frontend/lib/autosave/common-ground'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import type { FormKind } from './entity-form'
import { changedFields, type FormValue, isSameForm, joinForms, type SentFields, valueOf } from './form-value'
import { addOtherLore, type OtherLore, withOtherLore } from './other-lore'
import type { FormRecord } from './use-form-record'

interface FormRequests {
  /** Stores these fields on top of the state of that time, and gives the record as it is then. */
  save: (fields: SentFields, seen: string | undefined) => Promise<FormRecord>
  readAgain: () => Promise<FormRecord>
  /** Lore as the form writes it. Otherwise the first key in it would change what others have marked up in another way. */
  tidyLore: (lore: string) => string
}

/** Under this name all waits that belongs to the form of a record. */
export const ownerOf = (universeId: string, kind: FormKind, id: string) => `${universeId}/${kind}/${id}`

/** Under this name the lore of others waits for a decision, also for whoever comes back to the form. */
export const otherLoreOf = (owner: string) => `${owner}/lore elsewhere`

export type FormDraft = ReturnType<typeof createFormDraft>

/** The form of one record, its owner. It sends nothing but its own changes, and takes over those of others. */
export function createFormDraft(owner: string, kind: FormKind, record: FormRecord, requests: FormRequests) {
  const { tidyLore } = requests
  const tidied = (value: FormValue) => ({ ...value, description: tidyLore(value.description) })
  const heldIn = (stored: FormRecord): Held<FormValue, string> => {
    const value = valueOf(kind, stored)
    const isKnown = autosave.readHeld().some(({ description }) => description === value.description)
    return { value: isKnown ? value : tidied(value), version: stored.updated_at }
  }
  const isSame = (one: FormValue, other: FormValue) => isSameForm(kind, one, other)

  const saving = ({ save, readAgain }: FormRequests) => ({
    async save(value: FormValue, seen: string | undefined) {
      const held = heldIn(await save(changedFields(kind, value, autosave.readHeld()), seen))
      if (isSame(held.value, value)) return held.version
      // A service that takes any save has told only now what others have changed.
      void autosave.receive(held)
      return seen
    },
    isSame,
    join: joinForms,
    heldIn(refusal: unknown) {
      const stored = recordInRefusal(refusal)
      return stored && heldIn(stored as unknown as FormRecord)
    },
    readAgain: async () => heldIn(await readAgain()),
  })
  const opened = tidied(valueOf(kind, record))
  const autosave = createAutosave<FormValue, string>(opened, saving(requests), record.updated_at)

  autosave.subscribe(() => {
    const { otherLore, ...form } = autosave.read().value
    const place = otherLoreOf(owner)
    const waiting = unsavedForm(place) as OtherLore | undefined
    if (otherLore) {
      keepDraft(place, addOtherLore(waiting, otherLore))
      autosave.write(form)
    } else if (waiting && withOtherLore(form.description, waiting) === form.description) {
      // The form says the same by now.
      forgetUnsavedForm(place)
    }
  })
  return {
    ...autosave,
    use: (next: FormRequests) => autosave.use(saving(next)),
    receive: (stored: FormRecord) => autosave.receive(heldIn(stored)),
  }
}
