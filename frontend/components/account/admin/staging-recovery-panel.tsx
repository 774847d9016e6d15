/*
 * Lists staging jobs whose credits are held and lets an admin recheck or refund each one. A button
 * in a row reports its action, the panel joins it with the job and keeps the pair as state, and
 * that state opens the dialog which carries it out. The count for other tabs reads through the
 * same hook as the list.
 */
import { useId, useState } from 'react'
import { Card, CardContent, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { type HeldStageJob, useHeldStageJobs } from '@/frontend/lib/account/admin/held-stage-jobs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StageRecoveryDialog, type StageRecovery } from './stage-recovery-dialog'

/** Work whose credits are held until somebody has looked what became of it. */
export function StagingRecoveryPanel() {
  const copy = useStudioCopy()
  // Ties the card to its heading, so that assistive technology announces it by that name.
  const title = useId()
  const query = useHeldStageJobs()
  // Undefined means that no dialog is open. Closing sets it back and unmounts the dialog, so the
  // next one starts with an empty reason and no error. The job is kept as it was when the button
  // was pressed, whatever the list shows after a reload.
  const [recovery, setRecovery] = useState<StageRecovery>()
  return (
    <Card aria-labelledby={title}>
      <CardHeader>
        <CardTitle id={title}>{copy('Staging recovery')}</CardTitle>
      </CardHeader>
      <CardContent>
        <ReadList
          query={query}
          className="min-h-0 py-4"
          waiting={copy('Loading recovery jobs…')}
          failed={copy('Could not load staging jobs')}
          empty={copy('No staging jobs need recovery.')}
        >
          <ul className="divide-y divide-hairline">
            {query.data?.map((job) => (
              <HeldJob key={job.id} job={job} onRecover={(action) => setRecovery({ job, action })} />
            ))}
          </ul>
        </ReadList>
      </CardContent>
      {recovery && <StageRecoveryDialog {...recovery} onClose={() => setRecovery(undefined)} />}
    </Card>
  )
}

/** Tells on any other tab that somebody's credits are held. */
export function HeldJobCount() {
  // Counts as an empty list until data has arrived. The component then returns false, which React
  // renders as nothing, so no 0 is seen.
  const { data: jobs = [] } = useHeldStageJobs()
  return jobs.length > 0 && <span className="text-attention tabular-nums">{jobs.length}</span>
}

interface HeldJobProps {
  job: HeldStageJob
  onRecover: (action: StageRecovery['action']) => void
}

/**
 * Rechecking is offered only if the job allows it through can_recheck, while returning the credits
 * can be chosen for any job listed. The held sum has three decimals, so 0.25 reads $0.250, the
 * same form the refund dialog uses.
 */
function HeldJob({ job, onRecover }: HeldJobProps) {
  const copy = useStudioCopy()
  return (
    <li className="flex flex-wrap items-start justify-between gap-x-4 gap-y-3 py-4 text-ui-13 first:pt-0 last:pb-0">
      <div className="flex min-w-0 flex-col gap-1 wrap-anywhere">
        <p className="font-medium">{job.id}</p>
        <p className="text-ink-2 tabular-nums">
          {new Date(job.created_at).toLocaleString()} · ${job.quote_usd.toFixed(3)} {copy('held')}
        </p>
        <p>{job.message}</p>
        <p className="text-ui-12 text-ink-2">
          {copy('Creator')} {job.owner_id}
          {job.receipt_id
            ? copy(' · Receipt {0}', job.receipt_id)
            : copy(' · Submission receipt unavailable')}
        </p>
      </div>
      <div className="flex gap-2">
        <StudioButton size="sm" disabled={!job.can_recheck} onClick={() => onRecover('recheck')}>
          {copy('Recheck operation')}
        </StudioButton>
        <StudioButton size="sm" onClick={() => onRecover('refund')}>
          {copy('Return credits')}
        </StudioButton>
      </div>
    </li>
  )
}
