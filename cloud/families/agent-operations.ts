import type { AgentOperation } from '@/frontend/lib/storyboards/shot-generation'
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

function readOperation({ store, jobs, params }: Call): AgentOperation {
  const job = findJob(store, params.operation ?? '')
  if (!job) throw notFound('operation')
  const { id, status, result, failure } = job
  const progress = status === 'completed' ? 100 : Math.round(jobs.progressOf(id) * 100)
  return { id, status: statuses[status], progress, result: result ?? null, error: failure ?? null }
}
