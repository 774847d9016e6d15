import type { Work } from '../jobs/job-kind'
import type { Fields, StoredRecord } from '../records/store'
import type { Errand } from '../requests/family'
import { userFromRow } from '../sessions/users'

/** What work asks of other parts of the service, as if the person for whom it is done had sent a request. */
export function errandOf(
  { store, media, jobs }: Pick<Work, 'store' | 'media' | 'jobs'>,
  record: StoredRecord,
  body: Fields = {},
): Errand {
  const { database, userId } = store
  const line = store.lineage(record.id)
  const user = database.sql('SELECT * FROM users WHERE id = ?').get(userId) ?? {}
  return {
    user: userFromRow(user),
    store,
    database,
    record,
    within(kind) {
      const outer = store.find(kind, line.find((one) => one.kind === kind)?.id ?? '')
      if (!outer) throw new Error(`The ${record.kind} lies in no ${kind}.`)
      return outer
    },
    params: {},
    query: {},
    body,
    media,
    jobs,
  }
}
