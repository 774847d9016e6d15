import { joinAny, type Joined, joinFields, joinTexts } from '@/frontend/lib/autosave/join-changes'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import { isRecord } from '@/frontend/lib/values/json-record'
import { recordIn, textIn } from '@/frontend/lib/values/stored-values'
import type { FormKind, ParamsState } from './entity-form'
import { everyParam, paramsFromRecord } from './entity-params-state'
import type { OtherLore } from './other-lore'
import type { FormRecord } from './use-form-record'

/** What a form shows, while it is edited. */
export interface FormValue {
  name: string
  description: string
  paramsState: ParamsState
  /** No part of the record: it comes up where somebody else has changed the same paragraphs. */
  otherLore?: OtherLore
}

export const valueOf = (kind: FormKind, record: FormRecord): FormValue => ({
  // Other clients may have stored nothing at all.
  name: record.name ?? '',
  description: record.description ?? '',
  paramsState: paramsFromRecord(kind, record),
})

/** The same under the names that records have for it, as it is sent. */
export type SentFields = Record<string, unknown>

const fieldsOf = (kind: FormKind, { name, description, paramsState }: FormValue): SentFields => ({
  name: name.trim(),
  description,
  ...everyParam(kind, paramsState),
})

/** Whether both would be sent alike. */
export const isSameForm = (kind: FormKind, one: FormValue, other: FormValue): boolean =>
  one.description === other.description &&
  one.name.trim() === other.name.trim() &&
  (one.paramsState === other.paramsState ||
    isSameWritten(everyParam(kind, one.paramsState), everyParam(kind, other.paramsState)))

/** What of a form the service may lack, which holds one of `held`. */
export function changedFields(kind: FormKind, value: FormValue, held: readonly FormValue[]): SentFields {
  const before = held.map((one) => fieldsOf(kind, one))
  const changed = Object.entries(fieldsOf(kind, value)).filter(([name, field]) =>
    before.some((one) => !isSameWritten(field, one[name])),
  )
  return Object.fromEntries(changed)
}

/** Nobody is asked about the lore: one's own paragraphs stay, and the others wait beside the form. */
export function joinForms(base: FormValue, own: FormValue, theirs: FormValue): Joined<FormValue> {
  const name = joinTyped(base.name, own.name, theirs.name) as Joined<string>
  const lore = joinTexts(base.description, own.description, theirs.description)
  const details = joinFields(base.paramsState, own.paramsState, theirs.paramsState, joinDetail)
  const form = (whose: 'own' | 'theirs'): FormValue => ({
    name: name[whose],
    description: lore.own,
    paramsState: details[whose],
    otherLore: lore.own === lore.theirs ? undefined : { text: lore.theirs, base: lore.own },
  })
  return { own: form('own'), theirs: form('theirs') }
}

/** Looks and the like are records of their own, whose fields people see beside all others. */
function joinDetail(...values: [base: unknown, own: unknown, theirs: unknown]): Joined<unknown> {
  if (!values.some(isRecord)) return joinTyped(...values)
  const [base, own, theirs] = values.map(recordIn) as [object, object, object]
  return joinFields(base, own, theirs, joinTyped)
}

/** Texts are stored without the blanks around them. While somebody types, these are no change, and stay. */
function joinTyped(base: unknown, own: unknown, theirs: unknown): Joined<unknown> {
  if (isSameTyped(theirs, base) || isSameTyped(theirs, own)) return { own, theirs: own }
  return isSameTyped(own, base) ? { own: theirs, theirs } : joinAny(base, own, theirs)
}

const isSameTyped = (one: unknown, other: unknown) =>
  [one, other].every(isText) && trimmed(one) === trimmed(other)

const isText = (value: unknown) => value === undefined || typeof value === 'string'
const trimmed = (value: unknown) => textIn(value)?.trim() ?? ''
