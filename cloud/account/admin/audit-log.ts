/*
 * Writes down what administrators did and lists it again, by person or action if asked. An entry
 * keeps the state before and after and the request itself as JSON texts, so it stays readable as
 * it was, whatever becomes of the records later.
 */
import { randomUUID } from 'node:crypto'
import { sentWholeNumber } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import type { AdminAuditLogList } from '@/frontend/lib/account/admin/admin-audit-logs'

/**
 * Who acted and when aren't part of it: both are filled in as the entry is written.
 */
interface AuditEntry {
  action: string
  targetId: string
  reason: string
  before: Fields
  after: Fields
  /** What was asked for. */
  request: Fields
}

/** Belongs into the transaction of the action itself: neither exists without the other. */
export function recordAction({ user, database }: Call, entry: AuditEntry): void {
  database
    .sql(
      `INSERT INTO audit_logs (id, action, target_user_id, actor_email, reason, before_json, after_json, request_json, created_at)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(
      randomUUID(),
      entry.action,
      entry.targetId,
      user.email,
      entry.reason,
      ...[entry.before, entry.after, entry.request].map((record) => JSON.stringify(record)),
      new Date().toISOString(),
    )
}

/** The latest first. */
export function listAuditLogs({ database, query }: Call): AdminAuditLogList {
  // A filter that is null switches itself off, so one statement serves with either, both or
  // neither. The count and the page share it and can't disagree.
  const matching = `(@user IS NULL OR target_user_id = @user) AND (@action IS NULL OR action = @action)`
  // `||` and not `??`, so that an empty filter in the address counts as none.
  const filters = { user: query.userId || null, action: query.action || null }
  const size = sentWholeNumber(query.pageSize, 20, 100)
  // Page 3 with 20 to a page skips (3 - 1) * 20 = 40 entries.
  const offset = (sentWholeNumber(query.page, 1) - 1) * size
  const total = database.sql(`SELECT count(*) AS count FROM audit_logs WHERE ${matching}`).get(filters)
  const rows = database
    .sql(`SELECT * FROM audit_logs WHERE ${matching} ORDER BY serial DESC LIMIT @size OFFSET @offset`)
    .all({ ...filters, size, offset })
  // `serial` gives a firm order even to entries of the same moment, and is left out of the answer.
  return {
    audit_logs: rows.map(({ serial: _serial, ...log }) => log) as unknown as AdminAuditLogList['audit_logs'],
    total_count: total?.count as number,
  }
}
