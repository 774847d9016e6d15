import { Refusal } from '../records/refusal'
import type { Call } from './family'

/**
 * Refuses a change that was made of an older state than the stored one, and answers with that, so that the sender can
 * join the two. `seen` is the time of the state that the sender knows, or "none". Whoever sends none is taken as it is.
 */
export function expectSeen(
  { query: { seen } }: Pick<Call, 'query'>,
  show: () => { updated_at?: unknown } | undefined,
): void {
  if (seen === undefined) return
  const record = show()
  if (seen === (record?.updated_at ?? 'none')) return
  throw new Refusal(409, 'This was changed elsewhere.', { record: record ?? null })
}
