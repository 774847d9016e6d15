import { findJob } from '@/cloud/jobs/job-table'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentWholeNumber } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import {
  changeGeneration,
  findGeneration,
  findGenerationByRequest,
  generationStats,
  listGenerations,
  requireGeneration,
} from './generation-history'

/** What a person had generated, with its cost. */
export const generations: RouteGroup = {
  routes: [
    { method: 'GET', path: '/ai/generations', run: historyPage },
    {
      method: 'GET',
      path: '/ai/generations/stats',
      run: ({ store, query }) => generationStats(store, query.type),
    },
    {
      method: 'GET',
      path: '/ai/generations/:generation',
      run: followGeneration,
    },
    {
      method: 'PUT',
      path: '/ai/generations/:generation/status',
      run(call) {
        if (call.body.status !== 'canceled') throw new Refusal(400, 'A generation can only be canceled.')
        return cancel(call, call.params.generation ?? '')
      },
    },
    {
      method: 'POST',
      path: '/ai/cancel-video',
      run(call) {
        const started = findGenerationByRequest(call.store, call.body.requestId)
        if (!started) throw notFound('generation')
        return cancel(call, started.id)
      },
    },
  ],
}

function historyPage({ store, query }: Call) {
  return listGenerations(store, {
    ...query,
    page: sentWholeNumber(query.page, 1),
    pageSize: sentWholeNumber(query.pageSize, 20, 100),
    hasResults: query.hasResults === 'true',
  })
}

/**
 * While it is being made, it also tells how far that is. What was written stands in no file. Of smaller work, such as a
 * selection, the history tells only once it was paid, but whoever lost its answer has to learn that it is known.
 */
function followGeneration({ store, jobs, params }: Call) {
  const id = params.generation ?? ''
  const generation = findGeneration(store, id)
  const job = findJob(store, id)
  if (!generation) {
    if (!job) throw notFound('generation')
    return { id, status: job.status }
  }
  const isUnderWay = generation.status === 'generating'
  return isUnderWay
    ? { ...generation, progress: jobs.progressOf(generation.id) }
    : { ...generation, text: job?.result?.text }
}

function cancel({ store, jobs }: Call, id: string) {
  const { status } = requireGeneration(store, id)
  if (status === 'canceled') return requireGeneration(store, id)
  if (status !== 'generating') throw new Refusal(409, 'This generation has ended already.')
  // Histories may name work that an earlier service never ended.
  const isStopped = jobs.cancel(store, id)
  return isStopped
    ? requireGeneration(store, id)
    : changeGeneration(store, id, { status: 'canceled', completed_at: new Date().toISOString() })
}
