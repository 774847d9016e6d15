/*
 * Turns an entity's record into label and value rows that are ready to show. Facts come from a
 * fixed list of fields for each kind, so their order and labels are known beforehand. Looks come
 * from an object whose keys aren't known, so the labels are made from the keys themselves. Both
 * paths leave out what is empty, put labels through the translator and share the same capitalising
 * step.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { EntityRecords } from '@/frontend/lib/records/entity-records'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'

export interface FactRow {
  label: string
  value: string
  /** A sentence, as a rule. */
  isLong: boolean
}

/**
 * Typed by PropertyKey because a field comes in as a keyof, which needn't be a plain string to the
 * compiler.
 */
const longFields = new Set<PropertyKey>(['motivation', 'fear', 'current_state'])

/**
 * Ties a field to the record of its kind, so a misspelt field, or one that only another kind has,
 * fails to compile.
 */
type FactField<Kind extends ConnectedKind> = [field: keyof EntityRecords[Kind], label: string]

/** In the order in which they are shown; the labels are English. */
export const ENTITY_FACT_FIELDS: { [Kind in ConnectedKind]: FactField<Kind>[] } = {
  character: [
    ['age_range', text('Age')],
    ['species', text('Species')],
    ['occupation', text('Occupation')],
    ['affiliation', text('Affiliation')],
    ['temperament', text('Temperament')],
    ['motivation', text('Wants')],
    ['fear', text('Fears')],
    ['speech_style', text('Speaks')],
    ['current_state', text('Right now')],
  ],
  place: [
    ['climate', text('Climate')],
    ['atmosphere', text('Atmosphere')],
    ['era', text('Era')],
    ['population', text('People')],
    ['notable_features', text('Notable')],
    ['current_state', text('Right now')],
  ],
  item: [
    ['material', text('Material')],
    ['origin', text('Origin')],
    ['era', text('Era')],
    ['abilities', text('Does')],
    ['current_state', text('Right now')],
  ],
}

export function buildFactRows<Kind extends ConnectedKind>(
  kind: Kind,
  entity: EntityRecords[Kind],
  copy: StudioCopy = englishTranslator,
): FactRow[] {
  // An empty array from flatMap drops the row, so a missing fact leaves no gap and the rest keep
  // their order.
  return ENTITY_FACT_FIELDS[kind].flatMap(([field, label]) => {
    const value = entity[field]
    // A value that isn't a string, such as an age stored as the number 30, counts as unknown. The
    // text is made readable before it is translated, so the translator is asked for "Half elf" and
    // not for "half_elf".
    const shown = typeof value === 'string' ? copy(readable(value)) : ''
    return shown ? [{ label: copy(label), value: shown, isLong: longFields.has(field) }] : []
  })
}

/** `half_elf` → `Half elf`. What a person wrote keeps its hyphens. */
function readable(value: string): string {
  // Lower-case letters and digits joined by hyphens or underscores, without spaces, pass for a
  // stored choice. "House of Vel-Sharan" fails by its capitals and spaces and so stays as written.
  const isStoredChoice = /^[a-z0-9]+([-_]+[a-z0-9]+)*$/.test(value.trim())
  return withCapital((isStoredChoice ? value.replace(/[-_]+/g, ' ') : value).trim())
}

export interface LookRow {
  label: string
  value: string
  /** Colours, to be shown as such. */
  swatches: string[]
}

/**
 * "palette" may stand anywhere in the key, but "color" or "colour" has to end it: "eye_color"
 * matches, "colored_hair" doesn't.
 */
const isPalette = /palette|colou?rs?$/i
/**
 * Takes three, six or eight digits after the sign; a colour of four digits stays among the words.
 */
const isHexColour = (value: string) => /^#(?:[0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.test(value)

/** One row for each thing that is known of an entity's looks, whatever the record calls it. */
export function buildLookRows(looks: unknown, copy: StudioCopy = englishTranslator): LookRow[] {
  const entries = typeof looks === 'object' && looks !== null ? Object.entries(looks) : []
  const rows = entries.flatMap(([key, value]: [string, unknown]) => {
    // Wrapping and flattening lets a single value and a list take the same path. Parts that are
    // blank or not strings fall away here.
    const values = [value]
      .flat()
      .flatMap((part) => (typeof part === 'string' && part.trim() ? [part.trim()] : []))
    if (values.length === 0) return []
    // A hex code under another key, such as "notes", stays in the text. A palette of nothing but
    // hex codes keeps its row, with an empty value beside the swatches.
    const swatches = isPalette.test(key) ? values.filter(isHexColour) : []
    const words = values.filter((part) => !swatches.includes(part))
    return [{ key, label: copy(labelOf(key)), value: words.join(', '), swatches }]
  })
  // Notes round off what the others say.
  const inOrder = [...rows.filter(({ key }) => key !== 'notes'), ...rows.filter(({ key }) => key === 'notes')]
  // The key was carried along just to find the notes, and isn't part of a LookRow.
  return inOrder.map(({ key: _key, ...row }) => row)
}

const labelOf = (key: string) => withCapital(key.replace(/[-_]+/g, ' ').trim().toLowerCase())

/**
 * Gives an empty string back unchanged, since charAt(0) is then empty too. The functions above may
 * use it because they run after the module has loaded.
 */
const withCapital = (words: string) => words.charAt(0).toUpperCase() + words.slice(1)
