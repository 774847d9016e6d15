/*
 * Shows a live progress line while a job is queued or running and its message afterwards, followed
 * by the price and what became of it. A job that needs review can be checked again, which fetches
 * the jobs anew. Its id is shown as a reference, as it is for a failed one.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { isSetDeleted, jobWords } from '@/frontend/lib/sets/building/job-words'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import { formatJobPrice } from './job-price'
import { JobProgressLine } from './job-progress-line'
import { useSetWork } from './set-work'

/** How far a job has come, and what became of its money. */
export function JobState({ job }: { job: AtlasJob }) {
  const copy = useStudioCopy()
  const { jobs } = useSetWork()
  const { id, status, quote_usd: price } = job
  // A deleted set takes precedence over whatever message the job still carries. While the job is
  // under way this stays hidden, as the progress line shows the job's message itself.
  const message = isSetDeleted(job) ? text('This set was deleted.') : job.message
  const isUnderWay = status === 'queued' || status === 'running'
  return (
    <div className="flex flex-col items-start gap-2 text-ui-12 text-ink-2">
      {isUnderWay && <JobProgressLine job={job} />}
      {!isUnderWay && message && (
        <p role="status" className={status === 'failed' ? 'text-fault' : 'text-ink'}>
          {copy(message)}
        </p>
      )}
      <p className="tabular-nums">
        {copy('{0} {1} in Tembrel credits', copy(jobWords(job).money), formatJobPrice(price, copy))}
      </p>
      {status === 'needs_review' && (
        <StudioButton size="sm" disabled={jobs.isFetching} onClick={() => void jobs.refetch()}>
          {copy('Check status')}
        </StudioButton>
      )}
      {(status === 'needs_review' || status === 'failed') && (
        <p className="wrap-anywhere select-text">{copy('Reference {0}', id)}</p>
      )}
    </div>
  )
}
