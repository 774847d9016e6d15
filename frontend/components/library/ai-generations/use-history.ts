import { useMemo } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { type CreditPurchase, useCreditPurchases } from '@/frontend/lib/account/credit-purchases'
import { joinReadings } from '@/frontend/lib/cache/reading'
import {
  type HistoryFilters,
  historyPageSize,
  historyRows,
  pageShowsPurchases,
} from '@/frontend/lib/library/generation-history/history-rows'
import { useAiGenerations } from '@/frontend/lib/making/generations/use-ai-generations'

/** What the filters let through, page by page: generations, and the purchases that paid for them. */
export function useHistory(filters: HistoryFilters) {
  const { timeFilter, typeFilter, statusFilter } = filters
  // Other filters begin at their first page.
  const [page, changePage] = useStateOf([timeFilter, typeFilter, statusFilter].join(), 1)
  const turnTo = (next: number) => changePage(() => next)
  const history = useAiGenerations({ page, pageSize: historyPageSize, ...filters })
  const purchases = useCreditPurchases(timeFilter === 'all' ? undefined : timeFilter)

  const lastPage = Math.max(1, history.data?.totalPages ?? page)
  // Generations that end leave the list of those under way, and its last page with them.
  if (page > lastPage) turnTo(lastPage)

  const showsPurchases = pageShowsPurchases(filters, page)
  const shownPurchases = showsPurchases ? purchases.data : undefined
  const rows = useMemo(
    () => historyRows(history.data?.generations ?? [], shownPurchases ?? []),
    [history.data, shownPurchases],
  )
  return {
    rows,
    page,
    turnTo,
    /** How many pages there are; nothing until this one has loaded. */
    loaded: history.data,
    /** All that the rows are made of. */
    query: showsPurchases ? joinReadings(history, purchases) : history,
    lacksPurchases: showsPurchases && Boolean(history.data) && purchases.isLoadingError,
    refetch: history.refetch,
    /** All of the chosen time, for totals that must be right. */
    readPurchases: async (): Promise<CreditPurchase[]> =>
      purchases.data ?? (await purchases.refetch({ throwOnError: true })).data ?? [],
    hasPurchases: Boolean(purchases.data?.length),
  }
}
