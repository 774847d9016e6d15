/*
 * Measures how the service copes with a very long production run, first inside this process and
 * then over HTTP. The run is written straight into a database in a new data folder, where the
 * scheduler's look at it is timed. Then that database is closed and a test cloud is started on the
 * same folder, whose lists for the run are read one by one. The path returned with the run links
 * the two halves.
 */
import { addJob, endJob } from '@/cloud/jobs/job-table'
import { createRun } from '@/cloud/production/create-run'
import { advanceRun } from '@/cloud/production/schedule'
import { planOf } from '@/cloud/production/stored-run'
import { addTask, changeTask } from '@/cloud/production/stored-task'
import { linkJob, storeArtifact } from '@/cloud/production/take-result'
import { openDatabase } from '@/cloud/records/database'
import { Store } from '@/cloud/records/store'
import { signInUser } from '@/cloud/sessions/users'
import { newDataFolder, startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const chapters = 40
const panelsOfEach = 100
const runs = 25

/**
 * A comic of 40 chapters with 4,000 panels: its tasks are read while its events come in, and every change of anybody
 * has the service look whether the run can go on.
 */
export async function productionRuns(): Promise<void> {
  const dataFolder = await newDataFolder()
  const { path, look, close } = openLongRun(dataFolder)
  console.log(`Look at a run with 4,000 tasks, in ms: ${within(20, await usualTime(runs, look), 1)}`)
  // The cloud opens the same data folder next, so this connection is given up first.
  close()
  const cloud = await startTestCloud({ dataFolder })
  try {
    const send = await cloud.signIn()
    // Each list has its own limit in milliseconds.
    for (const [list, limit] of [
      ['tasks', 100],
      ['review', 150],
      ['costs/summary', 50],
      ['agents', 50],
      ['artifacts/lineage', 50],
    ] as const) {
      const read = async () => {
        const answer = await fetch(`${cloud.origin}/api${path}/${list}`, { headers: { cookie: send.cookie } })
        // The body is read before the status is checked, so its transfer is part of the time. A
        // refused request stops the measurement instead of passing as a quick one.
        await answer.arrayBuffer()
        if (!answer.ok) throw new Error(`${list}: ${answer.status}`)
      }
      console.log(`Its ${list}, in ms: ${within(limit, await usualTime(runs, read), 1)}`)
    }
  } finally {
    await cloud.close()
  }
}

/**
 * Stands in for every function of the job runner. Should a look try to start or cancel something,
 * it fails here, so the times printed are those of looks that began no job.
 */
const idle = () => {
  throw new Error('Nothing can begin here.')
}

/**
 * Writes the universe, book, run and tasks in one transaction, so a failure leaves no half-made
 * run and there is one commit instead of thousands.
 */
function openLongRun(dataFolder: string) {
  const database = openDatabase(dataFolder)
  const store = new Store(database, signInUser(database, { name: 'Ada', email: 'ada@example.com' }).id)
  const { run, path } = database.transaction(() => {
    const universe = store.create('universe', { name: 'Ember' })
    const book = store.create('book', { name: 'The Lamp', format: 'comic' }, { parent: universe })
    const run = createRun(book, { name: 'All of it', production_kind: 'comic' }, store)
    store.change(planOf(run, store), { status: 'published' })
    for (let number = 0; number < chapters; number++) {
      const chapter = store.create('chapter', { title: `Chapter ${number + 1}`, pages: [] }, { parent: book })
      // Script and panel tasks differ in step, name and target; the rest is the same for all. Each
      // belongs to the chapter of the current round.
      const add = (step: string, name: string, target_id: string) =>
        addTask(store, run, {
          step,
          name: `${step}: ${name}`,
          kind: step,
          role: 'asset_prep',
          part_id: chapter.id,
          target_type: 'layer',
          target_id,
          max_attempts: 4,
          input: { stage: 'assets', expansion: 'per_page_layer', production_kind: 'comic' },
        })
      const script = add('script', `Chapter ${number + 1}`, chapter.id)
      // One such task in each of the 40 chapters is done but still waits for approval. They come
      // on top of the 4,000 panel tasks.
      changeTask(store, script, { status: 'succeeded', approval: 'waiting' })
      for (let panel = 0; panel < panelsOfEach; panel++) {
        const task = add('panel_art', `Chapter ${number + 1}, panel ${panel + 1}`, `${number}-${panel}`)
        // Chapters 0 to 19 go on to finished panels, while those from 20 on keep their tasks as
        // addTask left them. That makes 2,000 finished and 2,000 open.
        if (number >= chapters / 2) continue
        changeTask(store, task, { status: 'succeeded', approval: 'approved', agent_id: 'asset_prep-1' })
        // The task's id serves as the job's id too, so the calls below all speak of the same piece
        // of work.
        const made = { id: task, run_id: run.id }
        // The job has to exist before it can be ended and linked to its task. At 0.1 each, the
        // 2,000 jobs come to a price of 200.
        addJob(store, { id: task, kind: 'image_generation', task: {}, price: 0.1 })
        endJob(store, task, 'completed')
        linkJob(store, made, task)
        storeArtifact(
          made,
          { kind: 'chapter_layer_image', entity_type: 'chapter', entity_id: chapter.id },
          store,
        )
      }
    }
    // The run becomes active after all its tasks are in place. The record returned by this change
    // is the one that look passes on, not the earlier one with the same name.
    return {
      run: store.change(run, { status: 'active' }),
      path: `/universes/${universe.id}/books/${book.id}/production-runs/${run.id}`,
    }
  })
  const jobs = {
    workFolder: '',
    start: idle,
    ended: idle,
    run: idle,
    progressOf: idle,
    secondsLeft: idle,
    cancel: idle,
    cancelAll: idle,
    goOn: idle,
    takeUpAgain: idle,
  }
  return {
    path,
    // The same run is looked at each time, inside a transaction of its own.
    look: () => database.transaction(() => advanceRun(run, { store, jobs })),
    close: () => database.close(),
  }
}
