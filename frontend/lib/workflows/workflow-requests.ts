import { apiPath, apiRequest, withQuery } from '../api/api-client'
import { changeAddress } from '../api/seen-state'
import { readEach, isRecord } from '../values/json-record'
import type { Workflow, WorkflowGraph } from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

/** What is sent of a workflow. */
export interface SentWorkflow {
  title: string
  graph: WorkflowGraph
}

export const workflowsKey = ({ universeId, projectId = '', entityType, entityId }: WorkflowScopeRef) => [
  'workflows',
  universeId,
  projectId,
  entityType,
  entityId,
]

/** The first of them is the workflow of its scope. */
export async function fetchWorkflows(scope: WorkflowScopeRef): Promise<Workflow[]> {
  const { universeId, entityType, entityId, projectId } = scope
  const path = withQuery('/workflows', { universeId, entityType, entityId, projectId })
  return readEach(await apiRequest(path, { method: 'GET' }), readWorkflow)
}

export const readWorkflow = (stored: unknown) =>
  isRecord(stored) && stored.id ? (stored as unknown as Workflow) : undefined

/** Only the first workflow of a scope can be opened, so this one is refused where there is another by now. */
export const createWorkflow = (scope: WorkflowScopeRef, workflow: SentWorkflow) =>
  apiRequest<Workflow>(changeAddress('/workflows', ''), { body: { ...scope, ...workflow } })

/** `seen` is the time of the workflow on which this one builds. */
export const updateWorkflow = (
  id: string,
  { scope }: WorkflowScopeRef,
  workflow: SentWorkflow,
  seen?: string,
) =>
  apiRequest<Workflow>(changeAddress(apiPath`/workflows/${id}`, seen), {
    method: 'PUT',
    body: { ...workflow, scope },
  })
