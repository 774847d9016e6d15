/*
 * Reads and changes the saved talks with a character, under one address built from universe and
 * character. The reads pass titles and message contents through `withTexts`; the writes hand on
 * the answer as it came. Caching is left to the hooks that call these methods.
 */
import { apiPath, apiRequest } from '@/frontend/lib/api/api-client'
import { withTexts } from '@/frontend/lib/values/stored-values'

export interface CharacterChatMessageRecord {
  role: 'user' | 'assistant'
  content: string
  created_at: string
}

export interface CharacterConversation {
  id: string
  title: string
  created_at?: string
  /** Comes only with a single conversation. */
  messages?: CharacterChatMessageRecord[]
}

/**
 * Messages are no part of this: they are stored one at a time through `addMessage`.
 */
type ConversationInput = Pick<CharacterConversation, 'title'>

export const characterConversationsApi = {
  list: async (universeId: string, characterId: string) => {
    const path = conversations(universeId, characterId)
    const list = await apiRequest<CharacterConversation[]>(path, { method: 'GET' })
    return list.map((talk) => withTexts(talk, ['title']))
  },
  get: async (universeId: string, characterId: string, id: string) => {
    const path = conversations(universeId, characterId) + apiPath`/${id}`
    const talk = await apiRequest<CharacterConversation>(path, { method: 'GET' })
    // Stays undefined when the answer has no messages, which keeps that apart from an empty talk.
    const messages = talk.messages?.map((message) => withTexts(message, ['content']))
    // `messages` has to follow the spread, or the untreated ones of `talk` would replace it.
    return { ...withTexts(talk, ['title']), messages }
  },
  create: (universeId: string, characterId: string, conversation: ConversationInput) =>
    apiRequest<CharacterConversation>(conversations(universeId, characterId), {
      method: 'POST',
      body: conversation,
    }),
  update: (universeId: string, characterId: string, id: string, changes: Partial<ConversationInput>) =>
    apiRequest<CharacterConversation>(conversations(universeId, characterId) + apiPath`/${id}`, {
      method: 'PUT',
      body: changes,
    }),
  addMessage: (universeId: string, characterId: string, id: string, message: CharacterChatMessageRecord) =>
    apiRequest(conversations(universeId, characterId) + apiPath`/${id}/messages`, {
      method: 'POST',
      body: message,
    }),
  delete: (universeId: string, characterId: string, id: string) =>
    apiRequest(conversations(universeId, characterId) + apiPath`/${id}`, { method: 'DELETE' }),
}

/**
 * The stem of every address above. Callers append further parts with a second `apiPath`, so that a
 * conversation's id also goes in through the tag.
 */
function conversations(universeId: string, characterId: string) {
  return apiPath`/universes/${universeId}/characters/${characterId}/conversations`
}
