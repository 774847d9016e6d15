import { listIn, recordIn, textIn } from '@/frontend/lib/values/stored-values'
import { entityForms } from './all-forms'
import type { FieldClass, FormField, FormKind, FormParams, ParamsState } from './entity-form'

type Values = Record<string, unknown>

/** A field as the entity's record holds it: those of a record within it count as one. */
interface Param {
  field: string
  class: FieldClass | 'record'
  initial?: string
}

function paramsOf(kind: FormKind): Param[] {
  return entityForms[kind].sections.flatMap((section): Param[] => {
    if (section.record) return [{ field: section.record, class: 'record' }]
    const fields: readonly FormField[] = section.fields
    return fields.flatMap((field): Param[] => [
      field,
      ...(field.ownLabel ? [{ field: field.ownLabel.field, class: 'text' } as const] : []),
    ])
  })
}

/** The name of a record's field in the form's state: `customRole` for `custom_role`. */
export const stateName = (field: string) =>
  field.replace(/_([a-z])/g, (_match, letter: string) => letter.toUpperCase())

export function paramsFromRecord<Kind extends FormKind>(
  kind: Kind,
  record: Partial<FormParams[Kind]> | null | undefined,
): ParamsState<Kind> {
  const stored = record as Values | null | undefined
  const state = paramsOf(kind).map((param) => [
    stateName(param.field),
    (stored && readers[param.class](stored[param.field])) ?? param.initial,
  ])
  return Object.fromEntries(state.filter(([, value]) => value !== undefined)) as ParamsState<Kind>
}

const readers: Record<Param['class'], (stored: unknown) => unknown> = {
  option: textIn,
  text: textIn,
  kept: textIn,
  list: listIn,
  record: recordIn,
}

/** What a new record is made with. */
export function toParams<Kind extends FormKind>(kind: Kind, state: ParamsState<Kind>): FormParams[Kind] {
  const values = state as Values
  const params = paramsOf(kind).map((param) => [
    param.field,
    writers[param.class](values[stateName(param.field)] ?? param.initial),
  ])
  return Object.fromEntries(params.filter(([, value]) => value !== undefined)) as FormParams[Kind]
}

const writers: Record<Param['class'], (value: unknown) => unknown> = {
  option: (value) => textIn(value)?.trim() ?? '',
  text: (value) => textIn(value)?.trim() || undefined,
  kept: (value) => value,
  list: (value) => value ?? [],
  record: (value) => value ?? {},
}

/** The same for a record that exists: the service keeps what isn't sent, so what is empty goes out empty. */
export function everyParam(kind: FormKind, state: ParamsState): Values {
  const params = toParams(kind, state) as Values
  return Object.fromEntries(paramsOf(kind).map(({ field }) => [field, params[field] ?? '']))
}
