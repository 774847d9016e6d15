import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'

/** What the history of generations is narrowed to. An empty type or status is every one. */
export interface HistoryFilters {
  timeFilter: 'all' | 'day' | 'week' | 'month' | 'year'
  /** An operation, or `creditPurchases`. */
  typeFilter: string
  statusFilter: string
}

export const historyPageSize = 20

/** Among the types, the one that isn't a generation. */
export const creditPurchases = 'credit_purchase'

/** The history tells what was spent as well as what was bought. */
export type GenerationHistoryRow = { id: string; createdAt: string } & (
  | { kind: 'generation'; generation: AiGeneration }
  | { kind: 'purchase'; purchase: CreditPurchase }
)

/** The latest first. */
export function historyRows(
  generations: readonly AiGeneration[],
  purchases: readonly CreditPurchase[],
): GenerationHistoryRow[] {
  const rows: GenerationHistoryRow[] = [
    ...generations.map(
      (generation) =>
        ({ kind: 'generation', id: generation.id, createdAt: generation.created_at, generation }) as const,
    ),
    ...purchases.map(
      (purchase) =>
        ({ kind: 'purchase', id: purchase.id, createdAt: purchase.created_at, purchase }) as const,
    ),
  ]
  return rows.sort((one, other) => Date.parse(other.createdAt) - Date.parse(one.createdAt))
}

/** Among generations the purchases stand on the first page, since the service counts its pages without them. */
export function pageShowsPurchases({ typeFilter, statusFilter }: HistoryFilters, page: number): boolean {
  if (typeFilter === creditPurchases) return true
  return page === 1 && !typeFilter && isPaid(statusFilter)
}

/** Whether purchases belong into what the filters let through, on whichever page. */
export function filtersIncludePurchases({ typeFilter, statusFilter }: HistoryFilters): boolean {
  return (!typeFilter || typeFilter === creditPurchases) && isPaid(statusFilter)
}

const isPaid = (statusFilter: string) => !statusFilter || statusFilter === 'completed'
