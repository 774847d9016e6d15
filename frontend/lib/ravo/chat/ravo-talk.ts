/*
 * Ties a live voice session to one chat. Transcripts become chat lines, usage goes to the agent
 * API, and tool calls are answered either by the chat itself or by the server. The chat's
 * `isTalking` follows the session's `isActive`, and `start` adds the callbacks through which the
 * session reaches the chat.
 */
import { rereadEverything } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import type { ToolCall } from '@/frontend/lib/live-voice/voice-options'
import { createVoiceSession } from '@/frontend/lib/live-voice/voice-session'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { agentApi } from './agent-api'
import type { RavoChat } from './ravo-chat'

/** With this tool a voice that has no thoughts of its own leaves the answer to the chat. */
const answerInChat = 'answer_in_chat'

/** Talking with Ravo: what both say joins the chat. */
export function createRavoTalk(chat: RavoChat) {
  const voice = createVoiceSession()
  const { getState, actions, universeId } = chat
  // Only a real change is passed on, so session updates that leave `isActive` as it was do not
  // touch the chat.
  voice.subscribe(({ isActive }) => isActive !== getState().isTalking && actions.setTalking(isActive))

  // A function rather than a value, because the conversation or universe can change while the
  // voice runs. Usage reports and tool calls thus carry the ids of their own moment, not those of
  // the start.
  const about = () => ({ conversationId: getState().conversationId, universeId: universeId() ?? undefined })

  /** `report` tells the person what failed. */
  function start(ravoVoice: string, report: (failure: string) => void): Promise<unknown> {
    // A failed start resolves to undefined instead of rejecting, so callers cannot tell it by a
    // `catch`.
    return voice
      .start({
        mode: 'ravo',
        voice: ravoVoice,
        monitorMicrophone: true,
        ...about(),
        onTranscript(role, said) {
          const line = said.trim()
          if (!line) return
          actions.addSpokenLine(role, line).catch((failure: unknown) => {
            console.error('Failed to persist voice transcript', failure)
            report(text('Could not save voice message'))
          })
        },
        onUsage: (usage) => agentApi.reportRealtimeUsage({ mode: 'ravo', ...about(), ...usage }),
        async onToolCall({ callId, name, arguments: given }: ToolCall) {
          // The chat's answer returns as the result of the tool call, and no server tool runs.
          if (name === answerInChat) return { reply: await actions.say(String(parseRecord(given).message)) }
          const result = await agentApi.callRealtimeTool({
            callId,
            name,
            arguments: JSON.parse(given),
            ...about(),
          })
          // Ravo has changed records by itself.
          void rereadEverything()
          // The reread is not awaited, so the voice gets its result without waiting for fresh
          // data.
          return result
        },
        onError: (failure) => report(humanizeError(failure, text('Voice mode failed'))),
      })
      .catch(() => undefined)
  }

  // `start` must come after the spread, since it replaces the session's own method of that name.
  return { ...voice, start }
}
