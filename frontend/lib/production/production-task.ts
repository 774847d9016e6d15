import {
  findText,
  listReader,
  type Open,
  optional,
  readAmount,
  readText,
  recordReader,
} from '../values/stored-record'
import type { ProductionRole, StepExpansion } from './production-plan'
import type { ProductionKind } from './production-run'

export type ProductionTaskStatus =
  | 'pending'
  | 'running'
  | 'succeeded'
  | 'failed'
  | 'blocked'
  | 'needs_review'
  | 'canceled'
  | 'skipped'

/** What a task is told. There may be more, which only its worker knows. */
export interface ProductionTaskInput {
  stage?: string
  expansion?: Open<StepExpansion>
  production_kind?: Open<ProductionKind>
  config?: { edit_semantics?: string }
}

/** What a task has made, or waits for. There may be more. */
export interface ProductionTaskOutput {
  review_state?: string
  /** `waiting` while a person has to decide something. */
  status?: string
  reason?: string
  detail?: { cut_id?: string; proposal_id?: string }
  scene_id?: string
  storyboard_id?: string
  sequence_id?: string
  proposal_id?: string
  cut_id?: string
  final_cut_id?: string
}

interface Named {
  name: string
}

/** One piece of work of a run. */
export interface ProductionTask {
  id: string
  name: string
  /** The kind of its step. */
  kind: string
  /** The key of its step. Not every service tells it. */
  step?: string
  role: Open<ProductionRole>
  status: Open<ProductionTaskStatus>
  target_type?: string
  target_id?: string
  priority: number
  attempt_count: number
  max_attempts: number
  operation_id?: string
  error?: string
  input: ProductionTaskInput
  output: ProductionTaskOutput
  /** What comes next for it, words joined by underscores. */
  next_action?: string
  /** What it waits for. */
  blocking_dependencies: Named[]
  gate_blockers: Named[]
  lease_conflicts: { agent_id: string; sequence_id: string }[]
  /** The long work behind it; `progress` goes up to 100. */
  operation?: { status: string; kind: string; progress: number }
}

const named = listReader(recordReader<Named>({ name: readText }))

export const readProductionTask = recordReader<ProductionTask>({
  id: readText,
  name: readText,
  kind: readText,
  step: findText,
  role: readText,
  status: readText,
  target_type: findText,
  target_id: findText,
  priority: readAmount,
  attempt_count: readAmount,
  max_attempts: readAmount,
  operation_id: findText,
  error: findText,
  input: recordReader<ProductionTaskInput>({
    stage: findText,
    expansion: findText,
    production_kind: findText,
    config: optional(recordReader({ edit_semantics: findText })),
  }),
  output: recordReader<ProductionTaskOutput>({
    review_state: findText,
    status: findText,
    reason: findText,
    detail: optional(recordReader({ cut_id: findText, proposal_id: findText })),
    scene_id: findText,
    storyboard_id: findText,
    sequence_id: findText,
    proposal_id: findText,
    cut_id: findText,
    final_cut_id: findText,
  }),
  next_action: findText,
  blocking_dependencies: named,
  gate_blockers: named,
  lease_conflicts: listReader(recordReader({ agent_id: readText, sequence_id: readText })),
  operation: optional(recordReader({ status: readText, kind: readText, progress: readAmount })),
})
