import { useQuery } from '@tanstack/react-query'
import { useSessionGate } from '../session/session-gate'
import { fetchWorkflows, workflowsKey } from './workflow-requests'
import type { WorkflowScopeRef } from './workflow-scope'

/** The workflows of a scope, last changed first. Only the first is shown. */
export function useWorkflows(scope: WorkflowScopeRef, enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: workflowsKey(scope),
    queryFn: () => fetchWorkflows(scope),
    staleTime: 30_000,
    enabled: enabled && isSignedIn,
  })
}
