import { randomUUID } from 'node:crypto'
import type { Job } from '@/cloud/jobs/job-kind'
import { resultOf } from '@/cloud/jobs/job-runner'
import { findOrderedJob, sentOrderKey } from '@/cloud/jobs/order-key'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { recordGeneration } from './generation-history'
import { generationJob, type GenerationTask } from './generation-job'
import type { Generator, Order } from './generator'
import { readResultPlaces } from './result-places'

/**
 * Has made what a request asks for, and answers when it stands: not every caller asks again. When that takes
 * longer than the caller waits, the answer says how to follow it.
 */
export async function runGeneration<Task>(
  call: Errand,
  generator: Generator<Task>,
  patience: number,
): Promise<Fields> {
  const { id } = await startGeneration(call, generator)
  return answerOf(await call.jobs.ended(call.store, id, patience))
}

/** For whom something is made. */
interface Owner {
  universeId?: unknown
  projectId?: unknown
  entityType?: unknown
  entityId?: unknown
}

export interface StartedGeneration {
  id: string
  model: string
  price: number
}

/**
 * Holds the price and begins. The history shows it from now on. What comes once more with the same key, because its
 * answer was lost, isn't made and paid for twice.
 */
export async function startGeneration<Task>(
  call: Errand,
  generator: Generator<Task>,
  owner: Owner = call.body,
): Promise<StartedGeneration> {
  const key = sentOrderKey(call.body)
  // What was paid for stays, even if it couldn't be ordered any more.
  const before = findOrdered(call, generator, key)
  if (before) return before

  const universeId = findSentText(owner.universeId)
  if (universeId && !call.store.find('universe', universeId)) {
    throw new Refusal(422, text('This universe is gone.'))
  }
  const order = await generator.order(call)
  // The same order may have come twice at once.
  return findOrdered(call, generator, key) ?? beginGeneration(call, generator, order, owner, key)
}

function findOrdered<Task>(
  { store }: Errand,
  generator: Generator<Task>,
  key: string | undefined,
): StartedGeneration | undefined {
  const job = findOrderedJob(store, key, generationJob(generator))
  return job && { id: job.id, model: (job.task as GenerationTask).model, price: job.price }
}

/** Begins what was ordered before. Several of them can begin in one transaction. */
export function beginGeneration<Task>(
  { store, jobs, body }: Pick<Errand, 'store' | 'jobs' | 'body'>,
  generator: Generator<Task>,
  order: Order<Task>,
  owner: Owner,
  id: string = randomUUID(),
): StartedGeneration {
  const { model, prompt, price, source } = order
  const universeId = findSentText(owner.universeId)
  // The inbox holds what lies in no universe yet, also when it was made for one.
  const home = owner.entityType === 'inbox' ? undefined : universeId
  const places = readResultPlaces(body)
  store.database.transaction(() => {
    jobs.start(store, generationJob(generator), { ...order, universeId: home, places }, { id, price })
    recordGeneration(
      store,
      {
        operation: generator.operation,
        status: 'generating',
        model,
        // Where nothing was said, the history shows the picture that it began with.
        prompt: prompt || (source?.startsWith('images/') ? `/${source}` : ''),
        request_id: id,
        universe_id: universeId,
        project_id: findSentText(owner.projectId),
        entity_type: findSentText(owner.entityType),
        entity_id: findSentText(owner.entityId),
        gallery_ids: places?.galleries,
        prompt_template_key: findSentText(body.promptTemplateKey),
      },
      { id },
    )
  })
  return { id, model, price }
}

function answerOf(job: Job): Fields {
  const known = { generationId: job.id, requestId: job.id }
  const isUnderWay = job.status === 'queued' || job.status === 'running'
  return { ...known, ...(isUnderWay ? { status: 'generating' } : resultOf(job)) }
}
