/*
 * Reads a universe from the database into one object: the universe itself, its records with their
 * current scripts, and the ties between them. The rows and the scripts come from two queries and
 * are joined by record id. Relationship rows serve only to build the ties and don't appear among
 * the records.
 */
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store } from '@/cloud/records/store'
import { type Linked, nameOf } from './studio-address'

/** A record with its words, without the media that nobody asks for in words. */
export interface WorldRecord extends Linked {
  name: string
  /** The script of a scene or a chapter as it stands now. */
  script: string
}

export interface Tie {
  source: WorldRecord
  target: WorldRecord
  /** "Works in", as people have named it. */
  type: string
  note: string
}

/** All that is written in a universe. */
export interface World {
  universe: WorldRecord
  records: WorldRecord[]
  ties: Tie[]
}

export function readWorld(universe: { id: string }, store: Store): World {
  const scripts = newestScripts(universe, store)
  const all = rowsOf(universe, store).map((row): WorldRecord => {
    // An empty draft still counts as the script, as only a missing one falls through to the text
    // in the scene itself.
    const script = scripts.get(row.id) ?? (row.kind === 'scene' ? sentText(row.fields.content) : '')
    return { ...row, name: nameOf(row), script }
  })
  const byId = new Map(all.map((record) => [record.id, record]))
  const ties = all.flatMap(({ kind, fields }): Tie[] => {
    const [source, target] = [byId.get(sentText(fields.source_id)), byId.get(sentText(fields.target_id))]
    // A tie needs both ends among the records read; otherwise it is left out.
    if (kind !== 'relationship' || !source || !target) return []
    return [{ source, target, type: sentText(fields.type), note: sentText(fields.description) }]
  })
  const [itself = { ...noUniverse, id: universe.id }] = all.filter(({ kind }) => kind === 'universe')
  return {
    universe: itself,
    ties,
    records: all.filter(({ kind }) => kind !== 'universe' && kind !== 'relationship'),
  }
}

const noUniverse: WorldRecord = {
  id: '',
  kind: 'universe',
  parentId: null,
  universeId: null,
  fields: {},
  name: 'this universe',
  script: '',
}

function rowsOf({ id }: { id: string }, { database, userId }: Store): Linked[] {
  // The large media fields are removed within the query, so they are never parsed here. The id is
  // passed twice: once for the universe's own row, once for what belongs to it.
  return database
    .sql(
      `SELECT id, kind, parent_id, universe_id, json_remove(data, '$.pages', '$.panel_images', '$.stage_data') AS data
       FROM records WHERE user_id = ? AND (id = ? OR universe_id = ? AND
         kind IN ('character', 'place', 'item', 'movie', 'book', 'scene', 'chapter', 'relationship'))
       ORDER BY kind, position, created_at`,
    )
    .all(userId, id, id)
    .map((row) => ({
      id: row.id as string,
      kind: row.kind as string,
      parentId: row.parent_id as string | null,
      universeId: row.universe_id as string | null,
      fields: JSON.parse(row.data as string) as Fields,
    }))
}

/** What is being written counts more than the last version that was saved. */
function newestScripts({ id }: { id: string }, { database, userId }: Store): Map<string, string> {
  // In SQLite, a lone max() makes the other columns come from the row that holds the maximum, so
  // the content is that of the version with the highest position.
  const rows = database
    .sql(
      `SELECT parent_id, data ->> 'content' AS content, max(position) FROM records
       WHERE user_id = ? AND universe_id = ? AND kind = 'scriptRevision' GROUP BY parent_id
       UNION ALL SELECT parent_id, data ->> 'content', 0 FROM records
       WHERE user_id = ? AND universe_id = ? AND kind = 'scriptDraft'`,
    )
    .all(userId, id, userId, id)
  // A later entry of a Map replaces an earlier one with the same key, so the drafts, second in the
  // query, win over versions.
  return new Map(rows.map(({ parent_id, content }) => [parent_id as string, sentText(content)]))
}
