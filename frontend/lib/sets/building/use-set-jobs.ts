import { type QueryClient, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { RequestError } from '@/frontend/lib/api/request-error'
import type { AtlasJob, AtlasTask, SetBuildScope } from './set-job'
import type { PendingAtlasQuote } from './set-job-request'
import { fetchCameraSetups, fetchSetJob, fetchSetJobs, startSetJob, storeCameraSetup } from './set-requests'

const jobsKey = ({ universe_id, entity_type, entity_id }: SetBuildScope) => [
  'atlas-stage',
  universe_id,
  entity_type,
  entity_id,
]

/** The pictures of a universe from which a set can begin. */
export const setPicturesKey = (universeId: string) => ['atlas-images', universeId]

const isUnderWay = ({ status }: AtlasJob) =>
  status === 'queued' || status === 'running' || status === 'needs_review'

/** The jobs of a place or a scene, in the order of the service. Read again and again while one is under way. */
export function useSetJobs(scope: SetBuildScope, isShown = true) {
  const client = useQueryClient()
  const jobs = useQuery({
    queryKey: jobsKey(scope),
    queryFn: () => fetchSetJobs(scope),
    enabled: isShown,
    // Jobs go on while nobody looks.
    refetchOnMount: 'always',
    staleTime: 0,
    refetchInterval: ({ state }) => state.data?.some(isUnderWay) && 4000,
  })
  const ended = jobs.data
    ?.filter(({ status }) => status === 'completed' || status === 'failed')
    .map(({ id, status }) => `${id}:${status}`)
    .join(',')
  // What was held for them is spent or given back by now.
  useEffect(() => {
    if (ended) void client.invalidateQueries({ queryKey: ['credit-balance'] })
  }, [client, ended])

  // Whoever watched a job end finds its pictures among those from which a set can begin.
  const known = useRef<string>(undefined)
  const { universe_id: universeId } = scope
  useEffect(() => {
    const hasEnded = known.current !== undefined && known.current !== ended
    known.current = ended
    if (hasEnded) void client.invalidateQueries({ queryKey: setPicturesKey(universeId) })
  }, [client, ended, universeId])
  return jobs
}

/** Whether a set is being built at this moment, as far as something on the page reads the jobs. */
export function useIsSetUnderWay(scope: SetBuildScope): boolean {
  const { data: jobs = [] } = useQuery({
    queryKey: jobsKey(scope),
    queryFn: () => fetchSetJobs(scope),
    enabled: false,
  })
  return jobs.some(
    (job) => job.task === 'posedImages2Splats' && job.status !== 'needs_review' && isUnderWay(job),
  )
}

function listFirst(client: QueryClient, scope: SetBuildScope, job: AtlasJob) {
  client.setQueryData<AtlasJob[]>(jobsKey(scope), (jobs = []) => [
    job,
    ...jobs.filter(({ id }) => id !== job.id),
  ])
}

/** Starts a job whose price somebody has confirmed. */
export function useStartSetJob(scope: SetBuildScope) {
  return useMutation({
    async mutationFn(quote: PendingAtlasQuote, { client }) {
      const before = client.getQueryData<AtlasJob[]>(jobsKey(scope))
      try {
        return await startSetJob(quote)
      } catch (failure) {
        const isRefused = failure instanceof RequestError && (failure.status ?? 0) < 500
        const started =
          isRefused || !before ? undefined : await findStarted(scope, quote.request.task, before)
        if (!started) throw failure
        return started
      }
    },
    async onSuccess(job, _quote, _shown, { client }) {
      listFirst(client, scope, job)
      await client.invalidateQueries({ queryKey: ['credit-balance'] })
      await client.invalidateQueries({ queryKey: jobsKey(scope) })
    },
    onError: (_failure, _quote, _shown, { client }) => client.invalidateQueries({ queryKey: jobsKey(scope) }),
  })
}

/** A job may run although its answer was lost. Whoever took that for a failure would pay for another one. */
async function findStarted(scope: SetBuildScope, task: AtlasTask, before: readonly AtlasJob[]) {
  const jobs = await fetchSetJobs(scope).catch(() => [])
  return jobs.find((job) => job.task === task && !before.some(({ id }) => id === job.id))
}

const setupsKey = 'stage-camera-setups'

export function useCameraSetups(scope: SetBuildScope) {
  const { universe_id, entity_type, entity_id } = scope
  return useQuery({
    queryKey: [setupsKey, universe_id, entity_type, entity_id],
    queryFn: () => fetchCameraSetups(scope),
  })
}

interface NamedView {
  name: string
  jobId: string
  frame: number
}

export function useSaveCameraSetup(scope: SetBuildScope) {
  /** Saved again, as after a failure, a view stays one setup. */
  const [ids] = useState(() => new Map<string, string>())
  return useMutation({
    mutationFn({ name, jobId, frame }: NamedView) {
      const trimmed = name.trim().slice(0, 120)
      const view = JSON.stringify([jobId, frame, trimmed])
      const id = ids.get(view) ?? crypto.randomUUID()
      ids.set(view, id)
      return storeCameraSetup(scope, { id, name: trimmed, source_job_id: jobId, frame_index: frame })
    },
    onSuccess: (_answer, _view, _shown, { client }) => client.invalidateQueries({ queryKey: [setupsKey] }),
  })
}

/** Gives a job that another one or a setup names, and lists it: the service may have left it out. */
export function useNamedJob(scope: SetBuildScope) {
  const client = useQueryClient()
  return async (id: string) => {
    const job = await fetchSetJob(id)
    if (job) listFirst(client, scope, job)
    return job
  }
}
