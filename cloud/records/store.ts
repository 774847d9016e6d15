import { randomUUID } from 'node:crypto'
import type { Database } from './database'
import { fieldsOfKind, withoutLinkedFields } from './linked-fields'
import { focalPointAfter, storeLinkedFields } from './media-links'
import { notFound } from './refusal'

export type Fields = Record<string, unknown>

export interface StoredRecord {
  id: string
  kind: string
  parentId: string | null
  universeId: string | null
  /** Its place among the records of its kind under the same parent. */
  position: number
  /** Counts the changes, from 1. */
  version: number
  fields: Fields
  createdAt: string
  updatedAt: string
}

interface NewRecord {
  parent?: StoredRecord
  /** For records whose id the client makes. */
  id?: string
  position?: number
}

/** Without the plus, the database would go through all of the user's records to find those of one parent. */
const isTheirs = '+user_id = ?'

/** One user's records. No statement here reaches another user's. */
export class Store {
  constructor(
    readonly database: Database,
    readonly userId: string,
  ) {}

  find(kind: string | readonly string[], id: string): StoredRecord | undefined {
    const row = this.database
      .sql('SELECT * FROM linked_records WHERE id = ? AND user_id = ?')
      .get(id, this.userId)
    return row && [kind].flat().includes(row.kind as string) ? fromRow(row) : undefined
  }

  /** The records of a kind under a parent, in their order. */
  children(kind: string, parent: { id: string }): StoredRecord[] {
    return this.rows(kind, `parent_id = ? AND kind = ? AND ${isTheirs} ORDER BY position`, parent.id, kind)
  }

  /** The same list as the text of an answer. The database writes it: thousands of records pass through unread. */
  childrenAsJson(kind: string, parent: { id: string }): unknown {
    return this.database
      .sql(
        `SELECT CAST('[' || ifnull(group_concat(record, ','), '') || ']' AS BLOB) AS list FROM (
           SELECT '{"id":' || json_quote(id) || ',"universe_id":' || json_quote(universe_id) ||
             ',"created_at":' || json_quote(created_at) || ',"updated_at":' || json_quote(updated_at) ||
             ifnull(',' || trim(linked, '{}'), '') ||
             CASE data WHEN '{}' THEN '}' ELSE ',' || substr(data, 2) END AS record
           FROM linked_records WHERE parent_id = ? AND kind = ? AND ${isTheirs} ORDER BY position
         )`,
      )
      .get(parent.id, kind, this.userId)?.list
  }

  inUniverse(kind: string, universe: { id: string }): StoredRecord[] {
    return this.rows(
      kind,
      `universe_id = ? AND kind = ? AND ${isTheirs} ORDER BY created_at`,
      universe.id,
      kind,
    )
  }

  /** Every record of a kind, wherever it lies. */
  all(kind: string): StoredRecord[] {
    return this.rows(kind, 'kind = ? AND user_id = ? ORDER BY position', kind)
  }

  create(
    kind: string,
    fields: Fields,
    { parent, id = randomUUID(), position }: NewRecord = {},
  ): StoredRecord {
    const now = new Date().toISOString()
    const record: StoredRecord = {
      id,
      kind,
      parentId: parent?.id ?? null,
      universeId: parent ? (parent.kind === 'universe' ? parent.id : parent.universeId) : null,
      position: position ?? this.nextPosition(kind, parent),
      version: 1,
      fields,
      createdAt: now,
      updatedAt: now,
    }
    this.database
      .sql(
        `INSERT INTO records (id, user_id, kind, parent_id, universe_id, position, version, data, created_at, updated_at)
         VALUES (?, ?, ?, ?, ?, ?, 1, ?, ?, ?)`,
      )
      .run(
        id,
        this.userId,
        kind,
        record.parentId,
        record.universeId,
        record.position,
        JSON.stringify(withoutLinkedFields(kind, fields)),
        now,
        now,
      )
    storeLinkedFields(this.database, this.userId, record, fields)
    return this.find(kind, id) ?? record
  }

  /** Lays the fields given over what is stored now, which may be newer than the record at hand. */
  change({ kind, id }: { kind: string; id: string }, fields: Fields, position?: number): StoredRecord {
    const record = this.find(kind, id)
    if (!record) throw notFound(kind)
    const isMove = position !== undefined && Object.keys(fields).length === 0
    if (isMove) return this.move(record, position)
    return this.replace(
      record,
      { ...record.fields, ...focalPointAfter(fields, record.fields), ...fields },
      position,
    )
  }

  /** Another place changes nothing of the record itself, so it keeps its version and time. */
  private move(record: StoredRecord, position: number): StoredRecord {
    this.database
      .sql('UPDATE records SET position = ? WHERE id = ? AND user_id = ?')
      .run(position, record.id, this.userId)
    return { ...record, position }
  }

  replace(record: StoredRecord, fields: Fields, position = record.position): StoredRecord {
    const updatedAt = timeAfter(record.updatedAt)
    this.database
      .sql(
        'UPDATE records SET data = ?, position = ?, version = version + 1, updated_at = ? WHERE id = ? AND user_id = ?',
      )
      .run(
        JSON.stringify(withoutLinkedFields(record.kind, fields)),
        position,
        updatedAt,
        record.id,
        this.userId,
      )
    storeLinkedFields(this.database, this.userId, record, fields, record.fields)
    return this.find(record.kind, record.id) ?? record
  }

  /** Removes the record and everything below it. */
  remove(record: { id: string }): void {
    this.database.sql('DELETE FROM records WHERE id = ? AND user_id = ?').run(record.id, this.userId)
  }

  /** The record itself, its parent, and so on up to the top. */
  lineage(id: string): { id: string; kind: string }[] {
    return this.database
      .sql(
        `WITH RECURSIVE line (id, kind, parent_id) AS (
           SELECT id, kind, parent_id FROM records WHERE id = ? AND user_id = ?
           UNION ALL
           SELECT records.id, records.kind, records.parent_id FROM records JOIN line ON records.id = line.parent_id
         )
         SELECT id, kind FROM line`,
      )
      .all(id, this.userId) as { id: string; kind: string }[]
  }

  private nextPosition(kind: string, parent: StoredRecord | undefined): number {
    const last = parent
      ? this.database
          .sql('SELECT max(position) AS position FROM records WHERE parent_id = ? AND kind = ?')
          .get(parent.id, kind)
      : this.database
          .sql('SELECT max(position) AS position FROM records WHERE user_id = ? AND kind = ?')
          .get(this.userId, kind)
    const position = last?.position
    return typeof position === 'number' ? position + 1 : 0
  }

  private rows(kind: string, where: string, ...values: string[]): StoredRecord[] {
    // Most kinds have no media fields, and to look for them would take most of the time.
    const source = kind in fieldsOfKind ? 'linked_records' : 'records'
    return this.database
      .sql(`SELECT * FROM ${source} WHERE ${where}`)
      .all(...values, this.userId)
      .map(fromRow)
  }
}

/** Two changes within a millisecond still get different times: savers compare them. */
export function timeAfter(previous: string): string {
  return new Date(Math.max(Date.now(), Date.parse(previous) + 1)).toISOString()
}

function fromRow(row: Record<string, unknown>): StoredRecord {
  return {
    id: row.id as string,
    kind: row.kind as string,
    parentId: row.parent_id as string | null,
    universeId: row.universe_id as string | null,
    position: row.position as number,
    version: row.version as number,
    fields: {
      ...(JSON.parse(row.data as string) as Fields),
      ...(row.linked ? (JSON.parse(row.linked as string) as Fields) : {}),
    },
    createdAt: row.created_at as string,
    updatedAt: row.updated_at as string,
  }
}
