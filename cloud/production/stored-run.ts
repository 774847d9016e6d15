/*
 * Gives the fields of stored runs and plans their types, and finds the plan of a run. Both readers
 * only cast, so nothing is checked at runtime: whoever writes these fields has to keep to the
 * shapes here.
 */
import type { PlanEdge, PlanNode } from '@/frontend/lib/production/production-plan'
import type {
  ProductionConfig,
  ProductionKind,
  ProductionRunStatus,
} from '@/frontend/lib/production/production-run'
import { notFound } from '../records/refusal'
import type { Fields, Store, StoredRecord } from '../records/store'

export interface StoredRun {
  name: string
  status: ProductionRunStatus
  production_kind: ProductionKind
  aspect_ratio: string
  budget_usd: number
  /** The scenes or chapters that it makes. They are known once the plan is published. */
  parts: string[]
}

export interface StoredPlan {
  status: 'draft' | 'published'
  config: ProductionConfig & Fields
  nodes: PlanNode[]
  edges: PlanEdge[]
  policy: Fields
  template_key: string
}

export const runIn = ({ fields }: StoredRecord) => fields as unknown as StoredRun
export const planIn = ({ fields }: StoredRecord) => fields as unknown as StoredPlan

export function planOf(run: { id: string }, store: Store): StoredRecord {
  // Takes the first child if there are several; a run without one is refused instead of giving
  // undefined.
  const [plan] = store.children('productionPlan', run)
  if (!plan) throw notFound('plan')
  return plan
}

/**
 * Every other status, needs_review among them, counts as not ended.
 */
export const hasEnded = ({ status }: Pick<StoredRun, 'status'>) =>
  status === 'complete' || status === 'canceled'
