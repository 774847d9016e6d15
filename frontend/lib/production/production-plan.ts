import {
  findFlag,
  findText,
  listReader,
  type Open,
  readAmount,
  readText,
  recordReader,
} from '../values/stored-record'
import { recordIn } from '../values/stored-values'

/** How often a step is carried out; without one, once. */
export type StepExpansion =
  | 'per_chapter'
  | 'per_page'
  | 'per_page_layer'
  | 'per_scene'
  | 'per_entity'
  | 'per_panel'

export type ProductionRole =
  | 'writer'
  | 'continuity'
  | 'page_director'
  | 'shot_director'
  | 'asset_prep'
  | 'letterer'
  | 'editor'

/** One step of a plan. */
export interface PlanNode {
  /** No other step of the plan has it. */
  key: string
  name: string
  /** Of the step catalogue, or what only another client knows. */
  kind: string
  role: Open<ProductionRole>
  stage: string
  /** Where people approve what the step has made. */
  gate_key?: string
  expansion?: Open<StepExpansion>
  optional?: boolean
  /** Holds the place on the canvas, too. */
  input: Record<string, unknown>
  /** With a target, only work on that belongs to the step. */
  target_type?: string
  target_id?: string
}

/** `from` is finished before `to` begins. */
export interface PlanEdge {
  id?: string
  from: string
  to: string
}

export interface ProductionPlan {
  id: string
  /** Only a draft can be changed. */
  status: Open<'draft' | 'published'>
  /** Whoever saves the plan names the version that was read. */
  version: number
  /** A `ProductionConfig`, as far as it was filled. */
  config: Record<string, unknown>
  nodes: PlanNode[]
  edges: PlanEdge[]
  policy: Record<string, unknown>
  template_key: string
}

export const readProductionPlan = recordReader<ProductionPlan>({
  id: readText,
  status: readText,
  version: readAmount,
  config: recordIn,
  nodes: listReader(
    recordReader<PlanNode>({
      key: readText,
      name: readText,
      kind: readText,
      role: readText,
      stage: readText,
      gate_key: findText,
      expansion: findText,
      optional: findFlag,
      input: recordIn,
      target_type: findText,
      target_id: findText,
    }),
  ),
  edges: listReader(recordReader<PlanEdge>({ id: findText, from: readText, to: readText })),
  policy: recordIn,
  template_key: readText,
})
