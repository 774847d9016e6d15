import type { StudioCopy } from '../language/translator'
import { formatDollars } from '../making/pricing/format-price'

/** The price of a plan, as in "$19.99" or "$5". */
export const formatUsdCents = (cents: number, copy: StudioCopy): string =>
  formatDollars(cents / 100, copy, cents % 100 === 0 ? 0 : 2)
