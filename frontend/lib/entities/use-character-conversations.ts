/*
 * Reads and changes the saved conversations of a character through React Query. Creating, updating
 * and deleting share `useListChange`, which marks that character's list as stale once the service
 * has answered, so that a list on screen is read again.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useSessionGate } from '../session/session-gate'
import {
  type CharacterChatMessageRecord,
  type CharacterConversation,
  characterConversationsApi as api,
} from './character-conversations-api'

interface OfCharacter {
  universeId: string
  characterId: string
}

type OfConversation = OfCharacter & { conversationId: string }
type WithData = { conversationData: Pick<CharacterConversation, 'title'> }

/**
 * The query and the invalidation both build their key here. If the two differed, a change would no
 * longer refresh the list.
 */
export const conversationsKey = (universeId: string, characterId: string) => [
  'conversations',
  universeId,
  characterId,
]

/** The saved talks with a character, newest first. */
export function useCharacterConversations(universeId = '', characterId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: conversationsKey(universeId, characterId),
    queryFn: () => api.list(universeId, characterId),
    staleTime: 30_000,
    enabled: isSignedIn && universeId !== '' && characterId !== '',
  })
}

export const useCreateConversation = () =>
  useListChange(({ universeId, characterId, conversationData }: OfCharacter & WithData) =>
    api.create(universeId, characterId, conversationData),
  )

export const useUpdateConversation = () =>
  useListChange(({ universeId, characterId, conversationId, conversationData }: OfConversation & WithData) =>
    api.update(universeId, characterId, conversationId, conversationData),
  )

export const useDeleteConversation = () =>
  useListChange(({ universeId, characterId, conversationId }: OfConversation) =>
    api.delete(universeId, characterId, conversationId),
  )

/**
 * Uses `useMutation` directly, so that a new message doesn't cause the whole list to be read
 * again.
 */
export const useAddConversationMessage = () =>
  useMutation({
    mutationFn: ({
      universeId,
      characterId,
      conversationId,
      messageData,
    }: OfConversation & { messageData: CharacterChatMessageRecord }) =>
      api.addMessage(universeId, characterId, conversationId, messageData),
  })

/**
 * Any input must name the universe and the character, because these two find the list to refresh.
 * Its other fields matter only to the request.
 */
function useListChange<Input extends OfCharacter, Stored>(mutationFn: (input: Input) => Promise<Stored>) {
  return useMutation({
    mutationFn,
    // Runs after success only, so a failed change leaves the cached list alone. Nothing is
    // returned, so the mutation finishes without waiting for the list to arrive.
    onSuccess: (_stored, { universeId, characterId }, _shown, { client }) => {
      void client.invalidateQueries({ queryKey: conversationsKey(universeId, characterId) })
    },
  })
}
