import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { Fields } from '@/cloud/records/store'
import { listIn, recordIn } from '@/frontend/lib/values/stored-values'
import { entityForms } from '@/frontend/lib/worlds/entity-forms/all-forms'
import type { FormField, FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import type { World, WorldRecord } from './read-world'
import { tieInWords } from './tie-in-words'

/** A sentence, and where it stands. */
export interface Told {
  text: string
  record: WorldRecord
  of: 'self'
  /** Of a detail, what it is called: "Speech style". */
  detail?: string
}

/** All that is told in a universe: lore, details, ties, scripts and chapters. */
export function toldOfWorld({ universe, records, ties }: World): Told[] {
  return [
    ...[universe, ...records].flatMap(toldOf),
    ...ties.map(({ source, target, type, note }): Told => ({
      text: [tieInWords(source.name, type, target.name), note].filter(Boolean).join(' '),
      record: source,
      of: 'self',
    })),
  ]
}

/** Lines of a script that tell nothing: how long a panel lasts, and who speaks next. */
const formal = /^[ \t]*(?:Duration:.*|\p{Lu}[\p{Lu} .'’()-]+)$/gmu

export function toldOf(record: WorldRecord): Told[] {
  const { kind, fields, script } = record
  const lines = sentencesOf(script.replace(formal, ''))
  const tell = (text: string): Told => ({ text, record, of: 'self' })
  return [
    ...sentencesOf(fields.description).map(tell),
    ...detailsOf(kind, fields).map(({ text, detail }) => ({ ...tell(text), detail })),
    ...lines.map(tell),
  ]
}

const detailFields = new Map(
  Object.entries(entityForms).map(([kind, { sections }]) => [
    kind,
    sections.flatMap(({ record, fields }) =>
      (fields as readonly FormField[])
        .filter((field) => field.class !== 'option' && field.draws !== 'colors')
        .map(({ field, label }) => ({ record, field, label })),
    ),
  ]),
)

/** "Fear: Morning." */
function detailsOf(kind: string, fields: Fields): { text: string; detail: string }[] {
  return (detailFields.get(kind as FormKind) ?? []).flatMap(({ record, field, label }) => {
    const value = listIn((record ? recordIn(fields[record]) : fields)[field])
      .join(', ')
      .trim()
    if (!value) return []
    const sentences = sentencesOf(value)
    // Whole sentences speak for themselves.
    const told = sentences.length > 1 ? sentences : [`${label}: ${sentences[0] ?? value}`]
    return told.map((text) => ({ text, detail: label }))
  })
}
