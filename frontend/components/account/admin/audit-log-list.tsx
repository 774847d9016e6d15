/*
 * Lists recent administrative actions, each with its time, a description, the person it touched,
 * the reason and who did it. The id from the parent goes into the query, so choosing another
 * person changes the list without any state here.
 */
import { Badge } from '@/frontend/components/ui/badge'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useAdminAuditLogs } from '@/frontend/lib/account/admin/admin-audit-logs'
import { formatAdminCount, formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import { auditTargetLabel, describeAuditLog } from '@/frontend/lib/account/admin/audit-entries'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What administrators did last, to one person or to all. */
export function AuditLogList({ userId }: { userId: string }) {
  const copy = useStudioCopy()
  // At most twenty entries are asked for, and the list has no way to load more.
  const query = useAdminAuditLogs({ userId, pageSize: 20 })
  // The defaults cover the time before there is data. The total is read from the answer and not
  // from the length of the list, so 57 can stand above 20 rows.
  const { audit_logs: logs = [], total_count: total = 0 } = query.data ?? {}
  // The count is hidden when the first load failed, because the default of 0 would then read as a
  // real result. If only a later refresh fails, the data already held stays and so does its count.
  return (
    <section className="flex min-w-0 flex-col gap-3 border-t border-hairline pt-6 md:col-span-2">
      <div className="flex items-baseline justify-between gap-3">
        <h4 className="text-ui-15 font-semibold">{copy('Recent Audit Logs')}</h4>
        {!query.isLoadingError && (
          <span className="text-ui-12 text-ink-2 tabular-nums">
            {copy(total === 1 ? '{0} matching log' : '{0} matching logs', formatAdminCount(total))}
          </span>
        )}
      </div>
      <ReadList query={query} isEmpty={logs.length === 0} empty={copy('No audit logs for this filter yet.')}>
        <ol className="divide-y divide-hairline">
          {logs.map((log) => (
            <li key={log.id} className="flex flex-col gap-1 py-3 text-ui-13 wrap-anywhere">
              <div className="flex flex-wrap items-center justify-between gap-2">
                <Badge variant="secondary">{log.action.replaceAll('_', ' ')}</Badge>
                <time dateTime={log.created_at} className="text-ui-12 text-ink-2">
                  {formatAdminDateTime(log.created_at)}
                </time>
              </div>
              <p className="font-medium">{describeAuditLog(log)}</p>
              <p className="text-ink-2">
                {copy('Impacted user:')} {auditTargetLabel(log)}
              </p>
              <p className="text-ink-2">
                {copy('Reason:')} {log.reason}
              </p>
              <p className="text-ui-12 text-ink-2">
                {copy('By')} {log.actor_email}
              </p>
            </li>
          ))}
        </ol>
      </ReadList>
    </section>
  )
}
