/*
 * Answers how a background job stands, in the words and fields that the assistant expects. It
 * joins the job with the generation recorded for the same id, if there is one.
 */
import type { AgentOperationState } from '@/frontend/lib/assistant/agent-records'
import type { AgentOperation } from '@/frontend/lib/storyboards/shot-generation'
import { findGenerationByRequest } from '../generations/generation-history'
import { findJob } from '../jobs/job-table'
import type { Call, RouteGroup } from '../records/family'
import { notFound } from '../refusal'

/** Long work that goes on in the background. Whoever waits for it asks here. */
export const agentOperations: RouteGroup = {
  routes: [{ method: 'GET', path: '/agent/operations/:operation', answer: 'envelope', run: readOperation }],
}

const statuses = {
  completed: 'succeeded',
  queued: 'queued',
  running: 'running',
  failed: 'failed',
  canceled: 'canceled',
} as const

/**
 * Operations not listed here get neither media_type nor urls in their result.
 */
const media: Record<string, string> = {
  image_generation: 'image',
  image_upscaling: 'image',
  video_generation: 'video',
  audio_generation: 'audio',
  model3d_generation: 'model_3d',
}

/** A generation also tells what it made, and for which record. */
function readOperation({ store, jobs, params }: Call): Omit<AgentOperation, 'result'> & AgentOperationState {
  const job = findJob(store, params.operation ?? '')
  if (!job) throw notFound('operation')
  const { id, status, result, failure } = job
  // A completed job is at 100 without asking for its progress. Otherwise a share such as 0.426
  // becomes 43.
  const progress = status === 'completed' ? 100 : Math.round(jobs.progressOf(id) * 100)
  const generation = findGenerationByRequest(store, id)
  const media_type = media[generation?.operation ?? '']
  // Without a generation the ids stay undefined and urls is an empty list, so the answer still
  // tells status, progress and error.
  const { universe_id, project_id, entity_type, entity_id, result_urls: urls = [] } = generation ?? {}
  return {
    id,
    status: statuses[status],
    progress,
    result: result ? { ...result, ...(media_type && { media_type, urls }) } : null,
    error: failure ?? null,
    universe_id,
    project_id,
    entity_type,
    entity_id,
  }
}
