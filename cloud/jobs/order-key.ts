import { Refusal } from '../records/refusal'
import { isUuid } from '../records/sent-values'
import type { Fields, Store } from '../records/store'
import type { Job, JobKind } from './job-kind'
import { findJob, isJobOfSomebody } from './job-table'

/**
 * The id that whoever orders work has given to its job. What comes once more with it, because its answer was lost, isn't
 * made and paid for twice.
 */
export function sentOrderKey({ idempotency_key: key }: Fields): string | undefined {
  if (key === undefined || key === null) return undefined
  if (isUuid(key)) return key
  throw new Refusal(400, 'The key of an order is a UUID.')
}

/** What this key has ordered already, whatever has become of it. The result of other work would be taken for this one’s. */
export function findOrderedJob(
  store: Store,
  key: string | undefined,
  { kind }: Pick<JobKind, 'kind'>,
): Job | undefined {
  if (!key) return undefined
  const job = findJob(store, key)
  const isOther = job ? job.kind !== kind : isJobOfSomebody(store.database, key)
  if (isOther) throw new Refusal(409, 'This key belongs to another order.')
  return job
}
