/*
 * Recognises the one refusal that means a plan is too small, and reads its sizes out of a failed
 * request. Any other failure gives undefined, as does an answer with a field missing or of another
 * type.
 */
import { RequestError } from '../api/request-error'

/** Why a smaller plan is refused: more is stored than it holds. All sizes are in bytes. */
export interface StoragePlanLimitError {
  error: typeof limitError
  used_bytes: number
  target_limit_bytes: number
  bytes_to_free: number
  target_plan_id: string
}

/**
 * Compared as a whole, so it has to match the service's text to the letter.
 */
const limitError = 'Storage usage exceeds target plan limit'

export function parseStoragePlanLimitError(failure: unknown): StoragePlanLimitError | undefined {
  if (!(failure instanceof RequestError) || failure.status !== 409) return undefined
  const { error, used_bytes, target_limit_bytes, bytes_to_free, target_plan_id } = failure.details ?? {}
  const isComplete =
    error === limitError &&
    typeof used_bytes === 'number' &&
    typeof target_limit_bytes === 'number' &&
    typeof bytes_to_free === 'number' &&
    typeof target_plan_id === 'string'
  return isComplete ? { error, used_bytes, target_limit_bytes, bytes_to_free, target_plan_id } : undefined
}
