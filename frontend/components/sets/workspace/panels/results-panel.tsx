/*
 * Shows the job that is open in the shared set work, together with the steps that can follow it.
 * The panel takes the jobs and the open job from `useSetWork` and passes that job down to its
 * state, its actions and its views. Actions go back through the same shared work, which opens
 * versions, runs tasks and asks for prices, and their buttons are disabled while it is locked.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import { JobState } from '../job-state'
import { useSetWork } from '../set-work'
import { type UseSet, UseSetButton } from '../use-set-button'
import { GeneratedViews, type UseFrame } from './generated-views'
import { CameraSetupSelect, JobSelect } from './job-choices'

interface ResultsPanelProps {
  /**
   * Where this is given, the button that explores the set or leads to the gallery is left out, and
   * `UseSetButton` receives the callback.
   */
  onUseSet?: UseSet
  onUseFrame?: UseFrame
  /** Reads the gallery again, in which finished sets stand. */
  onRefresh?: () => Promise<unknown>
  onClose: () => void
}

/** What came of a job, and the next step from there. */
export function ResultsPanel({ onUseFrame, onClose, ...ways }: ResultsPanelProps) {
  const copy = useStudioCopy()
  const { jobs, job } = useSetWork()
  return (
    <section className="flex min-w-0 flex-col items-start gap-4">
      <h3 className="text-ui-15 font-semibold">{copy('Results')}</h3>
      <CameraSetupSelect />
      <ReadList
        query={jobs}
        isEmpty={!job}
        failed={copy('Could not load staging results')}
        empty={null}
        className="w-full"
      >
        <JobSelect />
        {job && (
          <>
            <JobState job={job} />
            <SetActions job={job} onClose={onClose} {...ways} />
            {job.output?.views?.length ? (
              <GeneratedViews job={job} onUseFrame={onUseFrame} onClose={onClose} />
            ) : null}
          </>
        )}
      </ReadList>
    </section>
  )
}

function SetActions({
  job,
  onUseSet,
  onRefresh,
  onClose,
}: Omit<ResultsPanelProps, 'onUseFrame'> & { job: AtlasJob }) {
  const copy = useStudioCopy()
  const { scope, isLocked, run, askPrice, openVersion } = useSetWork()
  const { source_job_id, source_frames } = job
  const set = job.output?.splat_url
  // The gallery is read again only after the version was really opened; a refused opening leaves
  // it alone.
  const explore = async () => {
    if ((await openVersion(job)) && onRefresh) await run(onRefresh)
  }
  // Reads the gallery before closing, so the finished set can be there when the panel goes. If the
  // reading fails, `onClose` is not reached and the panel stays.
  const showInGallery = () =>
    run(async () => {
      await onRefresh?.()
      onClose()
    })
  // A refined version is built from the draft's own source job and frames, not from the draft. One
  // made from frames 1 and 2 of a job asks for those same two again, with `quality` set to
  // `refined`.
  const isDraft = job.status === 'completed' && job.quality === 'draft' && job.task === 'posedImages2Splats'
  return (
    <div className="flex flex-wrap gap-2 empty:hidden">
      <UseSetButton job={job} onUseSet={onUseSet} />
      {set && !onUseSet && (scope.entity_type === 'place' || onRefresh) && (
        <StudioButton
          variant="primary"
          disabled={isLocked}
          onClick={() => void (scope.entity_type === 'place' ? explore() : showInGallery())}
        >
          {copy(scope.entity_type === 'place' ? 'Explore rendered set' : 'View in 3D gallery')}
        </StudioButton>
      )}
      {isDraft && source_job_id && (
        <StudioButton
          disabled={isLocked}
          onClick={() =>
            void askPrice({
              task: 'posedImages2Splats',
              source_job_id,
              source_frames: source_frames ?? [],
              quality: 'refined',
            })
          }
        >
          {copy('Reconstruct refined version')}
        </StudioButton>
      )}
    </div>
  )
}
