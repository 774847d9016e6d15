/*
 * Builds the `Call` that a route's code works with from a raw request. The session cookie gives
 * the user, the user gives a store limited to their records, and the path gives the record. A
 * missing sign-in on a closed route, or a path that leads to no record, is refused right here.
 * What may be absent sits behind getters, which throw only when a route asks for it.
 */
import type { FastifyReply, FastifyRequest } from 'fastify'
import type { JobRunner } from '../jobs/job-runner'
import type { Database } from '../records/database'
import type { MediaFolder } from '../records/media-folder'
import { Refusal } from '../records/refusal'
import { Store, type Fields } from '../records/store'
import type { BrowserSessions } from '../sessions/browser-sessions'
import type { Call } from './family'
import { namedRecords, recordOnPath } from './path-records'

/** What the service's parts share. */
export interface Reach {
  database: Database
  sessions: BrowserSessions
  media: MediaFolder
  jobs: JobRunner
}

const signInFirst = () => new Refusal(401, 'Sign in first.')

/**
 * Finds the user and the records that a request names, or refuses it. In an open route the user may
 * be missing; asking for one there refuses the call.
 */
export function openCall(
  request: FastifyRequest,
  reply: FastifyReply,
  { open = false, kinds }: { open?: boolean; kinds: ReadonlySet<string> },
  { database, sessions, media, jobs }: Reach,
): Call {
  const user = sessions.userOf(request.headers.cookie)
  if (!user && !open) throw signInFirst()
  const store = user && new Store(database, user.id)
  const params = request.params as Record<string, string>
  const named = namedRecords(params, kinds)
  // Without a user nothing is looked up, so an open route runs even if its path names a record.
  const record = store && recordOnPath(store, named)
  const unnamed = (kind: string) => new Error(`${request.routeOptions.url} names no ${kind}.`)

  return {
    // Spreading or destructuring the whole call would run every getter, and in an open route
    // without a user that throws.
    get user() {
      return given(user, signInFirst)
    },
    get store() {
      return given(store, signInFirst)
    },
    get record() {
      return given(record, () => unnamed('record'))
    },
    within(kind) {
      const outer = named.find(({ name }) => name === kind)
      // Asking for a kind that the path doesn't name is a mistake in the route, hence a plain
      // error and not a refusal.
      return given(outer && store?.find(outer.kinds, outer.id), () => unnamed(kind))
    },
    database,
    params,
    query: oneValueEach(request.query as Record<string, string | string[]>),
    // A body that was sent is the same object on each read, so what a route sets on it stays.
    // Without one, each read makes a new empty record.
    get body() {
      return sentFields(request.body)
    },
    media,
    jobs,
    request,
    reply,
  }
}

/**
 * Only undefined counts as missing; null would pass.
 */
function given<T>(value: T | undefined, otherwise: () => Error): T {
  if (value === undefined) throw otherwise()
  return value
}

/**
 * A repeated name keeps its first value: `?seen=a&seen=b` gives `a`.
 */
const oneValueEach = (query: Record<string, string | string[]>) =>
  Object.fromEntries(Object.entries(query).map(([name, value]) => [name, [value].flat()[0]]))

function sentFields(body: unknown): Fields {
  if (body === undefined || body === null) return {}
  if (typeof body !== 'object' || Array.isArray(body)) throw new Refusal(400, 'Send a record of fields.')
  return body as Fields
}
