/*
 * Shows two panels side by side where there is room: the workers with the freshness of their
 * heartbeat, and the leases with the time they run out. The two readings are independent, so one
 * list can be shown while the other is still missing. A lease's panel_index counts from 0 and is
 * shown from 1, so index 0 reads as target 1; a lease without an index is shown as one on the
 * sequence.
 */
import { useEffect, useState } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { momentLabel, roleLabel } from '@/frontend/lib/production/production-labels'
import {
  isWorkerHealthy,
  type ProductionLease,
  type ProductionWorker,
} from '@/frontend/lib/production/run-activity'
import { Panel } from './panel'

interface WorkerRosterPanelProps {
  workers: Reading & { data?: ProductionWorker[] }
  leases: Reading & { data?: ProductionLease[] }
}

/** Who works on a run, and on what. */
export function WorkerRosterPanel({ workers, leases }: WorkerRosterPanelProps) {
  const copy = useStudioCopy()
  return (
    <div className="grid gap-4 @3xl:grid-cols-2">
      <Panel title={copy('Worker roster')} subtitle={copy('Heartbeat freshness, role and capacity.')}>
        <ReadList query={workers} room="lines" empty="Workers register when they claim tasks.">
          <Workers workers={workers.data ?? []} />
        </ReadList>
      </Panel>
      <Panel
        title={copy('Active leases')}
        subtitle={copy('Leases prevent conflicting writes to the same target.')}
      >
        <ReadList query={leases} room="lines" empty="No active leases.">
          <ul className="space-y-3 text-ui-13">
            {leases.data?.map((lease) => (
              <li key={lease.id} className="flex items-baseline justify-between gap-4">
                <div className="min-w-0">
                  <p className="truncate font-medium">
                    {lease.agent_id} · {roleLabel(lease.role, copy)}
                  </p>
                  <p title={lease.sequence_id} className="truncate text-ui-12 text-ink-2">
                    {lease.sequence_id} ·{' '}
                    {lease.panel_index === undefined
                      ? copy('sequence')
                      : copy('target {0}', lease.panel_index + 1)}
                  </p>
                </div>
                <p className="shrink-0 text-ui-12 text-ink-2 tabular-nums">
                  {copy('until {0}', momentLabel(lease.expires_at, copy, true))}
                </p>
              </li>
            ))}
          </ul>
        </ReadList>
      </Panel>
    </div>
  )
}

/**
 * Holds the clock itself instead of leaving it to WorkerRosterPanel, so that a tick redraws this
 * list and not the leases beside it.
 */
function Workers({ workers }: { workers: readonly ProductionWorker[] }) {
  const copy = useStudioCopy()
  // Read once for the whole list, so that all workers are judged by the same moment.
  const now = useNow()
  return (
    <ul className="space-y-3 text-ui-13">
      {workers.map((worker) => {
        const { id, agent_id, role, status, last_heartbeat: heartbeat } = worker
        // Worked out again at each tick from the same record, so a worker can turn from healthy to
        // stale on the screen without any new data. The status in the line below is printed as it
        // was read and doesn't change with it.
        const isHealthy = isWorkerHealthy(worker, now)
        return (
          <li key={id}>
            <p className="flex items-center justify-between gap-4">
              <span className="truncate font-medium">{agent_id}</span>
              <StatusDot
                tone={isHealthy ? 'ready' : 'attention'}
                label={isHealthy ? copy('Healthy') : copy('Stale worker')}
              />
            </p>
            <p className="text-ui-12 text-ink-2">
              {roleLabel(role, copy)} · {status}
            </p>
            <p className="text-ui-12 text-ink-2 tabular-nums">
              {heartbeat
                ? copy('Heartbeat {0}', momentLabel(heartbeat, copy))
                : copy('No heartbeat reported')}
            </p>
          </li>
        )
      })}
    </ul>
  )
}

/** A worker that died changes nothing that is read, only time tells. */
function useNow(): number {
  // The function itself is passed, not its result, so React calls it for the first render only.
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    // Each tick sets a new time and so causes a render. With 5000 milliseconds between ticks, a
    // worker that goes stale may still be shown as healthy for about five seconds.
    const clock = setInterval(() => setNow(Date.now()), 5000)
    // Stops the clock when the list goes away; otherwise the interval would run on, and each new
    // mounting would add another. The empty dependency list keeps it to one interval per mounting.
    return () => clearInterval(clock)
  }, [])
  return now
}
