/*
 * Makes the tools that create, update and delete records from one table of kinds. A row tells
 * where records of its kind lie, which ids that path needs and which field names them; `toolsFor`
 * turns it into three named tools, and these are flattened into one object. When a tool runs, the
 * ids move into the path and the remaining fields become the body, except for deletions, which
 * send none.
 */
import { sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { apiPath } from '@/frontend/lib/api/api-client'
import type { Tool } from './tool'

interface RecordKind {
  /** Below the records that hold it. */
  path: (fields: Record<string, string>) => string
  /** The ids that the path names. */
  within: string[]
  /** The field that a person calls it by. */
  name: 'name' | 'title'
}

/**
 * For kinds that lie directly in a universe and differ only in the last part of their path.
 */
const inUniverse = (list: string): RecordKind => ({
  path: ({ universe_id = '' }) => apiPath`/universes/${universe_id}/` + list,
  within: ['universe_id'],
  name: 'name',
})

/** What Ravo makes, renames and deletes by itself. */
export const recordKinds = {
  universe: { path: () => '/universes', within: [], name: 'name' },
  character: inUniverse('characters'),
  place: inUniverse('places'),
  item: inUniverse('items'),
  movie: inUniverse('movies'),
  book: inUniverse('books'),
  scene: {
    // Here `project_id` is the id of a movie; for chapters it is that of a book.
    path: ({ universe_id = '', project_id = '' }) =>
      apiPath`/universes/${universe_id}/movies/${project_id}/scenes`,
    within: ['universe_id', 'project_id'],
    name: 'title',
  },
  chapter: {
    path: ({ universe_id = '', project_id = '' }) =>
      apiPath`/universes/${universe_id}/books/${project_id}/chapters`,
    within: ['universe_id', 'project_id'],
    name: 'title',
  },
} satisfies Record<string, RecordKind>

export type RecordKindName = keyof typeof recordKinds

/**
 * Three verbs times eight kinds make 24 names, such as `create_scene`. A new row in the table adds
 * three more.
 */
type RecordToolName = `${'create' | 'update' | 'delete'}_${RecordKindName}`

/**
 * `Object.fromEntries` forgets which keys it was given, so the cast names them again. It holds
 * only while the names built in `toolsFor` follow the pattern of `RecordToolName`.
 */
export const recordTools = Object.fromEntries(
  Object.entries(recordKinds).flatMap(([kind, record]) => toolsFor(kind, record)),
) as Record<RecordToolName, Tool>

function toolsFor(entity: string, { path, within, name }: RecordKind): [string, Tool][] {
  const nameIn = (fields: Fields) => sentText(fields[name])
  const pathIn = (fields: Fields) => path(fields as Record<string, string>)
  const recordIn = (fields: Fields) => pathIn(fields) + apiPath`/${sentText(fields.id)}`
  /** The ids say where a record lies, and are no fields of it. */
  const own = (fields: Fields) =>
    Object.fromEntries(Object.entries(fields).filter(([field]) => field !== 'id' && !within.includes(field)))
  // Gives “an item” but “a universe”, which is written with a vowel and spoken without one.
  const article = /^[aeiou]/.test(entity) && entity !== 'universe' ? 'an' : 'a'

  return [
    [
      `create_${entity}`,
      {
        description: `Creates ${article} ${entity}.`,
        safety: 'write',
        required: [...within, name],
        type: 'create',
        entity,
        // For a scene, `universe_id`, `project_id` and `title` come in, and only `title` is left
        // for the body.
        request: (fields) => ({ method: 'POST', path: pathIn(fields), body: own(fields) }),
        done: (result) => `Created ${entity} '${nameIn(result)}'`,
      },
    ],
    [
      `update_${entity}`,
      {
        description: `Changes fields of ${article} ${entity}.`,
        safety: 'write',
        required: [...within, 'id'],
        type: 'update',
        entity,
        request: (fields) => ({ method: 'PUT', path: recordIn(fields), body: own(fields) }),
        // A change need not include the name, so it is read from the answer.
        done: (result) => `Updated ${entity} '${nameIn(result)}'`,
      },
    ],
    [
      `delete_${entity}`,
      {
        description: `Deletes ${article} ${entity} and all that lies in it.`,
        safety: 'destructive',
        required: [...within, 'id'],
        type: 'delete',
        entity,
        request: (fields) => ({ method: 'DELETE', path: recordIn(fields) }),
        // The name appears here only if it was sent along with the ids, since the answer is not
        // used.
        done: (_answer, sent) => `Deleted ${entity} '${nameIn(sent)}'`,
      },
    ],
  ]
}
