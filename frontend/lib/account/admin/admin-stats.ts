import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** How money, work and people stand on the whole platform. Amounts are US dollars. */
export interface AdminStats {
  generated_at: string
  provider_health?: ProviderHealth[]
  economics: {
    /** Completed credit purchases and the storage plans of the current month. */
    platform_gross_revenue: number
    credit_revenue: number
    credit_purchase_count: number
    /** What is left of the revenue after the cost of all generations; it may be negative. */
    ai_gross_margin: number
    ai_margin_percent: number
    ai_generation_cost: number
    /** The credits that people hold. */
    estimated_unspent_liability: number
  }
  subscriptions: {
    /** What the storage plans bring in each month. */
    storage_mrr: number
    paid_active_users: number
    plan_counts?: AdminBreakdownRow[]
    status_counts?: AdminBreakdownRow[]
  }
  generations: {
    generating_count: number
    total_count: number
    today_count: number
    week_count: number
    month_count: number
    today_cost: number
    week_cost: number
    month_cost: number
    failed_count: number
    failed_rate_pct: number
    /** One row for each day, the oldest first. */
    daily_trend?: AdminDailyTrendRow[]
    by_provider?: AdminBreakdownRow[]
    by_operation?: AdminBreakdownRow[]
    /** The most expensive first. */
    by_model?: AdminBreakdownRow[]
    by_status?: AdminBreakdownRow[]
  }
  users: {
    total_users: number
    new_users_today: number
    new_users_week: number
    new_users_month: number
  }
}

export interface AdminBreakdownRow {
  key: string
  label: string
  count: number
  cost?: number
}

export interface AdminDailyTrendRow {
  /** As in "2026-03-07". */
  date: string
  credit_revenue: number
  generation_cost: number
}

/** An outside AI service. */
export interface ProviderHealth {
  service: string
  /** "blocked" while the service refuses our requests. */
  status: string
  /** "funds_exhausted", or any other text for a problem with its configuration. */
  reason: string
  observed_at: string
}

const minute = 60_000

export function useAdminStats() {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['admin', 'stats'],
    queryFn() {
      requireSignedIn('view admin stats')
      return fetchWithTimeout<AdminStats>('/api/admin/stats', {}, 10_000)
    },
    enabled: isSignedIn,
    staleTime: minute / 2,
    refetchInterval: minute,
    gcTime: 5 * minute,
    retry: 1,
  })
}
