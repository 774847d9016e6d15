import {
  findFlag,
  findText,
  listReader,
  type Open,
  readAmount,
  readText,
  recordReader,
} from '../values/stored-record'

export type ProductionKind = 'movie' | 'book' | 'comic' | 'manga'

export type ProductionRunStatus = 'active' | 'paused' | 'needs_review' | 'complete' | 'canceled'

/** Why the factory went the way it did. */
export interface ProductionDecision {
  decision: string
  category: string
  role?: string
  at: string
}

/** A movie or a book that is made by a plan. */
export interface ProductionRun {
  /** Empty where the service has no such run. */
  id: string
  name: string
  status: Open<ProductionRunStatus>
  stage: string
  production_kind: Open<ProductionKind>
  /** Of a book, the format of its pages. */
  aspect_ratio: string
  /** In dollars; 0 is no budget. */
  budget_usd: number
  spent_usd: number
  /** Whoever changes the status names the version that was read. */
  version: number
  updated_at: string
  /** Whether its plan is still to be published. Not every service tells it. */
  is_draft?: true
  /** Whether something of it waits for a person, while the rest may go on. Not every service tells it. */
  awaits_person?: true
  /** Oldest first. */
  decision_log: ProductionDecision[]
}

/** How a run works. Every client may have settings of its own beside these. */
export interface ProductionConfig {
  template_key: ProductionKind
  aspect_ratio: string
  /** Empty for movies. */
  page_preset: string
  art_policy: 'automatic'
  generation_strategy: GenerationStrategy
  /** Movies only. */
  frame_method?: 'individual' | 'sheets'
  /** What may be spent before progress shows an alert, and before no new paid work begins. */
  soft_limit_usd: number
  hard_limit_usd: number
  /** How many tasks may run at once. */
  concurrency: number
  retries: number
  approval_mode: ApprovalMode
  /** How many scenes or chapters are to be made. */
  episode_count: number
}

/** When the work waits for a person: at the plan's gates, only where it must, or after every deliverable. */
export type ApprovalMode = 'gated' | 'automatic' | 'manual'

export type GenerationStrategy = 'automatic' | 'quality' | 'speed'

export const readProductionRun = recordReader<ProductionRun>({
  id: readText,
  name: readText,
  status: readText,
  stage: readText,
  production_kind: readText,
  aspect_ratio: readText,
  budget_usd: readAmount,
  spent_usd: readAmount,
  version: readAmount,
  updated_at: readText,
  is_draft: findFlag,
  awaits_person: findFlag,
  decision_log: listReader(
    recordReader<ProductionDecision>({
      decision: readText,
      category: readText,
      role: findText,
      at: readText,
    }),
  ),
})
