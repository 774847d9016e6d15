/*
 * Turns a stored run and its plan into what clients see. The full view is the list view with the
 * decisions added, so a field added to the list shows in both. Stage, spent money and the need for
 * a person are worked out anew on each call, from the plan, the progress of its steps and the
 * jobs.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ProductionPlan } from '@/frontend/lib/production/production-plan'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { PRODUCTION_STAGES } from '@/frontend/lib/production/production-stages'
import { decisionsOf, readEvents } from '../run-events'
import { moneyOf } from '../run-money'
import { isStepDone, progressOf, type RunProgress, type StepProgress } from '../step-progress'
import { planIn, planOf, runIn, type StoredPlan } from '../stored-run'

export const showRun = (run: StoredRecord, store: Store): ProductionRun => ({
  ...showRunInList(run, store),
  decision_log: decisionsOf(store.database, run.id),
})

/** Nobody reads there why each run went the way it did. */
export function showRunInList(run: StoredRecord, store: Store): Omit<ProductionRun, 'decision_log'> {
  const { name, status, production_kind, aspect_ratio, budget_usd } = runIn(run)
  // The newest event tells when something last happened in the run. Without events, the time of
  // the record counts.
  const [last] = readEvents(store.database, run.id, { limit: 1 })
  const plan = planIn(planOf(run, store))
  const progress = progressOf(store.database, run.id)
  return {
    id: run.id,
    name,
    status,
    production_kind,
    aspect_ratio,
    budget_usd,
    stage: stageOf(status, plan, progress),
    spent_usd: moneyOf(store, run.id).spent,
    version: run.version,
    updated_at: last?.created_at ?? run.updatedAt,
    ...(plan.status === 'draft' && { is_draft: true as const }),
    ...(Array.from(progress.values()).some(awaitsPerson) && { awaits_person: true as const }),
  }
}

/**
 * `counts` may lack a status, hence the 0: without it the sum would be NaN and the answer false.
 */
const awaitsPerson = ({ waiting, unapproved, counts }: StepProgress): boolean =>
  waiting + unapproved + (counts.blocked ?? 0) > 0

/** The first stage in which something is left to do, or was when the run was canceled; at the end, the last one. */
function stageOf(runStatus: string, { status, nodes }: StoredPlan, progress: RunProgress): string {
  if (status === 'draft') return 'brief'
  // Filtering `PRODUCTION_STAGES` keeps its order, whatever the order of the nodes.
  const planned = PRODUCTION_STAGES.filter((stage) => nodes.some((node) => node.stage === stage))
  const isCanceled = runStatus === 'canceled'
  // Canceled tasks keep a step open here even if `isStepDone` calls it done, so a canceled run
  // shows where it stopped.
  const isLeft = (step?: StepProgress) =>
    !isStepDone(step) || (isCanceled && (step?.counts.canceled ?? 0) > 0)
  const isOpen = (stage: string) =>
    nodes.some((node) => node.stage === stage && isLeft(progress.get(node.key)))
  // If the first of three stages is done and the others are open, this gives the second; if all
  // are done, the third. A plan without steps gives `brief`.
  return planned.find(isOpen) ?? planned.at(-1) ?? 'brief'
}

export const showPlan = (plan: StoredRecord): ProductionPlan => ({
  id: plan.id,
  version: plan.version,
  ...planIn(plan),
})
