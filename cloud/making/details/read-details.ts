/*
 * Finds values for a form's fields in free lore text. Labels are read once for all the fields that
 * are asked for, and each field then takes its value by its shape: an option, plain text or a
 * list. Fields without a value are left out, so the result holds just what the lore gave.
 */
import { entityForms } from '@/frontend/lib/entity-forms/all-forms'
import type { FormField, FormKind } from '@/frontend/lib/entity-forms/entity-form'
import { stateName } from '@/frontend/lib/entity-forms/entity-params-state'
import { namedColours } from './named-colours'
import { labelledValues } from './labelled-lines'
import { namedOption, tellingSentences } from './told-options'

type Details = Record<string, unknown>

/** What lore really says of the details that a form asks for, under the names of the form's state. */
export function readDetails(kind: FormKind, name: string, lore: string): Details {
  const { sections, suggestions } = entityForms[kind]
  const wanted: readonly string[] = suggestions.fields
  const fieldsOf = (record?: string) =>
    sections
      .filter((section) => section.record === record)
      .flatMap(({ fields }) => fields as readonly FormField[])
  const own = fieldsOf().filter(({ field }) => wanted.includes(field))
  const looks = wanted.includes('visual_identity') ? fieldsOf('visual_identity') : []

  const labelled = labelledValues(
    [...own, ...looks].map(({ field }) => field),
    lore,
  )
  const told = tellingSentences(name, lore)
  const valuesOf = (fields: readonly FormField[]): Details =>
    Object.fromEntries(
      fields.flatMap((field) => {
        const value = valueOf(field, labelled.get(field.field), told, lore)
        return value?.length ? [[stateName(field.field), value]] : []
      }),
    )
  const visualIdentity = valuesOf(looks)
  return { ...valuesOf(own), ...(Object.keys(visualIdentity).length > 0 && { visualIdentity }) }
}

function valueOf(field: FormField, labelled: string | undefined, told: string, lore: string) {
  if (field.options) {
    // A label that names an option wins. If its words name none, the sentences in `told` are
    // searched instead.
    return (labelled && namedOption(field.options, labelled, true)) ?? namedOption(field.options, told)
  }
  if (field.class !== 'list') return labelled
  if (labelled) return entriesOf(labelled)
  return field.draws === 'colors' ? namedColours(lore) : undefined
}

/** "war, hope and fear" are three; "war and peace" alone is one. */
function entriesOf(list: string): string[] {
  const entries = list.split(/[,;]/)
  // Just the last part is split at "and": " hope and fear" gives two. In "war, hope, and fear" the
  // part " and fear" also gives an empty entry, which the filter drops.
  const last = entries.length > 1 ? (entries.pop() ?? '').split(/(?:^|\s)and\s/) : []
  return [...entries, ...last].map((entry) => entry.trim()).filter(Boolean)
}
