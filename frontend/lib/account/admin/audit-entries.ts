/*
 * Turns a stored audit entry into one readable line and finds a name for the account it concerns.
 * Both start by parsing the JSON snapshots and look fields up the same way, at the top level first
 * and then within `user`. Formatting comes last, and turns whatever is missing into "none" instead
 * of failing.
 */
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'
import type { AdminAuditLog } from './admin-audit-logs'
import { formatAdminCount, formatAdminUsd } from './admin-formats'

type Snapshot = Record<string, unknown>

/** What was done, in one line. Others may have written the entry, so any part of it can be missing. */
export function describeAuditLog(log: AdminAuditLog): string {
  const [before, after, request] = [log.before_json, log.after_json, log.request_json].map(parseRecord)
  // The same field is read from both snapshots, so balances of 5 and 15 give "$5.00 -> $15.00"
  // with the money format.
  const change = (field: string, format = formatAuditValue) =>
    [before, after].map((snapshot) => format(auditValue(snapshot, field))).join(' -> ')

  switch (log.action) {
    case 'disable_user':
      return 'Disabled user access'
    case 'restore_user':
      return 'Restored user access'
    case 'adjust_credits':
      return `Credits ${change('credit_balance', formatAuditMoney)}`
    case 'refund_purchase': {
      const purchase = auditValue(after, 'purchase')
      const status = isRecord(purchase) ? purchase.status : undefined
      return [
        `Refunded ${formatAuditMoney(auditValue(request, 'amount'))}`,
        `balance ${change('credit_balance', formatAuditMoney)}`,
        `purchase ${formatAuditValue(status)}`,
      ].join('; ')
    }
    case 'override_storage_plan':
      return `Storage ${planIn(before)} -> ${planIn(after)}`
    default:
      return log.action.replaceAll('_', ' ')
  }
}

/** Whose account it was. */
export function auditTargetLabel({ before_json, after_json, target_user_id }: AdminAuditLog): string {
  // The snapshot from before comes first, so its address wins where both have one.
  const [email] = [before_json, after_json]
    .map((text) => auditValue(parseRecord(text), 'email'))
    .filter((email) => typeof email === 'string' && email !== '')
  return (email as string | undefined) ?? (target_user_id || 'Unknown user')
}

/** Some snapshots keep what belongs to the person within their `user`. */
function auditValue(snapshot: Snapshot = {}, field: string): unknown {
  // Only null or undefined falls through to `user`; a balance of 0 at the top level counts as
  // found.
  return snapshot[field] ?? (isRecord(snapshot.user) ? snapshot.user[field] : undefined)
}

function formatAuditValue(value: unknown): string {
  // Zero and false are values, not gaps, so they mustn't be caught here.
  if (value === undefined || value === null || value === '') return 'none'
  if (typeof value === 'boolean') return value ? 'yes' : 'no'
  if (Number.isInteger(value)) return formatAdminCount(value)
  return typeof value === 'string' ? value : JSON.stringify(value)
}

const planIn = (snapshot: Snapshot | undefined) =>
  ['storage_plan', 'storage_subscription_status']
    .map((field) => formatAuditValue(auditValue(snapshot, field)))
    .join(' / ')

/**
 * Anything but a number skips the dollar format, which would show a missing amount as $0.00.
 */
const formatAuditMoney = (value: unknown) =>
  typeof value === 'number' ? formatAdminUsd(value) : formatAuditValue(value)
