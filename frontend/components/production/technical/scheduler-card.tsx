/*
 * Puts the scheduler's state into the head of a panel: the subtitle counts the blocked tasks, and
 * the label at the right names the next action. The body stays empty unless the reading has
 * failed; then it holds a notice and the label is left out.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { nextActionLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionDiagnostics } from '@/frontend/lib/production/run-activity'
import { Panel } from './panel'

/** What comes next for a run, and how much of it waits. */
export function SchedulerCard({ diagnostics }: { diagnostics: Reading & { data?: ProductionDiagnostics } }) {
  const copy = useStudioCopy()
  // The fallbacks let this run before any data has come. An empty list then doesn't mean that
  // nothing is blocked, so the subtitle also checks diagnostics.data and doesn't claim 0 too
  // early.
  const { next_action: nextAction, blocked_tasks: blocked = [] } = diagnostics.data ?? {}
  return (
    <Panel
      title={copy('Scheduler')}
      subtitle={
        diagnostics.data &&
        (blocked.length === 1
          ? copy('1 blocked task has diagnostics. Select a task below to see what it waits on.')
          : copy(
              '{0} blocked tasks have diagnostics. Select a task below to see what it waits on.',
              blocked.length,
            ))
      }
      action={
        !diagnostics.error && (
          <StatusDot label={nextAction ? nextActionLabel(nextAction, copy) : copy('Loading')} />
        )
      }
    >
      {diagnostics.error ? <UnreadNotice query={diagnostics} /> : null}
    </Panel>
  )
}
