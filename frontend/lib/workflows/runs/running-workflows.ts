import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { translateCreditsMessage } from '@/frontend/lib/making/generations/insufficient-credits'
import { workflowNodeKinds } from '../node-kinds'
import { workflowScopeKey, type WorkflowScopeRef } from '../workflow-scope'
import { followWorkflowOrder, workflowRunService } from './run-service'
import { finishOrders, runWorkflow } from './run-workflow'
import type { RunningWorkflow, WorkflowRunOrder } from './workflow-run'

/** The scopes whose workflow runs. They go on when canvas and page are left. */
const running = createStore<ReadonlySet<string>>()(() => new Set())

export const isWorkflowRunning = (scope: WorkflowScopeRef): boolean =>
  running.getState().has(workflowScopeKey(scope))

export const useIsWorkflowRunning = (scope: WorkflowScopeRef): boolean =>
  useStore(running, (scopes) => scopes.has(workflowScopeKey(scope)))

/** Runs a workflow, unless it does so already. Tells why it stopped early, in English; see `translateRunProblem`. */
export async function startWorkflowRun(
  workflow: RunningWorkflow,
  order: WorkflowRunOrder,
): Promise<string | undefined> {
  const { scope, readGraph } = workflow
  if (isWorkflowRunning(scope) || readGraph().nodes.length === 0) return undefined
  try {
    await asRunning(scope, () => runWorkflow(workflow, workflowRunService, order))
    return undefined
  } catch (failure) {
    return (failure instanceof Error && failure.message) || 'Workflow run failed'
  }
}

/** Waits for steps that were ordered before the window was loaded anew. */
export const finishWorkflowOrders = (workflow: RunningWorkflow) =>
  asRunning(workflow.scope, () => finishOrders(workflow, followWorkflowOrder))

async function asRunning<Result>(scope: WorkflowScopeRef, work: () => Promise<Result>): Promise<Result> {
  const key = workflowScopeKey(scope)
  running.setState((scopes) => new Set([...scopes, key]), true)
  try {
    return await work()
  } finally {
    running.setState((scopes) => new Set([...scopes].filter((scope) => scope !== key)), true)
  }
}

/** Why a run stopped, or a node's own failure. The names of nodes and amounts stand in no catalogue. */
export function translateRunProblem(problem: string, copy: StudioCopy): string {
  const [, label, reason] = /^Node "(.*?)" failed: (.*)$/s.exec(problem) ?? []
  if (label && reason) {
    return copy('Node "{0}" failed: {1}', titleOf(label, copy), translateCreditsMessage(reason, copy))
  }
  const [, unmade] = /^"(.*)" has no result yet\./s.exec(problem) ?? []
  if (unmade) return copy('"{0}" has no result yet. Run the workflow from there.', titleOf(unmade, copy))
  return translateCreditsMessage(problem, copy)
}

/** As the card shows it: what people have named themselves is no text of the Studio's. */
const titleOf = (label: string, copy: StudioCopy) =>
  Object.values(workflowNodeKinds).some((kind) => kind.label === label) ? copy(label) : label
