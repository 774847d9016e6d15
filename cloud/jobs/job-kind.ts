import type { Place } from '../artists/place'
import type { MediaFolder, SaveFile } from '../records/media-folder'
import type { Fields, Store } from '../records/store'

/** One kind of long work. It goes on when whoever asked for it is gone, and begins anew after a restart. */
export interface JobKind<Task = unknown> {
  kind: string
  /** How many run together; without it, a few. */
  atOnce?: number
  /**
   * Does the work. The task comes out of the database, so it holds all that the work needs, as plain data. With its
   * `universeId`, it keeps no files from going with that universe.
   */
  run(task: Task, work: Work): Promise<Outcome>
  /** Breaks down with the service three times, and an administrator decides whether it goes on. */
  isReviewed?: boolean
  /** Asked when its turn comes. What nobody needs any more is cancelled then, and costs nothing. */
  isWanted?(task: Task, store: Store): boolean
  /** What else follows when a job fails or is cancelled, in the same transaction. */
  giveUp?(task: Task, job: Job, store: Store): void
}

/** Takes on all long work. */
export interface Jobs {
  /** Holds what work makes on the way. What a service leaves there that was killed goes with its next start. */
  readonly workFolder: string
  /**
   * Holds the price and queues the work. Within a transaction, the work begins after that has ended, and not
   * at all when it fails.
   */
  start<Task>(
    store: Store,
    kind: JobKind<Task>,
    task: Task,
    options?: { id?: string; price?: number },
  ): string
  /** Waits for a job's end. When the time is up, the job is returned as it stands. */
  ended(store: Store, id: string, patience?: number): Promise<Job>
  /** Has work done and gives its result, or refuses with the reason why there is none. */
  run<Task>(store: Store, kind: JobKind<Task>, task: Task, options?: { price?: number }): Promise<Fields>
  /** How much of a job under way is done, from 0 to 1. */
  progressOf(id: string): number
  /** How many seconds a job under way still takes, as far as its pace tells. */
  secondsLeft(id: string): number | undefined
  /** Stops a job and returns its money. Says whether it hadn't ended yet. */
  cancel(store: Store, id: string): boolean
  /** Stops all of a person's jobs, and waits until none of them writes any more. */
  cancelAll(store: Store): Promise<void>
  /** Begins those that were paused and may go on by now. */
  goOn(): void
  /** Goes on with a job that waited for an administrator. */
  takeUpAgain(store: Store, id: string): void
}

/** What a running job may use. Its folder, deleted at the end, takes whatever is made on the way. */
export interface Work extends Required<Place> {
  jobId: string
  store: Store
  media: MediaFolder
  /** For work that follows from this. */
  jobs: Jobs
  /** Stores a file for good. It goes again unless the job completes. */
  save: SaveFile
}

export interface Outcome {
  /** In dollars; without it, the whole price. Never more than that is charged. */
  cost?: number
  /** Writes what the job has made, in the transaction that ends and charges it, and returns the job's result. */
  record: () => Fields
}

export interface Job {
  id: string
  kind: string
  status: 'queued' | 'running' | 'completed' | 'failed' | 'canceled'
  task: unknown
  /** In dollars. */
  price: number
  result?: Fields
  /** Why it failed, for people. */
  failure?: string
}
