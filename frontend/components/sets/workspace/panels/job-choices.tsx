/*
 * Offers two menus that lead back to earlier work: one lists the jobs of the set, the other the
 * camera setups that were given a name. Both look up the picked entry by its id and end in
 * openVersion. A setup knows only the id of its job, so that job is read first and then opened
 * with the setup's frame.
 */
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useCameraSetups, useNamedJob } from '@/frontend/lib/sets/building/use-set-jobs'
import { jobDetails, jobTitle } from '../job-title'
import { useSetWork } from '../set-work'

/** All that was done for a set. */
export function JobSelect() {
  const copy = useStudioCopy()
  const { jobs, job, isLocked, openVersion } = useSetWork()
  const listed = jobs.data ?? []
  // Without an open job there is no value for the menu to show.
  if (!job) return null
  return (
    <PlainSelect
      aria-label={copy('Staging operation')}
      value={job.id}
      options={listed.map((version) => ({
        value: version.id,
        label: `${jobTitle(version, copy)} · ${jobDetails(version, copy)}`,
      }))}
      disabled={isLocked}
      onChange={(id) => {
        const version = listed.find((other) => other.id === id)
        // An id that is not in the list opens nothing.
        if (version) void openVersion(version)
      }}
    />
  )
}

/** Views that were given a name. */
export function CameraSetupSelect() {
  const copy = useStudioCopy()
  const { scope, isLocked, run, openVersion } = useSetWork()
  const query = useCameraSetups(scope)
  const { data: setups = [] } = query
  const readJob = useNamedJob(scope)
  // Shows nothing while the setups load or when there are none, and a notice when reading them
  // failed. Setups already at hand stay on offer even if a later read fails.
  if (setups.length === 0) {
    return query.isError ? (
      <UnreadNotice query={query}>{copy('Could not load saved camera setups')}</UnreadNotice>
    ) : null
  }
  return (
    <PlainSelect
      aria-label={copy('Choose saved camera setup')}
      placeholder={copy('Choose saved camera setup')}
      value=""
      options={setups.map(({ id, name }) => ({ value: id, label: name }))}
      disabled={isLocked}
      onChange={(id) => {
        const setup = setups.find((other) => other.id === id)
        if (!setup) return
        // Reading and opening run as one piece of work, so a failure in either reaches run.
        void run(async () => {
          const job = await readJob(setup.source_job_id)
          if (job) await openVersion(job, [setup.frame_index])
        })
      }}
    />
  )
}
