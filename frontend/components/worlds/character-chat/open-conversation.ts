import type { CharacterConversation } from '@/frontend/lib/worlds/entities/character-conversations-api'

/** Without a choice, or when the chosen one is gone, the newest conversation is open. */
export function openConversation(conversations: readonly CharacterConversation[] = [], chosenId = '') {
  return conversations.find(({ id }) => id === chosenId) ?? conversations[0]
}
