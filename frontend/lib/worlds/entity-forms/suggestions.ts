import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { listIn, recordIn, textIn } from '@/frontend/lib/values/stored-values'
import { entityForms } from './all-forms'
import type { FormField, FormKind, FormOption, ParamsState } from './entity-form'
import { stateName } from './entity-params-state'

type Value = string | string[]
type Looks = Record<string, Value>

/** One value that the service has read from the lore; looks count as one. */
export interface ParamSuggestion {
  /** Its name in the form's state. */
  key: string
  /** In English. */
  label: string
  value: Value | Looks
}

/** What of an answer the form can take, in its own order. */
export function readSuggestions(kind: FormKind, answer: unknown): ParamSuggestion[] {
  const suggested = recordIn(answer)
  return entityForms[kind].suggestions.fields.flatMap((name: string): ParamSuggestion[] => {
    const key = stateName(name)
    if (name === 'visual_identity') {
      const value = normalizeVisualIdentity(suggested[key], kind)
      return Object.keys(value).length > 0 ? [{ key, label: text('Visual identity'), value }] : []
    }
    const field = fieldsOf(kind).find(({ field }) => field === name)
    const value = field && valueOf(field, suggested)
    return value ? [{ key, label: field.suggestedAs ?? field.label, value }] : []
  })
}

/** The looks that a form knows, under the names that records have for them. */
export function normalizeVisualIdentity(looks: unknown, kind: FormKind = 'character'): Looks {
  const suggested = recordIn(looks)
  const known = fieldsOf(kind, 'visual_identity').map((field) => [field.field, valueOf(field, suggested)])
  return Object.fromEntries(known.filter(([, value]) => value)) as Looks
}

/** Models write names in either spelling. An empty value is no proposal: it would take away what a person wrote. */
function valueOf(formField: FormField, suggested: Record<string, unknown>) {
  const { field, class: fieldClass, options = [], foreignOptions = [] } = formField
  const stored = suggested[stateName(field)] ?? suggested[field]
  const isAmong = (offered: readonly FormOption[]) => offered.some(({ value }) => value === stored)
  if (isAmong(foreignOptions) && !isAmong(options)) return undefined
  if (fieldClass !== 'list') return textIn(stored)?.trim() ? textIn(stored) : undefined
  const entries = listIn(stored)
  return entries.length > 0 ? entries : undefined
}

function fieldsOf(kind: FormKind, record?: string): FormField[] {
  return entityForms[kind].sections
    .filter((section) => section.record === record)
    .flatMap(({ fields }) => fields as readonly FormField[])
}

/** The value in the words of the form. */
export function suggestionPreview(kind: FormKind, { key, value }: ParamSuggestion, copy: StudioCopy): string {
  if (typeof value === 'string' || Array.isArray(value)) {
    return shownValue(
      fieldsOf(kind).find(({ field }) => stateName(field) === key),
      value,
      copy,
    )
  }
  return fieldsOf(kind, 'visual_identity')
    .flatMap((field) => {
      const look = value[field.field]
      return look ? [`${copy(field.label)}: ${shownValue(field, look, copy)}`] : []
    })
    .join(' · ')
}

/** A value in the words of its field. */
export function shownValue(field: FormField | undefined, value: Value, copy: StudioCopy): string {
  if (typeof value !== 'string') return value.join(', ')
  const option = field?.options?.find((option) => option.value === value)
  return option ? copy(option.label) : value
}

/** The changes of a form that takes these over: lists grow, looks that weren't proposed stay. */
export function acceptSuggestions<Kind extends FormKind>(
  state: ParamsState<Kind>,
  accepted: readonly ParamSuggestion[],
): ParamsState<Kind> {
  const current = state as Record<string, unknown>
  const changes = accepted.map(({ key, value }) => {
    if (typeof value === 'string') return [key, value]
    if (Array.isArray(value)) return [key, [...new Set([...listIn(current[key]), ...value])]]
    return [key, { ...recordIn(current[key]), ...value }]
  })
  return Object.fromEntries(changes) as ParamsState<Kind>
}
