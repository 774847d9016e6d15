/*
 * Carries jobs from a queue in the database to their end, along with the credits held for them.
 * start writes the job and its hold in one transaction; beginWaiting takes queued rows of a kind
 * up to its limit, and work runs each until complete or giveUp ends the row, settles the credits
 * and wakes whoever waits in ended. The table is what lasts, while underWay knows only what this
 * process runs. resume has to come before any job runs, since it deletes the work folder.
 */
import { randomUUID } from 'node:crypto'
import { EventEmitter, once } from 'node:events'
import { rmSync } from 'node:fs'
import { text } from '@/frontend/lib/language/text'
import type { Database } from '../records/database'
import type { MediaFolder } from '../records/media-folder'
import { diskFull, isDiskFull, notFound, Refusal } from '../records/refusal'
import { type Fields, Store } from '../records/store'
import { holdCredits, settleCredits } from './credit-ledger'
import type { Job, JobKind, Jobs, Outcome } from './job-kind'
import {
  addJob,
  endJob,
  findJob,
  holdCrashedJobs,
  queueHeldJob,
  queueInterruptedJobs,
  storeResult,
  takeWaitingJobs,
  unfinishedJobs,
} from './job-table'
import { inWorkPlace } from './work-place'

interface Setting {
  database: Database
  media: MediaFolder
  /** Holds what running jobs make on the way. */
  workFolder: string
  kinds: readonly JobKind[]
  /** Lets a test hold a job back, or fail it. */
  beforeJob?: (job: Job) => unknown
}

interface RunningJob {
  kind: string
  userId: string
  abort: AbortController
  /** How much is done, from 0 to 1. */
  share: number
  /** When its share was first told, which may be long after its start. */
  firstShare?: { share: number; time: number }
  end: Promise<void>
}

const everyEnd = Symbol('every end')

/** Of each kind, so that long clips never keep a picture waiting. */
const usuallyAtOnce = 3

const pauseMs = 5000

const unknownFailure = text('This could not be finished, and nothing was charged. Try again.')

const heldReason = text(
  'The service broke down several times during this work. Your credits are held until somebody has looked into it.',
)

/** Runs all long work, and keeps its money and its results together. */
export class JobRunner implements Jobs {
  private readonly underWay = new Map<string, RunningJob>()
  private readonly ends = new EventEmitter().setMaxListeners(0)
  private isStopping = false
  private nextTry?: NodeJS.Timeout

  constructor(private readonly setting: Setting) {}

  get workFolder(): string {
    return this.setting.workFolder
  }

  /** Takes up what an earlier run of the service left unfinished. */
  resume(): void {
    const { database, workFolder, kinds } = this.setting
    try {
      rmSync(workFolder, { recursive: true, force: true, maxRetries: 5 })
      const reviewed = kinds.filter(({ isReviewed }) => isReviewed).map(({ kind }) => kind)
      // This has to come before takeUpInterrupted, which turns running rows into queued ones:
      // crashes are counted only on rows still marked running.
      holdCrashedJobs(database, reviewed, heldReason)
    } catch (error) {
      console.error(error)
    }
    this.takeUpInterrupted()
  }

  private takeUpInterrupted(): void {
    try {
      // Jobs that this process is working on are left out, or they would be queued and run a
      // second time.
      queueInterruptedJobs(this.setting.database, [...this.underWay.keys()])
    } catch (error) {
      this.tryLater(error)
      return
    }
    this.beginAll()
  }

  /** On a full disk nothing can begin or end. All goes on as soon as there is room again. */
  private tryLater(error: unknown): void {
    const isFull = isDiskFull(error)
    if (!isFull || !this.nextTry) console.error(error)
    if (!isFull || this.isStopping) return
    // One timer serves all failures. It clears itself first, so that another failure can set the
    // next, and unref keeps it from holding the process open.
    this.nextTry ??= setTimeout(() => {
      this.nextTry = undefined
      this.takeUpInterrupted()
    }, pauseMs).unref()
  }

  start<Task>(
    store: Store,
    kind: JobKind<Task>,
    task: Task,
    { id = randomUUID(), price = 0 }: { id?: string; price?: number } = {},
  ): string {
    store.database.transaction(() => {
      holdCredits(store, price)
      addJob(store, { id, kind: kind.kind, task, price })
    })
    queueMicrotask(() => this.beginWaiting(kind))
    return id
  }

  /**
   * Patience is in milliseconds. When it runs out, the job is returned as it then stands, perhaps
   * still queued or running.
   */
  async ended(store: Store, id: string, patience = Infinity): Promise<Job> {
    const job = findJob(store, id)
    if (!job) throw notFound('job')
    if (isEnded(job)) return job
    const limit = patience === Infinity ? undefined : AbortSignal.timeout(patience)
    // Nothing is awaited between reading the row and listening here, so an end can't slip by
    // unheard.
    await once(this.ends, id, { signal: limit }).catch(() => undefined)
    return findJob(store, id) ?? job
  }

  /** Calls back whenever any job has ended. */
  onEveryEnd(tell: () => void): void {
    this.ends.on(everyEnd, tell)
  }

  async run<Task>(
    store: Store,
    kind: JobKind<Task>,
    task: Task,
    options?: { price?: number },
  ): Promise<Fields> {
    return resultOf(await this.ended(store, this.start(store, kind, task, options)))
  }

  progressOf(id: string): number {
    return this.underWay.get(id)?.share ?? 0
  }

  /**
   * Extrapolates from the pace since the first share told, not since the start. With 0.2 told
   * first and 0.5 reached 30 seconds later, 30 × 0.5 / 0.3 gives 50 seconds. Until the share has
   * risen above the first there is no pace, hence undefined.
   */
  secondsLeft(id: string): number | undefined {
    const { share = 0, firstShare } = this.underWay.get(id) ?? {}
    if (!firstShare || share <= firstShare.share) return undefined
    return (((Date.now() - firstShare.time) / 1000) * (1 - share)) / (share - firstShare.share)
  }

  cancel(store: Store, id: string): boolean {
    // The row ends before the abort, so the work, once it stops, has nothing left to record.
    const isCanceled = this.giveUp(store, id, 'canceled')
    this.underWay.get(id)?.abort.abort()
    return isCanceled
  }

  async cancelAll(store: Store): Promise<void> {
    for (const id of unfinishedJobs(store)) this.cancel(store, id)
    const theirs = [...this.underWay.values()].filter(({ userId }) => userId === store.userId)
    await Promise.all(theirs.map(({ end }) => end))
  }

  goOn(): void {
    queueMicrotask(() => this.beginAll())
  }

  /**
   * Changes only a job that is held for review; its count of crashes starts from 0 again.
   */
  takeUpAgain(store: Store, id: string): void {
    queueHeldJob(store, id)
    const kind = this.setting.kinds.find((known) => known.kind === findJob(store, id)?.kind)
    if (kind) queueMicrotask(() => this.beginWaiting(kind))
  }

  /** Interrupts everything. It begins anew with the next start of the service. */
  async stop(): Promise<void> {
    // Set first, because each job that ends asks for the next one. Aborted work leaves its row
    // running, and once all have stopped the rows are queued again, so they don't count as
    // crashes.
    this.isStopping = true
    clearTimeout(this.nextTry)
    const jobs = [...this.underWay.values()]
    for (const { abort } of jobs) abort.abort()
    await Promise.all(jobs.map(({ end }) => end))
    try {
      queueInterruptedJobs(this.setting.database)
    } catch (error) {
      // On a full disk this counts as a crash.
      console.error(error)
    }
  }

  private beginAll(): void {
    for (const kind of this.setting.kinds) this.beginWaiting(kind)
  }

  private beginWaiting(kind: JobKind): void {
    if (this.isStopping) return
    for (const { job, userId } of this.takeWaiting(kind)) {
      const running: RunningJob = {
        kind: kind.kind,
        userId,
        abort: new AbortController(),
        share: 0,
        end: Promise.resolve(),
      }
      this.underWay.set(job.id, running)
      running.end = this.work(kind, job, new Store(this.setting.database, userId), running).finally(() => {
        // The slot has to be free before the queue is asked again, or the ended job would still
        // count against the limit.
        this.underWay.delete(job.id)
        this.beginWaiting(kind)
      })
    }
  }

  private takeWaiting({ kind, atOnce = usuallyAtOnce }: JobKind) {
    const running = [...this.underWay.values()].filter((job) => job.kind === kind)
    try {
      return takeWaitingJobs(this.setting.database, kind, atOnce - running.length)
    } catch (error) {
      this.tryLater(error)
      return []
    }
  }

  private async work(kind: JobKind, job: Job, store: Store, running: RunningJob): Promise<void> {
    const { media, workFolder, beforeJob } = this.setting
    const { signal } = running.abort
    try {
      if (kind.isWanted?.(job.task, store) === false) {
        this.giveUp(store, job.id, 'canceled')
        return
      }
      await inWorkPlace({ media, workFolder, store, signal }, async (place) => {
        signal.throwIfAborted()
        if (beforeJob) await Promise.race([beforeJob(job), once(signal, 'abort')])
        signal.throwIfAborted()
        const outcome = await kind.run(job.task, {
          ...place,
          jobId: job.id,
          store,
          media,
          jobs: this,
          signal,
          onProgress(share) {
            running.share = share
            running.firstShare ??= { share, time: Date.now() }
          },
        })
        // A kind may finish in spite of the abort; its outcome mustn't be recorded then.
        signal.throwIfAborted()
        // False, when the job had already ended, makes inWorkPlace remove the stored files.
        return this.complete(store, job, outcome)
      })
    } catch (error) {
      // cancel has ended the row already, or stop will queue it again.
      if (signal.aborted) return
      if (!(error instanceof Refusal)) console.error(error)
      try {
        this.giveUp(store, job.id, 'failed', reasonOf(error))
      } catch (failure) {
        this.tryLater(failure)
        // On a full disk the row stays running and the retry queues it, so those who wait go on
        // waiting. After another error no retry comes, and they must be told.
        if (!isDiskFull(failure)) this.tellEnd(job.id)
      }
    }
  }

  private complete(store: Store, { id, price }: Job, { cost = price, record }: Outcome): boolean {
    // Ending comes first and guards the rest: a second end settles and stores nothing. What record
    // writes to this database commits together with the end. With a price of 10, a cost of 14
    // settles 10 and a cost of 6 settles 6.
    const isCompleted = store.database.transaction(() => {
      if (!endJob(store, id, 'completed')) return false
      settleCredits(store, price, Math.min(cost, price))
      storeResult(store.database, id, record())
      return true
    })
    this.tellEnd(id)
    return isCompleted
  }

  private giveUp(store: Store, id: string, status: 'failed' | 'canceled', failure?: string): boolean {
    const isGivenUp = store.database.transaction(() => {
      const job = findJob(store, id)
      if (!job || !endJob(store, id, status, failure)) return false
      settleCredits(store, job.price, 0)
      const kind = this.setting.kinds.find((known) => known.kind === job.kind)
      // Runs inside the transaction, so an error thrown by the kind undoes the end as well.
      kind?.giveUp?.(job.task, { ...job, status, failure }, store)
      return true
    })
    this.tellEnd(id)
    return isGivenUp
  }

  private tellEnd(id: string): void {
    this.ends.emit(id)
    this.ends.emit(everyEnd)
  }
}

function reasonOf(error: unknown): string {
  if (error instanceof Refusal) return error.message
  return isDiskFull(error) ? diskFull : unknownFailure
}

export function resultOf({ status, result, failure }: Job): Fields {
  if (status === 'completed') return result ?? {}
  throw new Refusal(422, failure ?? (status === 'canceled' ? 'This was canceled.' : unknownFailure))
}

/**
 * A job held for review counts as ended here, though its row has no ended_at, so nobody waits for
 * it.
 */
const isEnded = ({ status }: Job) => status !== 'queued' && status !== 'running'
