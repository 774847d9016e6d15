/*
 * Lists the jobs of a set with their title, details and a button to open them. The list comes from
 * the shared set work, and opening goes back through it, so the panels around it follow the same
 * choice. Loading, failure and an empty list are left to `ReadList`.
 */
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { layoutLinkState } from '@/frontend/lib/sets/building/job-lineage'
import { jobDetails, jobTitle } from '../job-title'
import { useSetWork } from '../set-work'

interface VersionsPanelProps {
  /** The layout as it was last saved. */
  layoutRevision: string | undefined
  /**
   * Goes to `layoutLinkState` beside the saved revision, since edits that are not saved yet have
   * no revision to compare.
   */
  isLayoutUnsaved: boolean
}

/** All that was ever made for a set. */
export function VersionsPanel({ layoutRevision, isLayoutUnsaved }: VersionsPanelProps) {
  const copy = useStudioCopy()
  const { jobs, isLocked, openVersion } = useSetWork()
  // There is no data before the first answer, so the rows are then built from an empty list.
  const listed = jobs.data ?? []
  return (
    <section className="flex flex-col gap-4">
      <div>
        <h3 className="text-ui-15 font-semibold">{copy('Views & reconstructed sets')}</h3>
        <p className="mt-1 max-w-[72ch] text-ui-13 text-ink-2">
          {copy(
            'Each result keeps its source views. Opening an older version does not replace your saved layout.',
          )}
        </p>
      </div>
      <ReadList
        query={jobs}
        waiting={copy('Loading versions…')}
        failed={copy('Could not load versions')}
        empty={
          <EmptyStateMessage
            title={copy('No versions yet')}
            hint={copy('Build a layout or register reference images to begin.')}
          />
        }
      >
        <ul className="divide-y divide-hairline">
          {listed.map((job) => {
            // Jobs without views count as 0, which leaves the number out of the details. One view
            // reads "1 view", three read "3 views".
            const views = job.output?.views?.length ?? 0
            // Takes the whole list and not just this job, because a job names its source by id and
            // that source is another entry. The answer `changed` marks the row as belonging to a
            // previous layout.
            const link = layoutLinkState(listed, job.id, layoutRevision, isLayoutUnsaved)
            return (
              <li key={job.id} className="flex items-center justify-between gap-4 py-3">
                <div className="min-w-0">
                  <p className="truncate text-ui-13 font-medium">{jobTitle(job, copy)}</p>
                  <p className="text-ui-12 text-ink-2">
                    {jobDetails(
                      job,
                      copy,
                      views > 0 && copy(views === 1 ? '{0} view' : '{0} views', views),
                      link === 'changed' && copy('Previous layout'),
                    )}
                  </p>
                </div>
                <StudioButton size="sm" disabled={isLocked} onClick={() => void openVersion(job)}>
                  {copy('Open version')}
                </StudioButton>
              </li>
            )
          })}
        </ul>
      </ReadList>
    </section>
  )
}
