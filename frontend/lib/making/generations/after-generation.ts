import { queryClient } from '@/frontend/lib/cache/query-client'

/** Has the balance read again, and the history when it next opens: under a dialog, its list should keep still. */
export function rereadSpending() {
  void queryClient.invalidateQueries({ queryKey: ['credit-balance'] })
  void queryClient.invalidateQueries({ queryKey: ['ai-generations'], refetchType: 'none' })
}
