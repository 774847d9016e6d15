/*
 * Reads the workflow templates through one cached query, and creates or deletes them through
 * mutations that mark that query stale, so a list on screen is fetched again.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useSessionGate } from '../session/session-gate'
import { createWorkflowTemplate, deleteWorkflowTemplate, fetchWorkflowTemplates } from './workflow-templates'

const templatesKey = ['workflow-templates']

/**
 * While nobody is signed in, nothing is fetched, even if the caller passes true.
 */
export function useWorkflowTemplates(enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: templatesKey,
    queryFn: fetchWorkflowTemplates,
    staleTime: 30_000,
    enabled: enabled && isSignedIn,
  })
}

export const useCreateWorkflowTemplate = () => useTemplateChange(createWorkflowTemplate)
export const useDeleteWorkflowTemplate = () => useTemplateChange(deleteWorkflowTemplate)

function useTemplateChange<Input, Stored>(mutationFn: (input: Input) => Promise<Stored>) {
  return useMutation({
    // Hands on the input alone, since the library also passes a context.
    mutationFn: (input: Input) => mutationFn(input),
    // Whoever has just deleted a template sees it go before the dialog closes.
    onSuccess: (_stored, _input, _shown, { client }) => client.invalidateQueries({ queryKey: templatesKey }),
  })
}
