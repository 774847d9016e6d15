/*
 * Shows what a job is doing beside a spinner, and beneath it the time since the job was created
 * and since it was last updated. A clock that ticks once a second renders the line again, and both
 * durations are worked out from it. Without a readable creation time, the whole line of times is
 * left out.
 */
import { useEffect, useState } from 'react'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { atlasProgressText } from '@/frontend/lib/sets/building/job-words'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'

/** What a job does right now, and for how long. */
export function JobProgressLine({ job }: { job: AtlasJob }) {
  const copy = useStudioCopy()
  const now = useNow()
  const elapsed = secondsBetween(job.created_at, now)
  const checked = secondsBetween(job.updated_at, now)
  return (
    <div className="flex flex-col gap-1 text-ui-12 text-ink-2">
      <div role="status">
        <LabeledSpinner size="sm" text={copy(job.message || atlasProgressText(job))} />
      </div>
      {elapsed !== undefined && (
        // Beside the status: nobody wants to hear each second.
        <p className="tabular-nums">
          {copy('Elapsed {0}m {1}s', Math.floor(elapsed / 60), elapsed % 60)}
          {checked !== undefined && (
            <>
              {' · '}
              {copy(
                'Status checked {0} ago',
                checked < 60 ? copy('{0}s', checked) : copy('{0}m', Math.floor(checked / 60)),
              )}
            </>
          )}
        </p>
      )}
      {job.task === 'posedImages2Splats' && job.quality !== 'draft' && (
        <p className="max-w-[60ch]">
          {copy(
            'Refinement may take tens of minutes. You can close this panel and return to this run. No reliable percentage or completion time is available.',
          )}
        </p>
      )}
    </div>
  )
}

function useNow() {
  // The function itself is passed, so React calls it for the first value only and not on each
  // render.
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [])
  return now
}

/** Clocks of service and window may differ, so a moment can seem to lie ahead. */
function secondsBetween(moment = '', now: number) {
  const start = Date.parse(moment)
  // Whole seconds: 125,400 ms give 125, shown as 2m 5s. A moment that can't be parsed gives
  // undefined, and one that lies 3 seconds ahead gives 0 rather than -3.
  return Number.isNaN(start) ? undefined : Math.max(0, Math.floor((now - start) / 1000))
}
