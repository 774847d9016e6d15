import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'

interface Expectation {
  /** The version that the sender built on. */
  sent: unknown
  current: string | number
  /** What a refusal tells about the current state, under the family's own names. */
  currentValues: Fields
  codes?: { stale: string; missing: string }
}

/** Refuses a save that wasn't built on the stored state, so that nobody's work is overwritten unseen. */
export function expectCurrentVersion({ sent, current, currentValues, codes }: Expectation): void {
  if (sent === current) return
  const missing = sent === undefined || sent === null
  const code = missing ? codes?.missing : codes?.stale
  throw new Refusal(
    missing ? 428 : 409,
    missing ? 'Say which version this change builds on.' : 'This was changed elsewhere.',
    { ...currentValues, ...(code && { error: code }) },
  )
}
