import { useQueryClient } from '@tanstack/react-query'
import {
  conversationsQuery,
  type OfCharacter,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import type { ChatStateAccess } from './chat-state'
import { openConversation } from './open-conversation'

/** Gives the id of the open conversation. Without any, one is begun and opened: whatever is said needs a place. */
export function useEnsureConversation(
  { universeId, characterId }: OfCharacter,
  chat: ChatStateAccess,
  begin: () => Promise<string>,
) {
  const client = useQueryClient()
  return async function ensureCharacterConversation(): Promise<string> {
    // The list may only be on its way.
    const list = await client.ensureQueryData(conversationsQuery(universeId, characterId))
    const id = openConversation(list, chat.read().openId)?.id ?? (await begin())
    chat.change({ openId: id })
    return id
  }
}
