/*
 * Guards and performs changes to the plan of a run. A save passes three checks before anything is
 * written: the plan is a draft, the sent version is the current one, and the graph is sound. A
 * refusal at any of them therefore leaves the stored plan as it was, and the event is told only
 * after the change.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentRecord } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { expectCurrentVersion } from '@/cloud/requests/expected-version'
import { text } from '@/frontend/lib/language/text'
import { readProductionPlan } from '@/frontend/lib/production/production-plan'
import { validatePlanGraph } from '@/frontend/lib/production/validate-plan-graph'
import { tellEvent } from '../run-events'
import { sentConfig } from '../run-settings'
import { planIn, planOf, runIn, type StoredPlan } from '../stored-run'

/** A plan as it can be changed and published; one that is published stays as it is. */
export function requireDraft(run: StoredRecord, store: Store): StoredRecord {
  const plan = planOf(run, store)
  if (planIn(plan).status === 'draft') return plan
  throw new Refusal(409, text('This plan is published. Duplicate the run to change it.'))
}

export function requireSoundGraph({ nodes, edges }: Pick<StoredPlan, 'nodes' | 'edges'>): void {
  const problems = validatePlanGraph(nodes, edges)
  if (problems.length > 0) throw new Refusal(422, problems.join(' '))
}

/** Steps and links as they were sent. Keys that people typed may have blanks around them. */
export function sentGraph(sent: Fields): Pick<StoredPlan, 'nodes' | 'edges'> {
  const { nodes, edges } = readProductionPlan(sent)
  // Keys and both ends of each link are trimmed alike, so a step typed as “ a ” still meets a link
  // from “a”. This has to come before the graph is checked.
  return {
    nodes: nodes.map((node) => ({ ...node, key: node.key.trim() })),
    edges: edges.map((edge) => ({ ...edge, from: edge.from.trim(), to: edge.to.trim() })),
  }
}

/** What wasn't sent of a plan stays. */
export function savePlan(run: StoredRecord, sent: Fields, store: Store): StoredRecord {
  const plan = requireDraft(run, store)
  expectCurrentVersion({
    sent: sent.expected_version,
    current: plan.version,
    currentValues: { version: plan.version },
  })
  // The merge is shallow: sending only `nodes` has them checked against the stored `edges`, while
  // a sent `config` takes the place of the stored one as a whole.
  const whole = { ...plan.fields, ...sent }
  const graph = sentGraph(whole)
  requireSoundGraph(graph)
  const saved = store.change(plan, {
    ...graph,
    policy: sentRecord(whole.policy),
    config: sentConfig(sentRecord(whole.config), runIn(run).production_kind),
  })
  tellEvent(store, run, { type: 'plan_saved', message: 'The plan was changed.' })
  return saved
}
