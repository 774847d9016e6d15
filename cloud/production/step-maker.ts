import type { PricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import type { ProductionConfig } from '@/frontend/lib/production/production-run'
import type { ProductionTaskOutput } from '@/frontend/lib/production/production-task'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import type { ProductionArtifact } from '@/frontend/lib/production/run-results'
import type { Work } from '../jobs/job-kind'
import type { Fields, Store, StoredRecord } from '../records/store'
import type { Errand } from '../requests/family'
import type { StoredTask } from './stored-task'

/** One task of a run, with all that it is about. */
export interface Step {
  task: StoredTask
  run: StoredRecord
  config: ProductionConfig
  universe: StoredRecord
  /** The movie or the book. */
  project: StoredRecord
  /** The scenes or chapters that the run makes, in their order. */
  parts: StoredRecord[]
  /** The one in which this task works. What it makes there of pages, panels or Shots is told by the task's target. */
  part?: StoredRecord
  /** What models cost. */
  prices: PricingCatalogMap
  store: Store
}

/** The scenes or chapters that a task works on: its own, or all of the run. */
export const partsOf = ({ part, parts }: Step): StoredRecord[] => (part ? [part] : parts)

/** What one kind of step makes. Each lies in a file of its own and is named in `all-step-makers`. */
export interface StepMaker {
  /** The most that the next turn of a task costs, in dollars, with the jobs that it begins. It is held before the turn. */
  price?(step: Step): number
  /**
   * The most that all turns cost which are left; without it, the price. Asked for thousands of tasks at once, and before
   * anything is made: then a task may have no target yet.
   */
  estimate?(step: Step): number
  /**
   * Does the work. Whatever it writes, it writes in `record`, so that a restart doubles nothing. What can't be made is
   * a `Refusal` with a sentence for people.
   */
  make(step: Step, work: StepWork): Promise<StepOutcome>
  /** Whether a task that waits for people can go on. Asked whenever anything has changed, so it only reads. */
  isReady?(step: Step): boolean
  /** Works on a whole scene or chapter also where its step runs for each panel or page: one batch makes all of them. */
  takesWholeParts?: true
  /** What follows when the result is approved, by people or because nobody needs to be asked. */
  approve?(step: Step): void
}

export interface StepWork extends Work {
  /** Asks for something as a request would, for the functions behind the routes. */
  errand(record: StoredRecord, body?: Fields): Errand
}

export interface StepOutcome {
  /** In dollars; without it, nothing. Jobs that the turn has begun are paid by themselves. */
  cost?: number
  /** The AI model that it was paid for. */
  model?: string
  /** Runs in the transaction that ends the task and charges it. */
  record(): StepResult
}

export interface StepResult {
  /** What the task tells of it, and what its next turn needs to know. Laid over what it told before. */
  output?: ProductionTaskOutput & Fields
  /** The files and records that it has made. */
  made?: Omit<ProductionArtifact, 'id' | 'created_at'>[]
  /** What people see when they judge it. */
  review?: TaskReview
  /** What was chosen, and why, in a sentence each. */
  decisions?: string[]
  /** Jobs that `record` has begun. When all have ended, the task has its next turn. They count as the run's money. */
  jobs?: string[]
  /** Nothing goes on before a person has decided something elsewhere. The next turn comes when `isReady` says so. */
  waits?: { review_state: string; reason?: string; detail?: ProductionTaskOutput['detail'] }
}

export type TaskReview = Partial<
  Pick<ProductionReviewItem, 'title' | 'location' | 'summary' | 'preview' | 'previews'>
> & {
  /** A version of a script, which is shown whole. */
  script_revision_id?: string
  /** What a check has found. */
  findings?: string[]
}
