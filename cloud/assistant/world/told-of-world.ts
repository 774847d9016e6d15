/*
 * Gathers what the records of a universe say and returns it as short texts, each with the id, kind
 * and name of a record. One query fetches the universe and its entries, a second the scripts; both
 * are limited to the user of the store. Descriptions, form fields and scripts are cut into
 * sentences, while a relationship becomes one text that is filed under its source. The fields
 * worth reading and the ties between people are worked out once, when the module loads.
 */
import { entityForms } from '@/frontend/lib/entity-forms/all-forms'
import type { FormField, FormKind } from '@/frontend/lib/entity-forms/entity-form'
import { listIn, recordIn } from '@/frontend/lib/entity-forms/stored-values'
import { relationshipTypeOptions } from '@/frontend/lib/relationships/relationship-types'
import { sentencesOf } from '@/cloud/making/talk/sentences'
import { isDoneByOthers } from '@/cloud/making/talk/verbs'
import { givenText, sentText } from '@/cloud/records/sent-values'
import type { Fields, Store } from '@/cloud/records/store'

/** A sentence that stands somewhere in a universe. */
export interface Told {
  text: string
  /** The record in which it stands. */
  id: string
  /**
   * For a tie, the id, kind and name are those of its source, so 'relationship' does not appear
   * here.
   */
  kind: string
  name: string
  of: 'self'
}

interface Row extends Pick<Told, 'id' | 'kind'> {
  parentId: string
  fields: Fields
}

/** All that is told in a universe: lore, details, ties, scripts and chapters. */
export function toldOfWorld(universe: { id: string }, store: Store): Told[] {
  const rows = rowsOf(universe, store)
  // Ties name their ends by id, so every row must be known before the first tie is put into words.
  const owners = new Map(rows.map((row) => [row.id, row]))
  const scripts = newestScripts(universe, store)
  return rows.flatMap((row) => {
    if (row.kind === 'relationship') return tieOf(row, owners)
    const { id, kind, fields } = row
    const told = [
      ...sentencesOf(fields.description),
      ...detailsOf(kind, fields),
      ...sentencesOf(scripts.get(id) ?? (kind === 'scene' ? fields.content : '')),
    ]
    // The order within a record is description, details, script. A scene falls back on its own
    // content only if it has no entry among the scripts; an entry with an empty text still counts
    // as one.
    return told.map((text): Told => ({ text, id, kind, name: nameIn(fields), of: 'self' }))
  })
}

const nameIn = ({ name, title }: Fields) => givenText(name) ?? givenText(title) ?? 'Untitled'

/** Without the media of each, which nobody asks for in words. */
function rowsOf({ id }: { id: string }, { database, userId }: Store): Row[] {
  // AND binds tighter than OR: the universe itself comes in by its id whatever its kind, and the
  // list of kinds only limits what lies in it. The id is therefore passed twice, after the user.
  return database
    .sql(
      `SELECT id, kind, parent_id, json_remove(data, '$.pages', '$.panel_images', '$.stage_data') AS data FROM records
       WHERE user_id = ? AND (id = ? OR universe_id = ? AND
         kind IN ('character', 'place', 'item', 'movie', 'book', 'scene', 'chapter', 'relationship'))
       ORDER BY created_at`,
    )
    .all(userId, id, id)
    .map((row) => ({
      id: row.id as string,
      kind: row.kind as string,
      parentId: sentText(row.parent_id),
      fields: JSON.parse(row.data as string) as Fields,
    }))
}

/** What is being written counts more than the last version that was saved. */
function newestScripts({ id }: { id: string }, { database, userId }: Store): Map<string, string> {
  // Beside max(), SQLite takes the bare columns from the row that has the maximum, so each parent
  // gets the content of its highest position.
  const rows = database
    .sql(
      `SELECT parent_id, data ->> 'content' AS content, max(position) FROM records
       WHERE user_id = ? AND universe_id = ? AND kind = 'scriptRevision' GROUP BY parent_id
       UNION ALL SELECT parent_id, data ->> 'content', 0 FROM records
       WHERE user_id = ? AND universe_id = ? AND kind = 'scriptDraft'`,
    )
    .all(userId, id, userId, id)
  // A later entry of a Map replaces an earlier one with the same key. The drafts come second in
  // the union, so a draft wins over a saved revision of the same parent.
  return new Map(rows.map(({ parent_id, content }) => [parent_id as string, sentText(content)]))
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
function detailsOf(kind: string, fields: Fields): string[] {
  // A kind without a form yields nothing. Where a form names a record, the value is looked up in
  // that nested record instead of in the fields themselves.
  return (detailFields.get(kind as FormKind) ?? []).flatMap(({ record, field, label }) => {
    const value = listIn((record ? recordIn(fields[record]) : fields)[field])
      .join(', ')
      .trim()
    if (!value) return []
    const sentences = sentencesOf(value)
    // "Fear: Morning." needs its label, whole sentences speak for themselves.
    return sentences.length > 1 ? sentences : `${label}: ${sentences[0] ?? value}`
  })
}

/** "Tove Aldern works in Lantern Row. Every evening, from the bakery down." */
function tieOf({ fields }: Row, owners: ReadonlyMap<string, Row>): Told[] {
  // Both ends must be among the rows that were read; a tie to anything else is dropped.
  const [source, target] = [owners.get(sentText(fields.source_id)), owners.get(sentText(fields.target_id))]
  if (!source || !target) return []
  const { id, kind } = source
  const name = nameIn(source.fields)
  const tie = tieInWords(name, sentText(fields.type), nameIn(target.fields))
  return [{ text: [tie, sentText(fields.description)].filter(Boolean).join(' '), id, kind, name, of: 'self' }]
}

/**
 * "Leads" and "Follows" are taken out because they are verbs: `acting` turns them into "A leads
 * B." instead of "A is B’s leads."
 */
const ofPeople = new Set(
  relationshipTypeOptions('character', 'character').filter((type) => !['Leads', 'Follows'].includes(type)),
)

/** Labels are stored as they are shown: some say what the first one does, some what it is. */
export function tieInWords(source: string, type: string, target: string): string {
  const label = type.trim().toLowerCase()
  if (!label || label === 'related') return `${source} has to do with ${target}.`
  // Compared as stored, with its capitals, unlike the tests below. A label such as "Mentor of"
  // would lose its last word: "A is B’s mentor."
  if (ofPeople.has(type)) return `${source} is ${target}’s ${label.replace(/ of$/, '')}.`
  // Verbs go first, since "works in" would also fit `being` and become "is works in".
  if (isDoneByOthers(label.split(' ')[0] ?? '') || acting.test(label)) return `${source} ${label} ${target}.`
  return being.test(label) ? `${source} is ${label} ${target}.` : `${source} – ${type} – ${target}.`
}

const acting =
  /^(?:created|leads|follows|owns|wields|uses|rules|guards|seeks|hides|overlooks|borders|contains|employs|exiles|protects|visits)\b/
/**
 * Has to fit the whole label: "located in" gives "A is located in B.", while "located deep in"
 * fits nothing here and is set between dashes.
 */
const being =
  /^(?:from|near|key to|counterpart to|(?:home|birthplace|part|member|source) of|\w+ (?:by|in|to|from|with))$/
