import { withNarrowDigits } from './typed-numbers'

const thousands = /^\s*-?[1-9]\d{0,2}(,\d{3})+\s*$/

/**
 * The number that somebody has typed, also with a decimal comma, or NaN. Money depends on it: `1,200` is a thousand and
 * more in some languages and little over one in others, so it is neither.
 */
export function unambiguousAmount(typed: string): number {
  const amount = withNarrowDigits(typed)
  return thousands.test(amount) ? Number.NaN : Number(amount.replace(',', '.'))
}

/** A sum that somebody pays. Nobody means tenths of a cent, so `1.200` is as unclear as `1,200`. */
export const unambiguousDollars = (typed: string): number =>
  unambiguousAmount(withNarrowDigits(typed).replace('.', ','))
