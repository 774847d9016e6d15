import type { FastifyReply, FastifyRequest } from 'fastify'
import type { Jobs } from '../jobs/job-kind'
import type { Database } from '../records/database'
import type { MediaFolder } from '../records/media-folder'
import type { Fields, Store, StoredRecord } from '../records/store'
import type { User } from '../sessions/users'

type OneOrMore<T> = T | readonly T[]

/** What the fields of a kind of record may hold. `Stored` is the type by which the Studio reads them. */
export interface FieldRules<Stored> {
  /** What a new record starts with. A field keeps the type that it has here; null clears it back to this. */
  defaults?: Partial<Stored>
  /** One value each for fields that a new record lacks. They keep its type, too, down to the parts of lists and records. */
  examples?: Partial<Stored>
  /** Texts that can't be empty, each with the sentence that says so. */
  required?: Record<string, string>
}

/**
 * One kind of record under `/api`. From this row the service lists, reads, creates, changes and
 * deletes its records; a family writes code only for what it does of its own.
 */
export interface Family<Stored> extends FieldRules<Stored>, Partial<RouteGroup> {
  /** The records' kind, and the name of the path parameter that holds one of them. */
  kind: string
  /** Where the list lies: `/universes/:universe/characters`. Each record named there must hold the next. */
  path: OneOrMore<string>
  /** Where one record lies, when that isn't the list's address and the id. */
  recordPath?: OneOrMore<string>
  /** What is offered; without it, everything. */
  offers?: readonly ('list' | 'create' | 'read' | 'change' | 'remove')[]

  /** The field that shows and sets a record's place among its siblings. */
  orderField?: string

  /** `before` hooks see what was sent and return what is stored; `after` hooks do what follows from it. */
  before?: {
    create?(fields: Fields, call: Call): Fields
    change?(fields: Fields, record: StoredRecord, call: Call): Fields
    remove?(record: StoredRecord, call: Call): void
  }
  after?: {
    create?(record: StoredRecord, call: Call): void
    change?(record: StoredRecord, previous: StoredRecord, call: Call): void
    remove?(record: StoredRecord, call: Call): void
  }

  /** The record as answers show it; without it, `shownRecord`. */
  show?: (record: StoredRecord, call: Call) => Fields
  /** The shorter form that the list shows. */
  showInList?: (record: StoredRecord, call: Call) => Fields
  /** Puts the list into a member of this name, as in {items: […]}. */
  listMember?: string
  answer?: AnswerForm
}

/** What belongs to no kind of record, or what a family does besides. */
export interface RouteGroup {
  routes: readonly Route[]
}

export interface Route {
  method: OneOrMore<'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'>
  /** Below `/api`. A parameter named after a kind holds such a record; others are in `params`. */
  path: OneOrMore<string>
  /** Runs in one transaction: a refusal leaves nothing half-written. No result answers 204. */
  run?(call: Call): unknown
  /** In place of `run`, for what waits (uploads, jobs, streams). Its writes open their own transactions. */
  runAsync?(call: Call): Promise<unknown>
  answer?: AnswerForm
  /** Also answers who isn't signed in. */
  open?: boolean
}

/** "plain" is the result itself, "envelope" {success, data, message}; "text errors" is plain with refusals as bare text. */
export type AnswerForm = 'plain' | 'envelope' | 'text errors'

/** What somebody wants done: a request, or work that goes on by itself and asks for more. */
export interface Errand {
  user: User
  /** The records of the signed-in user, and no other's. */
  store: Store
  /** Everyone's records, for what belongs to nobody and for administrators. */
  database: Database
  /** The last record that the path names: for a list, its parent. */
  record: StoredRecord
  /** Another record that the path names. */
  within(kind: string): StoredRecord
  params: Record<string, string>
  query: Record<string, string | undefined>
  body: Fields
  media: MediaFolder
  /** Takes on whatever lasts longer than a request should. */
  jobs: Jobs
}

/** One request, with what it may reach. */
export interface Call extends Errand {
  request: FastifyRequest
  /** For files and streams: a route that returns it has answered by itself. */
  reply: FastifyReply
}

/** Parameters that stand for several kinds. */
export const kindGroups: Record<string, readonly string[]> = {
  project: ['movie', 'book'],
}

export function shownRecord(record: StoredRecord): Fields {
  return {
    ...record.fields,
    id: record.id,
    ...(record.universeId && { universe_id: record.universeId }),
    created_at: record.createdAt,
    updated_at: record.updatedAt,
  }
}
