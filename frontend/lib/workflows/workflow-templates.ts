/*
 * Lists, stores and deletes the workflow templates kept by the service. Listed templates are
 * rebuilt field by field from untyped JSON, whereas the answer to a creation is only typed,
 * without those checks.
 */
import { apiPath, apiRequest } from '../api/api-client'
import { isRecord, readEach } from '../values/json-record'
import { findSentText, sentText, sentTexts } from '../values/sent-values'
import type { WorkflowGraph } from './workflow-graph'

/** A workflow that a person keeps to use again. Its graph may come from any client. */
export interface WorkflowTemplate {
  id: string
  title: string
  description?: string
  tags?: string[]
  /**
   * Copied from the answer without a check, hence `unknown`: narrow it before using it as a graph.
   */
  graph?: unknown
  updated_at?: string
}

export interface NewWorkflowTemplate {
  title: string
  tags: string[]
  graph: WorkflowGraph
  sourceWorkflowId?: string
}

export async function fetchWorkflowTemplates(): Promise<WorkflowTemplate[]> {
  const stored = await apiRequest('/workflow-templates', { method: 'GET' })
  return readEach(stored, (template) => {
    // Without a string id a template could not be addressed for deletion, so such an entry yields
    // undefined instead of a template.
    if (!isRecord(template) || typeof template.id !== 'string') return undefined
    const { id, title, description, tags, graph, updated_at: updatedAt } = template
    return {
      id,
      title: sentText(title),
      description: findSentText(description),
      tags: sentTexts(tags),
      graph,
      updated_at: findSentText(updatedAt),
    }
  })
}

export const createWorkflowTemplate = (template: NewWorkflowTemplate) =>
  apiRequest<WorkflowTemplate>('/workflow-templates', { body: template })

export const deleteWorkflowTemplate = (id: string) =>
  apiRequest<void>(apiPath`/workflow-templates/${id}`, { method: 'DELETE' })
