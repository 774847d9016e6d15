import { apiPath, apiRequest, withQuery } from '@/frontend/lib/api/api-client'
import { text } from '@/frontend/lib/language/text'
import { numberIn } from '@/frontend/lib/values/stored-values'
import { type AtlasJob, readAtlasJob, readAtlasJobs, readCameraSetups } from './set-job'
import type { SetBuildScope, StageCameraSetup } from './set-job'
import type { AtlasJobRequest, AtlasJobStart, PendingAtlasQuote } from './set-job-request'

const path = '/ai/stage/atlas'

/** The address of what a place or a scene has there. */
export const scopedPath = (part: string, scope: SetBuildScope): string =>
  withQuery(`${path}/${part}`, { ...scope })

const read = (address: string) => apiRequest(address, { method: 'GET' })

export const fetchSetJobs = async (scope: SetBuildScope): Promise<AtlasJob[]> =>
  readAtlasJobs(await read(scopedPath('jobs', scope)))

export const fetchSetJob = async (id: string): Promise<AtlasJob | undefined> =>
  readAtlasJob(await read(path + apiPath`/jobs/${id}`))

/** Asks for the price of a job. Its key goes with this price: whoever asks anew can order anew. */
export async function requestQuote(request: AtlasJobRequest): Promise<PendingAtlasQuote> {
  const answer = await apiRequest<{ user_usd?: unknown }>(`${path}/quote`, { body: request })
  const price = numberIn(answer.user_usd)
  if (price === undefined) throw new Error(text('Could not complete this request.'))
  return { request, idempotency_key: crypto.randomUUID(), user_usd: price }
}

/** Starts what was priced, for no more than that. Repeated after a lost answer, it gives the job that runs already. */
export async function startSetJob(quote: PendingAtlasQuote): Promise<AtlasJob> {
  const { request, idempotency_key, user_usd } = quote
  const body: AtlasJobStart = { ...request, idempotency_key, quoted_usd: user_usd }
  const job = readAtlasJob(await apiRequest(`${path}/jobs`, { body }))
  if (!job) throw new Error(text('Could not complete this request.'))
  return job
}

export const fetchCameraSetups = async (scope: SetBuildScope): Promise<StageCameraSetup[]> =>
  readCameraSetups(await read(scopedPath('setups', scope)))

export const storeCameraSetup = (scope: SetBuildScope, setup: StageCameraSetup) =>
  apiRequest(`${path}/setups`, { body: { ...scope, ...setup } })
