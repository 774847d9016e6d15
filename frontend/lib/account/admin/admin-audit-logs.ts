import { useQuery } from '@tanstack/react-query'
import { withQuery } from '@/frontend/lib/api/api-client'
import { useAdminRead } from './admin-session'

export interface AdminAuditLog {
  id: string
  /** "disable_user", "restore_user", "adjust_credits", "refund_purchase", "override_storage_plan", or another. */
  action: string
  target_user_id: string
  /** Who did it. */
  actor_email: string
  reason: string
  /** JSON texts, each possibly empty; others may have written them. */
  before_json: string
  after_json: string
  request_json: string
  created_at: string
}

export interface AdminAuditLogFilters {
  userId?: string
  action?: string
  page?: number
  pageSize?: number
}

export interface AdminAuditLogList {
  /** The latest first. */
  audit_logs: AdminAuditLog[]
  /** Of all that match, not only of this page. */
  total_count: number
}

export function useAdminAuditLogs(filters: AdminAuditLogFilters) {
  const { userId, action, page, pageSize } = filters
  const address = withQuery('/api/admin/audit-logs', { userId, action, page, pageSize })
  return useQuery(useAdminRead<AdminAuditLogList>(['admin', 'audit-logs', filters], address))
}
