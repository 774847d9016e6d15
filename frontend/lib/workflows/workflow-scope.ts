import { getIdFromSlug } from '../navigation/route-ids'

/** Whose workflow it is. */
export interface WorkflowScopeRef {
  universeId: string
  projectId?: string
  entityType: string
  entityId: string
  scope?: 'entity' | 'scene' | 'project' | 'universe'
}

interface WorkflowPage {
  entityId: string
  entityType: string
  universeId?: string
  /** The ids of the address, which may carry readable names. */
  params?: { id?: string; projectId?: string }
}

/** The workflow of a page's record, or none where the page doesn't tell enough. */
export function findWorkflowScope(page: WorkflowPage): WorkflowScopeRef | undefined {
  const { entityType, params = {} } = page
  const entityId = getIdFromSlug(page.entityId)
  const own = (type: string) => (entityType === type ? entityId : '')
  const universeId = getIdFromSlug(page.universeId || params.id) || own('universe')
  const projectId = getIdFromSlug(params.projectId) || own('project') || undefined
  const scope = (['scene', 'project', 'universe'] as const).find((type) => type === entityType) ?? 'entity'
  return universeId && entityId ? { universeId, projectId, entityType, entityId, scope } : undefined
}

export function workflowScopeKey(of: WorkflowScopeRef): string {
  const { universeId, projectId = '', entityType, entityId, scope = 'entity' } = of
  return [universeId, projectId, entityType, entityId, scope].join(':')
}
