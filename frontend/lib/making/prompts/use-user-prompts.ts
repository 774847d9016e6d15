/*
 * Reads a signed-in person's saved prompts and creates, updates or deletes them. The list is
 * cached under one key, and a change that succeeds invalidates that key, so a list on screen loads
 * again without being told.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { createUserPrompt, deleteUserPrompt, fetchUserPrompts, updateUserPrompt } from './user-prompts'

const promptsKey = ['userPrompts']

/** Newest first. */
export function useUserPrompts() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: promptsKey,
    queryFn: fetchUserPrompts,
    staleTime: 5 * 60_000,
    enabled: isSignedIn,
  })
}

export const useCreateUserPrompt = () => usePromptChange(createUserPrompt)
export const useUpdateUserPrompt = () => usePromptChange(updateUserPrompt)
export const useDeleteUserPrompt = () => usePromptChange(deleteUserPrompt)

function usePromptChange<Input, Stored>(mutationFn: (input: Input) => Promise<Stored>) {
  return useMutation({
    mutationFn: (input: Input) => mutationFn(input),
    onSuccess: (_stored, _input, _shown, { client }) => {
      // Not awaited, so a change counts as done before the fresh list has arrived.
      void client.invalidateQueries({ queryKey: promptsKey })
    },
  })
}
