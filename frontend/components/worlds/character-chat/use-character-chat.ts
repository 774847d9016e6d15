/*
 * Joins the stored conversations, which come from the query cache, with the chat state, which
 * holds the draft, the chosen id and what is not stored yet. From these it works out which
 * conversation is open and which messages to show, and hands the same state and the same way to
 * find or begin a conversation to sending and to voice. Both therefore write to one place, and a
 * line from either shows up here.
 */
import { useEffect } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Character } from '@/frontend/lib/records/entity-records'
import {
  useCharacterConversation,
  useCharacterConversations,
  useDeleteConversation,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import { chatStateOf, unbegun, unstoredAnswers, useChatState } from './chat-state'
import { openConversation } from './open-conversation'
import { useBeginConversation } from './use-begin-conversation'
import { useCharacterTalk } from './use-character-talk'
import { useEnsureConversation } from './use-ensure-conversation'
import { useReadAhead } from './use-read-ahead'
import { useSendMessage } from './use-send-message'

/** The conversations with a character. What is stored lies in the query cache alone. */
export function useCharacterChat(universeId: string, character: Character) {
  const copy = useStudioCopy()
  const ofCharacter = { universeId, characterId: character.id }
  const state = useChatState(ofCharacter)
  // `state` is what this render shows. Handlers go through `chat`, which they can still read after
  // an await.
  const chat = chatStateOf(ofCharacter)
  const list = useCharacterConversations(universeId, character.id)
  const conversations = list.data ?? []
  const open = openConversation(list.data, state.openId)
  // `unbegun` stands in as the key while there is no conversation, so a first question has a place
  // to show before an id exists.
  const openId = open?.id ?? unbegun
  const talk = useCharacterConversation({ ...ofCharacter, conversationId: openId })
  const exchange = state.exchanges[openId]
  // What is stored comes first, then what is still on its way, which is the order in which it was
  // said.
  const messages = [...(talk.data?.messages ?? []), ...(exchange?.unstored ?? [])]
  useReadAhead(ofCharacter, conversations, !list.isLoading && !talk.isLoading)

  // A conversation that comes in from elsewhere doesn't take the place of the one that is being read.
  useEffect(() => {
    // With nothing chosen and the list a, b, this writes down a. When c then arrives in front, a
    // is still found by its id.
    if (open && open.id !== state.openId)
      chatStateOf({ universeId, characterId: character.id }).change({ openId: open.id })
  }, [open, state.openId, universeId, character.id])

  const begin = useBeginConversation(ofCharacter)
  const ensureConversation = useEnsureConversation(ofCharacter, chat, begin)
  const send = useSendMessage({ universeId, character, chat, ensureConversation })
  const voice = useCharacterTalk({ universeId, character, chat, ensureConversation })
  const { mutateAsync: remove } = useDeleteConversation()

  const select = (id: string) => {
    // An error has been seen by whoever leaves it.
    if (exchange?.hasFailed && id !== openId) {
      // The draft isn't touched. Answers that still have to be stored are kept for the next
      // question.
      chat.setExchange(openId, { ...exchange, hasFailed: false, unstored: unstoredAnswers(exchange) })
    }
    chat.change({ openId: id })
  }

  const startNew = async () => {
    // An open conversation that was read and is empty serves as the new one. Until it has been
    // read, its emptiness isn't known, so another is begun.
    if (talk.data && messages.length === 0) {
      chat.change({ draft: '' })
      return
    }
    try {
      select(await begin())
    } catch (failure) {
      console.error('Error creating conversation:', failure)
      toast.error(copy('Failed to create conversation'))
    }
  }

  const deleteConversation = async (conversationId: string) => {
    try {
      await remove({ ...ofCharacter, conversationId })
      // Only after the service has deleted it; if that fails, what is under way stays visible.
      chat.setExchange(conversationId, undefined)
    } catch (failure) {
      console.error('Error deleting conversation:', failure)
      toast.error(copy('Failed to delete conversation. Please try again.'))
      // The dialog stays open.
      throw failure
    }
  }

  return {
    conversations,
    open,
    messages,
    isAnswering: exchange?.isAnswering ?? false,
    hasFailed: exchange?.hasFailed ?? false,
    draft: state.draft,
    setDraft: (draft: string) => chat.change({ draft }),
    send,
    voice,
    select,
    startNew,
    deleteConversation,
    list,
    /** What is read of the open conversation: first of all, which there are. */
    query: list.data ? talk : list,
  }
}
