/*
 * Makes and recognises refusals for lack of credits. Recognition takes the flag, the status 402 or
 * the wording, so a failure needn't be a RequestError to count.
 */
import { RequestError } from '@/frontend/lib/api/request-error'

export function createInsufficientCreditsError(message: string): RequestError {
  return new RequestError(message, { status: 402 })
}

export function isInsufficientCreditsError(failure: unknown): boolean {
  if (typeof failure !== 'object' || failure === null) return false
  const { isInsufficientCredits, status, message } = failure as Partial<RequestError>
  return (
    Boolean(isInsufficientCredits) ||
    status === 402 ||
    /insufficient credits|payment required/i.test(message ?? '')
  )
}
