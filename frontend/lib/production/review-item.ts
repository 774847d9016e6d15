import {
  findText,
  listReader,
  type Open,
  optional,
  readAmount,
  readList,
  readText,
  recordReader,
} from '../values/stored-record'
import type { ProductionTask } from './production-task'

export type ReviewStatus =
  | 'ready_for_review'
  | 'needs_changes'
  | 'in_progress'
  | 'approved'
  | 'complete'
  | 'waiting'

export type ReviewAction = 'approve' | 'request_changes' | 'rework' | 'retry'

/** Something that a run has made and a person judges. */
export interface ProductionReviewItem {
  id: string
  /** What has made it. */
  task_id: string
  /** What a decision is about, where that is another task. */
  action_task_id?: string
  kind: string
  /** The key of its step. Not every service tells it. */
  step?: string
  title: string
  /** Where it lies, such as a chapter. */
  location?: string
  stage?: string
  target_type?: string
  target_id?: string
  /** The gate at which it waits. */
  gate_name?: string
  review_status: Open<ReviewStatus>
  available_actions: Open<ReviewAction>[]
  summary?: string
  /** `kind` tells of pictures and clips what they are. */
  preview?: { kind: string; url?: string; text?: string }
  /** All pictures or clips that are judged together. */
  previews: { kind: string; url?: string; preview_url?: string }[]
  script_revision?: { content?: string }
  findings: { id: string; title: string }[]
  cost: { actual_usd: number; reserved_usd: number }
  artifacts: unknown[]
}

export const readReviewItem = recordReader<ProductionReviewItem>({
  id: readText,
  task_id: readText,
  action_task_id: findText,
  kind: readText,
  step: findText,
  title: readText,
  location: findText,
  stage: findText,
  target_type: findText,
  target_id: findText,
  gate_name: findText,
  review_status: readText,
  available_actions: (stored) => readList(stored).map(readText),
  summary: findText,
  preview: optional(recordReader({ kind: readText, url: findText, text: findText })),
  previews: listReader(recordReader({ kind: readText, url: findText, preview_url: findText })),
  script_revision: optional(recordReader({ content: findText })),
  findings: listReader(recordReader({ id: readText, title: readText })),
  cost: recordReader({ actual_usd: readAmount, reserved_usd: readAmount }),
  artifacts: readList,
})

/** The task that a decision on this is about. */
export const actionTaskOf = (item: ProductionReviewItem): ProductionTask['id'] =>
  item.action_task_id ?? item.task_id
