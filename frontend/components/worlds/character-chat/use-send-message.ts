/*
 * Takes the draft through a fixed course: show the question, make sure of a conversation, store
 * answers left over from before, store the question, ask the character, store the answer. At each
 * step the exchange in the chat state holds what is not stored yet, and a failure is judged by
 * what is left in it. The id is fixed when sending begins, so choosing another conversation
 * meanwhile changes nothing.
 */
import { useQueryClient } from '@tanstack/react-query'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { universeQuery } from '@/frontend/lib/records/entity-queries'
import type { Character } from '@/frontend/lib/records/entity-records'
import { askCharacter } from '@/frontend/lib/worlds/entities/ask-character'
import type {
  CharacterChatMessageRecord,
  CharacterConversation,
} from '@/frontend/lib/worlds/entities/character-conversations-api'
import {
  conversationQuery,
  conversationsQuery,
  useAddConversationMessage,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import { type ChatStateAccess, unbegun, unstoredAnswers } from './chat-state'
import { openConversation } from './open-conversation'
import { useNameConversation } from './use-name-conversation'

interface Sending {
  universeId: string
  character: Character
  chat: ChatStateAccess
  ensureConversation: () => Promise<string>
}

const says = (role: CharacterChatMessageRecord['role'], content: string): CharacterChatMessageRecord => ({
  role,
  content,
  created_at: new Date().toISOString(),
})

/**
 * Sends what was typed, and brings the answer. Both belong to the conversation in which the question was asked,
 * whichever is open by then.
 */
export function useSendMessage({ universeId, character, chat, ensureConversation }: Sending) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutateAsync: store } = useAddConversationMessage()
  const ofCharacter = { universeId, characterId: character.id }
  const name = useNameConversation(ofCharacter)
  const listQuery = conversationsQuery(universeId, character.id)
  // Reads the cache and the state when called, not when rendered, because it's needed again after
  // long awaits.
  const openNow = (list = client.getQueryData<CharacterConversation[]>(listQuery.queryKey)) =>
    openConversation(list, chat.read().openId)

  const fail = (id: string, question: CharacterChatMessageRecord, failure: unknown) => {
    const isListed = client
      .getQueryData<CharacterConversation[]>(listQuery.queryKey)
      ?.some((conversation) => conversation.id === id)
    // Without an id there was nothing to delete, so `unbegun` never counts as gone.
    const isGone = id !== unbegun && !isListed
    const { exchanges, draft } = chat.read()
    const unstored = exchanges[id]?.unstored ?? []
    // By identity: the question leaves the exchange as soon as it is stored.
    const isUnsent = unstored.includes(question)
    chat.setExchange(id, isListed ? { unstored, isAnswering: false, hasFailed: true } : undefined)
    // Deleted while it was being answered.
    if (isGone && !isUnsent) return
    // What the service never got can be sent again at once.
    const isOpen = isGone || (openNow()?.id ?? unbegun) === id
    // Words typed since then are not overwritten, and another conversation doesn't get this
    // question as its draft.
    if (isUnsent && isOpen && !draft) chat.change({ draft: question.content })
    console.error('Error sending message:', failure)
    toast.error(copy(humanizeError(failure, text('Failed to send message'))))
  }

  return async () => {
    const { draft, exchanges } = chat.read()
    let id = openNow()?.id ?? unbegun
    const question = says('user', draft.trim())
    // Blank text, or a second question while the first is being answered, leaves the draft as it
    // is.
    if (!question.content || exchanges[id]?.isAnswering) return

    const show = (...unstored: CharacterChatMessageRecord[]) =>
      chat.setExchange(id, { unstored, isAnswering: true, hasFailed: false })
    const earlier = unstoredAnswers(exchanges[id])
    show(...earlier, question)
    chat.change({ draft: '' })
    try {
      if (id === unbegun) {
        id = await ensureConversation()
        // What was shown without an id moves to the new one, and must not stay behind for the next
        // beginning.
        chat.setExchange(unbegun, undefined)
        show(question)
      }
      const conversation = { ...ofCharacter, conversationId: id }
      const universe = await client.ensureQueryData(universeQuery(universeId))
      // One after the other, so that they keep their order and stand before the question.
      for (const messageData of earlier) await store({ ...conversation, messageData })
      show(question)
      // Read before the question is stored, or the question could go out twice below. If reading
      // fails, nothing of it has been stored.
      const { messages: before = [] } = await client.ensureQueryData(conversationQuery(conversation))
      // Not awaited: the answer doesn't depend on the name.
      if (before.length === 0) void name(id, question.content)
      await store({ ...conversation, messageData: question })
      // From here on the question counts as sent, so a failed answer doesn't put it back into the
      // draft.
      show()
      const answer = says('assistant', await askCharacter(character, universe, [...before, question]))
      // Shown before it is stored. If storing fails it stays in the exchange, and the next
      // question stores it first.
      show(answer)
      await store({ ...conversation, messageData: answer })
      chat.setExchange(id, undefined)
      void client.invalidateQueries({ queryKey: conversationQuery(conversation).queryKey })
    } catch (failure) {
      fail(id, question, failure)
    }
  }
}
