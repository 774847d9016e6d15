import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatGenerationCost } from '@/frontend/lib/making/generations/generation-labels'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'

/** What was spent, where nothing isn't just very little. */
export const formatSpending = (dollars: number, copy: StudioCopy): string =>
  dollars === 0 ? formatDollars(0, copy, 2) : formatGenerationCost(dollars, copy)
