import { isRecord } from '../values/json-record'
import { RequestError } from './request-error'

export interface SeenState {
  /** The time of the state on which a change builds. */
  seen?: string
}

/**
 * The address for a change that says on which state it builds: the record's time, or '' where nothing was stored. The
 * service refuses it when somebody else has changed the record since. It can't be a header, since the host passes on few.
 */
export function changeAddress(path: string, seen: string | undefined): string {
  return seen === undefined ? path : `${path}?seen=${encodeURIComponent(seen || 'none')}`
}

/** What the service says that it holds by now, as it refuses such a change. */
export function recordInRefusal(failure: unknown): Record<string, unknown> | undefined {
  const isRefusal = failure instanceof RequestError && failure.status === 409
  const record = isRefusal ? failure.details?.record : undefined
  return isRecord(record) ? record : undefined
}
