/*
 * Draws two switches, one to the rendered set and one to the job with the pictures from which it
 * was made. The way to the set is a plain callback, while the way to the pictures opens another
 * version through the shared work, and the workspace changes the view in answer to that. Both are
 * disabled while the work is locked.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import { useNamedJob } from '@/frontend/lib/sets/building/use-set-jobs'
import { cn } from '@/frontend/lib/styling/cn'
import { useSetWork } from '../set-work'
import { type UseSet, UseSetButton } from '../use-set-button'
import type { PictureView } from './workspace-room'

interface PictureViewsProps {
  view: PictureView
  /** What built the shown set. */
  splatJob: AtlasJob | undefined
  onShowSet: () => void
  onUseSet?: UseSet
}

/** Leads from a set to the pictures from which it was made, and back. */
export function PictureViews({ view, splatJob, onShowSet, onUseSet }: PictureViewsProps) {
  const copy = useStudioCopy()
  const { scope, jobs, isLocked, run, openVersion } = useSetWork()
  const readJob = useNamedJob(scope)
  // Missing for a set that names no source job. A click then does nothing, and the tooltip says
  // why.
  const source = splatJob?.source_job_id
  const showSource = () =>
    source &&
    void run(async () => {
      // The loaded list is searched first, and only a job that isn't in it is read by its id. The
      // view changes once `openVersion` has gone through.
      const job = jobs.data?.find(({ id }) => id === source) ?? (await readJob(source))
      if (job) await openVersion(job)
    })
  return (
    <div className="flex gap-2 px-5 py-2">
      <StudioButton
        size="sm"
        variant="ghost"
        pressed={view === 'splat'}
        disabled={isLocked}
        onClick={onShowSet}
      >
        {copy('Rendered set')}
      </StudioButton>
      <Tooltip label={copy('No linked source pictures for this imported set')} disabled={Boolean(source)}>
        <StudioButton
          size="sm"
          variant="ghost"
          pressed={view === 'views'}
          disabled={isLocked}
          // It can be reached, and tells why it leads nowhere.
          aria-disabled={!source}
          className={cn(!source && 'cursor-not-allowed opacity-45')}
          onClick={showSource}
        >
          {copy('Source pictures')}
        </StudioButton>
      </Tooltip>
      {view === 'splat' && <UseSetButton job={splatJob} onUseSet={onUseSet} size="sm" className="ml-auto" />}
    </div>
  )
}
