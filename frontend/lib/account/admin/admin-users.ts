import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { withQuery } from '@/frontend/lib/api/api-client'
import type { CreditPurchase } from '../credit-purchases'
import { useAdminRead } from './admin-session'

/** A person's account, as administrators see it. Amounts are US dollars. */
export interface AdminUser {
  id: string
  email: string
  name: string
  /** Empty for the free plan. */
  storage_plan: string
  storage_subscription_status: 'active' | 'trialing' | 'past_due' | 'canceled' | 'inactive' | ''
  /** Set while an administrator keeps the person out. */
  admin_disabled_at: string | null
  admin_disabled_reason: string
  credit_balance: number
  generation_cost: number
  generation_count: number
}

export interface AdminUserDetail {
  user: AdminUser
  credit_purchases: CreditPurchase[]
}

export interface AdminUserFilters {
  /** Part of an email address, a name or an id. */
  query?: string
  page?: number
  pageSize?: number
}

const path = '/api/admin/users'

export function useAdminUsers(filters: AdminUserFilters) {
  const { query, page, pageSize } = filters
  const address = withQuery(path, { query, page, pageSize })
  const read = useAdminRead<{ users: AdminUser[] }>(['admin', 'users', filters], address)
  // The list doesn't flicker while a search is typed.
  return useQuery({ ...read, placeholderData: keepPreviousData })
}

export function useAdminUser(userId: string | undefined) {
  const read = useAdminRead<AdminUserDetail>(['admin', 'users', userId], `${path}/${userId}`)
  return useQuery({ ...read, enabled: read.enabled && Boolean(userId) })
}
