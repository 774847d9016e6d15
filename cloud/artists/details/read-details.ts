/*
 * Fills a form's fields from free text. Values behind labels are gathered first, in one pass for
 * the form's own fields and those of the visual identity; only a field that this leaves open is
 * sought in the sentences that say what the thing is, or in the whole lore. Fields without a value
 * are left out, so the result holds no empty entries.
 */
import { entityForms } from '@/frontend/lib/worlds/entity-forms/all-forms'
import type { FormField, FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { stateName } from '@/frontend/lib/worlds/entity-forms/entity-params-state'
import { languageOf } from '../talk/languages'
import { labelledValues } from './labelled-lines'
import { namedColours } from './named-colours'
import { toldLooks } from './told-looks'
import { type FormLanguages, namedOption, tellingSentences, toldOption } from './told-options'

type Details = Record<string, unknown>

/**
 * What lore really says of the details that a form asks for, under the names of the form's state.
 * @param languages Those in which people see the form, and write.
 */
export function readDetails(kind: FormKind, name: string, lore: string, languages: FormLanguages): Details {
  const shown = (english: string) => [...languages.values()].map((copy) => copy(english))
  const written = languageOf(lore)
  // Words told in passing are compared only in the lore's own language, where a short word of
  // another could mislead. Labels are understood in all of them.
  const ofLore = new Map([...languages].filter(([language]) => language === written))
  const { sections, suggestions } = entityForms[kind]
  const wanted: readonly string[] = suggestions.fields
  // Without an argument, it gives the fields of sections that belong to no record.
  const fieldsOf = (record?: string) =>
    sections
      .filter((section) => section.record === record)
      .flatMap(({ fields }) => fields as readonly FormField[])
  const own = fieldsOf().filter(({ field }) => wanted.includes(field))
  const looks = wanted.includes('visual_identity') ? fieldsOf('visual_identity') : []

  const labelled = labelledValues(
    new Map([...own, ...looks].map(({ field, label }) => [field, shown(label)])),
    lore,
  )
  const told = tellingSentences(name, lore)
  const valuesOf = (fields: readonly FormField[]): Details =>
    Object.fromEntries(
      fields.flatMap((field) => {
        const label = labelled.get(field.field)
        // A label that names none of the options counts as missing, and the sentences decide.
        const value = field.options
          ? ((label && namedOption(field.options, label, languages)) ??
            toldOption(field.options, told, ofLore))
          : (valueOf(field, label, lore) ??
            (kind === 'character' && field.field === 'physical_description' ? toldLooks(lore) : undefined))
        // Drops empty strings and empty lists too, such as looks of which nothing is told.
        return value?.length ? [[stateName(field.field), value]] : []
      }),
    )
  const visualIdentity = valuesOf(looks)
  return { ...valuesOf(own), ...(Object.keys(visualIdentity).length > 0 && { visualIdentity }) }
}

function valueOf(field: FormField, labelled: string | undefined, lore: string) {
  if (field.class !== 'list') return labelled
  if (labelled) return entriesOf(labelled)
  return field.draws === 'colors' ? namedColours(lore) : undefined
}

/** "war, hope and fear" are three; "war and peace" alone is one. */
function entriesOf(list: string): string[] {
  // Only the last entry is split at "and", and only after a comma. "war, hope, and fear" leaves "
  // and fear", which splits into an empty entry, filtered out below, and "fear".
  const entries = list.split(/[,;、，]/)
  const last = entries.length > 1 ? (entries.pop() ?? '').split(/(?:^|\s)(?:and|und|et|y|e)\s/) : []
  return [...entries, ...last].map((entry) => entry.trim()).filter(Boolean)
}
