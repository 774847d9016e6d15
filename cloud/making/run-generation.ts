import { randomUUID } from 'node:crypto'
import { text } from '@/frontend/lib/language/text'
import type { Job } from '../jobs/job-kind'
import { resultOf } from '../jobs/job-runner'
import { Refusal } from '../records/refusal'
import { givenText } from '../records/sent-values'
import type { Fields } from '../records/store'
import type { Errand } from '../requests/family'
import { recordGeneration } from './generation-history'
import { generationJob } from './generation-job'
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

/** Holds the price and begins. The history shows it from now on. */
export async function startGeneration<Task>(
  call: Errand,
  generator: Generator<Task>,
  owner: Owner = call.body,
) {
  const universeId = givenText(owner.universeId)
  if (universeId && !call.store.find('universe', universeId)) {
    throw new Refusal(422, text('This universe is gone.'))
  }
  return beginGeneration(call, generator, await generator.order(call), owner)
}

/** Begins what was ordered before. Several of them can begin in one transaction. */
export function beginGeneration<Task>(
  { store, jobs, body }: Pick<Errand, 'store' | 'jobs' | 'body'>,
  generator: Generator<Task>,
  order: Order<Task>,
  owner: Owner,
  id: string = randomUUID(),
) {
  const { model, prompt, price, source } = order
  const universeId = givenText(owner.universeId)
  // The inbox holds what lies in no universe yet, also when it was made for one.
  const home = owner.entityType === 'inbox' ? undefined : universeId
  store.database.transaction(() => {
    jobs.start(
      store,
      generationJob(generator),
      { ...order, universeId: home, places: readResultPlaces(body) },
      {
        id,
        price,
      },
    )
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
        project_id: givenText(owner.projectId),
        entity_type: givenText(owner.entityType),
        entity_id: givenText(owner.entityId),
        prompt_template_key: givenText(body.promptTemplateKey),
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
