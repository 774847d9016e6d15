/*
 * Makes, recognises and translates the error for too little credit; the 402 status set when making
 * it is one of the signs by which it is recognised.
 */
import { RequestError } from '@/frontend/lib/api/request-error'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { translatedDollars } from '@/frontend/lib/making/pricing/format-price'

/** Opens at the choice of an amount. */
export const buyCreditsAddress = '/studio/ai-generations?credits=buy'

export function createInsufficientCreditsError(message: string): RequestError {
  return new RequestError(message, { status: 402 })
}

/** The service tells two amounts, which no catalogue can hold. */
export function translateCreditsMessage(message: string, copy: StudioCopy): string {
  // `slice(1)` drops the whole match and leaves the two amounts. A message of any other form is
  // translated as it stands.
  const amounts = /^Insufficient credits: this costs (\S+), and you have (\S+)\.$/.exec(message)?.slice(1)
  if (!amounts) return copy(message)
  const written = amounts.map((amount) => translatedDollars(amount, copy))
  return copy('Insufficient credits: this costs {0}, and you have {1}.', ...written)
}

/**
 * One sign is enough, so an error that has only its message is recognised too.
 */
export function isInsufficientCreditsError(failure: unknown): boolean {
  if (typeof failure !== 'object' || failure === null) return false
  const { isInsufficientCredits, status, message } = failure as Partial<RequestError>
  return (
    Boolean(isInsufficientCredits) ||
    status === 402 ||
    /insufficient credits|payment required/i.test(message ?? '')
  )
}
