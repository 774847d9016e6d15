import { useQuery } from '@tanstack/react-query'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { jobIdFromSplatUrl, jobSourceHistory } from './job-lineage'
import { fetchLayout } from './open-layout'
import type { AtlasJob, SetBuildScope } from './set-job'
import { fetchSetJob } from './set-requests'
import { isSameSplat } from './set-selection'

/** The set that somebody sees: the one that they have opened, else the newest that there is. */
export const shownSplat = (
  jobs: readonly AtlasJob[],
  job?: AtlasJob,
  opened?: string,
): string | undefined => {
  const address =
    opened ??
    job?.output?.splat_url ??
    jobs.find(({ status, output }) => status === 'completed' && output?.splat_url)?.output?.splat_url
  return address && toProxy3DMediaUrl(address)
}

const nothing: readonly string[] = []

/** The record beside which the work on a set is kept. */
export function useSplatRecord(splat: string | undefined, isShown: boolean) {
  const { getSummary, isLoading, error, refetch } = useMediaSummaries(splat && isShown ? [splat] : nothing)
  return { mediaId: splat && getSummary(splat)?.id, isLoading, hasFailed: Boolean(error), refetch }
}

/** The job that built a set, which may be no longer listed, and those whose views it goes back to. */
export function useSplatHistory(jobs: readonly AtlasJob[] | undefined, splat: string | undefined) {
  const listed = jobs?.find(({ output }) => isSameSplat(output?.splat_url, splat))
  const id = jobs && splat && !listed ? jobIdFromSplatUrl(splat) : undefined
  const { data: read } = useQuery({
    queryKey: ['atlas-stage-job', id],
    queryFn: async () => (await fetchSetJob(id ?? '')) ?? null,
    enabled: id !== undefined,
  })
  const job = listed ?? (id ? (read ?? undefined) : undefined)
  const { data: history = [] } = useQuery({
    queryKey: ['atlas-source-history', job?.id],
    queryFn: () => (job ? jobSourceHistory(job, jobs ?? [], fetchSetJob) : []),
    enabled: job !== undefined,
  })
  return { job, history }
}

/** The layout of a place as it was last saved, for whoever hasn't opened it. */
export function useStoredLayout(scope: SetBuildScope, isShown: boolean) {
  const { universe_id, entity_type, entity_id } = scope
  return useQuery({
    queryKey: ['place-scene-layout', universe_id, entity_type, entity_id],
    queryFn: () => fetchLayout(scope),
    enabled: isShown,
    staleTime: 0,
  })
}
