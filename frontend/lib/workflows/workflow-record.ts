import { isNotFound } from '../api/request-error'
import { queryClient, rereadWhenOpened } from '../cache/query-client'
import type { Workflow } from './workflow-graph'
import {
  createWorkflow,
  fetchWorkflows,
  type SentWorkflow,
  updateWorkflow,
  workflowsKey,
} from './workflow-requests'
import type { WorkflowScopeRef } from './workflow-scope'

/** The record in which the workflow of a scope is stored, once there is one. */
export function createWorkflowRecord(scope: WorkflowScopeRef) {
  let record: Workflow | undefined
  /** An answer may be lost after the service has stored what was sent. */
  let hasTriedToCreate = false

  async function send(workflow: SentWorkflow, seen?: string): Promise<Workflow> {
    const known = record ?? (hasTriedToCreate ? (await fetchWorkflows(scope))[0] : undefined)
    if (known) {
      try {
        return await updateWorkflow(known.id, scope, workflow, seen)
      } catch (failure) {
        // Somebody has deleted it: what is written here is stored anew.
        if (!isNotFound(failure)) throw failure
      }
    }
    hasTriedToCreate = true
    return createWorkflow(scope, workflow)
  }

  return {
    getId: () => record?.id,
    /** Takes what was read of the scope. False when that is known already. */
    take([first]: readonly Workflow[]): boolean {
      const isNews = first !== record
      record = first
      return isNews
    },
    /** Gives the time of what is stored now. `seen` is that of what it builds on. */
    async store(workflow: SentWorkflow, seen?: string): Promise<string | undefined> {
      const stored = await send(workflow, seen)
      // A list that was asked for before is older than this.
      const queryKey = workflowsKey(scope)
      await queryClient.cancelQueries({ queryKey })
      queryClient.setQueryData<Workflow[]>(queryKey, (list = []) => [
        stored,
        ...list.filter(({ id }) => id !== stored.id),
      ])
      record = queryClient.getQueryData<Workflow[]>(queryKey)?.[0]
      rereadWhenOpened()
      return stored.updated_at
    },
  }
}
