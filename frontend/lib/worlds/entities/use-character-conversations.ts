import { type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import {
  type CharacterChatMessageRecord,
  type CharacterConversation,
  characterConversationsApi as api,
} from './character-conversations-api'

export interface OfCharacter {
  universeId: string
  characterId: string
}

type OfConversation = OfCharacter & { conversationId: string }
type WithData = { conversationData: Pick<CharacterConversation, 'title'> }

export const conversationsKey = (universeId: string, characterId: string) => [
  'conversations',
  universeId,
  characterId,
]

const conversationKey = ({ universeId, characterId, conversationId }: OfConversation) => [
  'conversation',
  universeId,
  characterId,
  conversationId,
]

/** The saved talks with a character, newest first. */
export const conversationsQuery = (universeId: string, characterId: string) => ({
  queryKey: conversationsKey(universeId, characterId),
  queryFn: () => api.list(universeId, characterId),
  staleTime: 30_000,
})

export function useCharacterConversations(universeId = '', characterId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...conversationsQuery(universeId, characterId),
    enabled: isSignedIn && universeId !== '' && characterId !== '',
  })
}

/** One talk with its messages. Until it has been read, nobody knows whether it holds any. */
export const conversationQuery = (of: OfConversation) => ({
  queryKey: conversationKey(of),
  // What was read once changes through this page alone.
  staleTime: Infinity,
  async queryFn({ client }: { client: QueryClient }) {
    try {
      return await api.get(of.universeId, of.characterId, of.conversationId)
    } catch (failure) {
      if (isNotFound(failure)) {
        console.warn('Skipping stale conversation:', of.conversationId)
        await changeList(client, of, (list) => without(list, of.conversationId))
      }
      throw failure
    }
  },
})

export function useCharacterConversation(of: OfConversation) {
  const { isSignedIn } = useSessionGate()
  return useQuery({ ...conversationQuery(of), enabled: isSignedIn && of.conversationId !== '' })
}

export const useCreateConversation = () =>
  useListChange(
    async ({ conversationData, ...of }: OfCharacter & WithData, { client }) => {
      const begun = await api.create(of.universeId, of.characterId, conversationData)
      // Nothing was said in it yet, so nobody has to read it.
      client.setQueryData(conversationKey({ ...of, conversationId: begun.id }), { ...begun, messages: [] })
      return begun
    },
    (list = [], created) => [created, ...list.filter(({ id }) => id !== created.id)],
  )

export const useUpdateConversation = () =>
  useListChange(
    ({ universeId, characterId, conversationId, conversationData }: OfConversation & WithData) =>
      api.update(universeId, characterId, conversationId, conversationData),
    (list, _stored, { conversationId, conversationData }) =>
      list?.map((each) => (each.id === conversationId ? { ...each, ...conversationData } : each)),
  )

export const useDeleteConversation = () =>
  useListChange(
    ({ universeId, characterId, conversationId }: OfConversation) =>
      api.delete(universeId, characterId, conversationId),
    (list, _stored, { conversationId }) => without(list, conversationId),
  )

/** Shows a message in its conversation as soon as it is stored. */
export const useAddConversationMessage = () =>
  useMutation({
    mutationFn: ({
      universeId,
      characterId,
      conversationId,
      messageData,
    }: OfConversation & { messageData: CharacterChatMessageRecord }) =>
      api.addMessage(universeId, characterId, conversationId, messageData),
    async onSuccess(_stored, { messageData, ...of }, _shown, { client }) {
      const queryKey = conversationKey(of)
      // A read that began before the message was stored would take it away again.
      await client.cancelQueries({ queryKey })
      client.setQueryData<CharacterConversation>(
        queryKey,
        (talk) => talk && { ...talk, messages: [...(talk.messages ?? []), messageData] },
      )
    },
  })

type Conversations = CharacterConversation[]

const without = (list: Conversations | undefined, conversationId: string) =>
  list?.filter(({ id }) => id !== conversationId)

/** Gets nothing while the list isn't read, which says nothing of what it holds. */
type ChangeOfList<Further extends unknown[]> = (
  list: Conversations | undefined,
  ...further: Further
) => Conversations | undefined

function useListChange<Input extends OfCharacter, Stored>(
  mutationFn: (input: Input, { client }: { client: QueryClient }) => Promise<Stored>,
  change: ChangeOfList<[Stored, Input]>,
) {
  return useMutation({
    mutationFn,
    async onSuccess(stored, input, _shown, { client }) {
      await changeList(client, input, (list) => change(list, stored, input))
      void client.invalidateQueries({ queryKey: conversationsKey(input.universeId, input.characterId) })
    },
  })
}

/** A list that was asked for before the change knows nothing of it, so its answer no longer counts. */
async function changeList(
  client: QueryClient,
  { universeId, characterId }: OfCharacter,
  change: ChangeOfList<[]>,
) {
  const queryKey = conversationsKey(universeId, characterId)
  await client.cancelQueries({ queryKey })
  client.setQueryData<Conversations>(queryKey, change)
}
