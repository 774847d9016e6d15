import { type QueryClient, queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { rereadEverything } from '@/frontend/lib/cache/query-client'
import { mediaAssetApi } from './media-asset-api'
import type { RigJob, RigQuote } from './rig-job'
import { isRigging } from './rig-status'

const jobsKey = (mediaId: string) => ['rig-jobs', mediaId]
const jobsQuery = (mediaId: string) =>
  queryOptions({
    queryKey: jobsKey(mediaId),
    queryFn: () => mediaAssetApi.rigJobs(mediaId),
    staleTime: 0,
  })

function listFirst(client: QueryClient, mediaId: string, job: RigJob) {
  client.setQueryData<RigJob[]>(jobsKey(mediaId), (jobs = []) => [
    job,
    ...jobs.filter(({ id }) => id !== job.id),
  ])
}

/** The runs that gave a model a skeleton, the newest first. That one is followed until it ends. */
export function useRigJobs(mediaId: string) {
  const client = useQueryClient()
  const jobs = useQuery(jobsQuery(mediaId))
  const latest = jobs.data?.[0]
  const { error } = useQuery({
    queryKey: ['rig-job', mediaId, latest?.id],
    enabled: isRigging(latest),
    staleTime: 0,
    refetchInterval: 3000,
    async queryFn() {
      const job = await mediaAssetApi.rigJob(mediaId, latest?.id ?? '')
      listFirst(client, mediaId, job)
      // The rigged model now stands beside its source, and what it didn't cost was given back.
      if (!isRigging(job)) void rereadEverything()
      return job
    },
  })
  return { jobs, latest, followingError: isRigging(latest) ? error : null }
}

/** A price that is shown. However often it is confirmed, it is paid once. */
interface ShownRigPrice {
  quote: RigQuote['quote']
  key: string
  /** The latest run at that time. */
  after: string | undefined
}

export function useRigPrice(mediaId: string) {
  return useMutation({
    async mutationFn(_: void, { client }): Promise<ShownRigPrice> {
      // A run may have begun although its answer was lost. Another price would pay for another one.
      const [latest] = await client.fetchQuery(jobsQuery(mediaId))
      const { quote } = await mediaAssetApi.rigQuote(mediaId)
      return { quote, key: crypto.randomUUID(), after: latest?.id }
    },
  })
}

export function useStartRig(mediaId: string) {
  return useMutation({
    mutationFn: ({ quote, key }: ShownRigPrice) => mediaAssetApi.startRig(mediaId, quote.user_usd, key),
    async onSuccess(job, _price, _shown, { client }) {
      listFirst(client, mediaId, job)
      await client.invalidateQueries({ queryKey: ['credit-balance'] })
    },
    // The run may have begun although its answer was lost.
    onError: (_failure, _price, _shown, { client }) =>
      client.invalidateQueries({ queryKey: jobsKey(mediaId) }),
  })
}
