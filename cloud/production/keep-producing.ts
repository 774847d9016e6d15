import type { FastifyInstance } from 'fastify'
import type { JobRunner } from '../jobs/job-runner'
import type { Database } from '../records/database'
import { isDiskFull } from '../records/refusal'
import { Store } from '../records/store'
import { everyRun, onNewEvents } from './run-events'
import { advanceRun } from './schedule'

/** What happens together is looked at once. */
const pauseMs = 50

/** Until then, there may be room again on a full disk. */
const longPauseMs = 5000

/**
 * Keeps all runs going, whether or not anybody looks. Each waits for something that is stored: the end of a job, an
 * approval, a Shot that got its frame. So whatever is changed, by anyone, may let one go on.
 */
export function keepProducing(app: FastifyInstance, database: Database, jobs: JobRunner): void {
  let timer: NodeJS.Timeout | undefined
  let isOver = false
  const lookIn = (pause: number) => {
    if (isOver) return
    timer ??= setTimeout(() => {
      timer = undefined
      if (!advanceAll(database, jobs)) lookIn(longPauseMs)
    }, pause)
  }
  const look = () => lookIn(pauseMs)
  const stopListening = onNewEvents(everyRun, look)
  jobs.onEveryEnd(look)
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET') look()
  })
  app.addHook('onReady', async () => look())
  app.addHook('onClose', async () => {
    isOver = true
    clearTimeout(timer)
    stopListening()
  })
}

/** Says whether the disk had room for what follows. */
function advanceAll(database: Database, jobs: JobRunner): boolean {
  try {
    endLostJobs(database, jobs)
    // Whoever was disabled could neither watch nor stop what it costs. It goes on once they are back.
    const runs = database
      .sql(
        `SELECT records.id, user_id FROM records JOIN users ON users.id = user_id
         WHERE kind = 'productionRun' AND data ->> 'status' <> 'complete' AND disabled_at IS NULL`,
      )
      .all()
    return runs.every(({ id, user_id }) =>
      advance(id as string, new Store(database, user_id as string), jobs),
    )
  } catch (error) {
    console.error(error)
    return !isDiskFull(error)
  }
}

/** A run that can't be read keeps none of the others waiting. */
function advance(id: string, store: Store, jobs: JobRunner): boolean {
  try {
    store.database.transaction(() => {
      const run = store.find('productionRun', id)
      if (run) advanceRun(run, { store, jobs })
    })
    return true
  } catch (error) {
    console.error(error)
    return !isDiskFull(error)
  }
}

/** A run is deleted with its project. */
function endLostJobs(database: Database, jobs: JobRunner): void {
  const lost = database
    .sql(
      `SELECT job_id, jobs.user_id FROM jobs JOIN production_jobs ON job_id = jobs.id
       WHERE ended_at IS NULL AND NOT EXISTS (SELECT 1 FROM records WHERE id = run_id)`,
    )
    .all()
  for (const { job_id, user_id } of lost)
    jobs.cancel(new Store(database, user_id as string), job_id as string)
}
