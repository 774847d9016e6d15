import type { FormKind, ParamsState } from './entity-form'
import { everyParam, paramsFromRecord } from './entity-params-state'
import type { FormRecord } from './use-form-record'

/** What a form shows, while it is edited. */
export interface FormValue {
  name: string
  description: string
  paramsState: ParamsState
}

export const valueOf = (kind: FormKind, record: FormRecord): FormValue => ({
  // Other clients may have stored nothing at all.
  name: record.name ?? '',
  description: record.description ?? '',
  paramsState: paramsFromRecord(kind, record),
})

/** The same under the names that records have for it, as it is sent. */
export type SentFields = Record<string, unknown>

export const fieldsOf = (kind: FormKind, { name, description, paramsState }: FormValue): SentFields => ({
  name: name.trim(),
  description,
  ...everyParam(kind, paramsState),
})

export type FormChanges = ReturnType<typeof createFormChanges>

/**
 * Tells a form's own changes from those of others, so that it sends nothing but its own, and shows theirs.
 * @param known What the service holds.
 */
export function createFormChanges(known: SentFields) {
  let seen = known
  /** Under way, or lost: of a save that failed, the service may hold the words all the same. */
  let sent: SentFields = {}
  return {
    /** What is left to send of a form that shows these fields. */
    own: (shown: SentFields) => pick(shown, (field) => field in sent || !isSame(shown[field], known[field])),
    send(changes: SentFields) {
      sent = { ...sent, ...changes }
    },
    arrive() {
      known = { ...known, ...sent }
      sent = {}
    },
    /** What the service tells that an untouched form doesn't show. Each piece of news is told once. */
    takeNews(stored: SentFields, shown: SentFields) {
      const last = seen
      seen = stored
      const news = pick(stored, (field) => !isSame(stored[field], last[field]))
      known = { ...known, ...news }
      return pick(news, (field) => !isSame(news[field], shown[field]))
    },
  }
}

const pick = (fields: SentFields, isWanted: (field: string) => boolean): SentFields =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => isWanted(field)))

const isSame = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && JSON.stringify(one) === JSON.stringify(other))
