/*
 * Runs a live voice session with a character and writes down what both sides say. Each transcript
 * is shown at once as an unstored line in the shared chat state, then stored in turn and taken out
 * of that state. The session is looked up by character rather than made here. Lines go to
 * whichever conversation is open when they are finished, which may differ from the one the session
 * was started with.
 */
import { useQueryClient } from '@tanstack/react-query'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useRealtimeVoiceSession } from '@/frontend/lib/live-voice/use-realtime-voice-session'
import { agentApi } from '@/frontend/lib/ravo/chat/agent-api'
import type { Character } from '@/frontend/lib/records/entity-records'
import type { CharacterChatMessageRecord } from '@/frontend/lib/worlds/entities/character-conversations-api'
import {
  conversationQuery,
  useAddConversationMessage,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import { isOnPage, voiceSessionOf } from './character-voices'
import type { ChatStateAccess } from './chat-state'
import { speakAsCharacter } from './speak-as-character'
import { useNameConversation } from './use-name-conversation'

interface Talking {
  universeId: string
  character: Character
  chat: ChatStateAccess
  ensureConversation: () => Promise<string>
}

/** Talking with a character by voice. Each finished line joins the conversation that is open by then. */
export function useCharacterTalk({ universeId, character, chat, ensureConversation }: Talking) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutateAsync: store } = useAddConversationMessage()
  const ofCharacter = { universeId, characterId: character.id }
  const name = useNameConversation(ofCharacter)
  const voice = voiceSessionOf(character.id)
  const { isActive, status } = useRealtimeVoiceSession(voice)

  // Changes only the unstored lines of a conversation and keeps the rest of its exchange, so a
  // typed question that is being answered stays marked as such. The state is read at the moment of
  // the change, since several lines can be under way.
  const changeUnstored = (
    conversationId: string,
    change: (lines: CharacterChatMessageRecord[]) => CharacterChatMessageRecord[],
  ) => {
    const { unstored = [], ...exchange } = chat.read().exchanges[conversationId] ?? {}
    chat.setExchange(conversationId, {
      isAnswering: false,
      hasFailed: false,
      ...exchange,
      unstored: change(unstored),
    })
  }

  /** Gives the conversation in which it stands. */
  async function showLine(line: CharacterChatMessageRecord): Promise<string> {
    // May begin a conversation, when the one that was open has been deleted during the talk.
    const conversationId = await ensureConversation()
    changeUnstored(conversationId, (lines) => [...lines, line])
    return conversationId
  }

  async function storeLine(conversationId: string, line: CharacterChatMessageRecord) {
    const conversation = { ...ofCharacter, conversationId }
    const { messages = [] } = await client.ensureQueryData(conversationQuery(conversation))
    // Only the first thing a person says gives the name. A greeting by the character doesn't
    // count, and must not prevent it. The messages are read before the line is stored, or it would
    // find itself.
    if (line.role === 'user' && !messages.some(({ role }) => role === 'user')) {
      await name(conversationId, line.content)
    }
    await store({ ...conversation, messageData: line })
    // Compared by identity, as the same words can be said twice. If storing fails this isn't
    // reached, and the line stays visible.
    changeUnstored(conversationId, (lines) => lines.filter((other) => other !== line))
  }

  const onError = (failure: unknown) => {
    toast.error(copy(humanizeError(failure, text('Voice mode failed'))))
  }

  async function start() {
    // Filled in once the session has started; the callbacks below read it when they are called.
    let voiceId = ''
    /** Lines are stored in the order in which they were said. */
    let kept: Promise<unknown> = Promise.resolve()
    // A failure is told by `onError`, which gives nothing, so the check below ends the start.
    const conversationId = await ensureConversation().catch(onError)
    // The page may have been left while the conversation was being made; then no session should
    // begin.
    if (!conversationId || !isOnPage(character.id, voice)) return
    try {
      const { minimaxVoiceId } = await voice.start({
        mode: 'character',
        ...ofCharacter,
        conversationId,
        onTranscript(role, said) {
          const content = said.trim()
          if (!content) return
          const line = { role, content, created_at: new Date().toISOString() }
          // `showLine` starts at once, while storing waits for `kept`, the line before it. The
          // catch at the end lets the next line go on after one that failed.
          kept = Promise.all([showLine(line), kept])
            .then(([conversationId]) => storeLine(conversationId, line))
            .catch((failure: unknown) => {
              console.error('Failed to persist character voice transcript', failure)
              toast.error(copy('Could not save voice message'))
            })
        },
        onUsage: (usage) =>
          agentApi.reportRealtimeUsage({
            mode: 'character',
            conversationId: chat.read().openId,
            ...ofCharacter,
            ...usage,
          }),
        // Until the session has named a voice, the character's own is used. With neither, nothing
        // is spoken.
        onAssistantTextForTTS: (said) =>
          speakAsCharacter({ ...ofCharacter, voiceId: voiceId || character.voice_id || '', text: said }),
        onError,
      })
      voiceId = minimaxVoiceId
    } catch {
      // `onError` has told it, unless it was stopped.
    }
  }

  return {
    isActive,
    isConnecting: status === 'connecting',
    // The start isn't awaited: it reports its failures by itself.
    toggle: () => (isActive ? voice.stop() : void start()),
  }
}
