import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'

/** `$0.40`, `$1.125`. */
export const formatJobPrice = (dollars: number, copy: StudioCopy): string =>
  formatDollars(dollars, copy, { atLeast: 2, atMost: 3 })
