import type { RealtimeUsage } from './realtime-usage'

export interface RealtimeVoiceSessionOptions {
  /** With whom somebody talks. */
  mode: 'ravo' | 'character'
  conversationId?: string
  universeId?: string
  characterId?: string
  /** Ravo's own; characters bring theirs. */
  voice?: string
  /** Offers the microphone's loudness for a meter. */
  monitorMicrophone?: boolean
  /** A sentence is finished. */
  onTranscript?: (role: 'user' | 'assistant', text: string) => void
  onUsage?: (report: { responseId: string; usage: RealtimeUsage }) => Promise<unknown>
  /** Gives the tool's result, which the voice goes on from. */
  onToolCall?: (call: ToolCall) => Promise<unknown>
  /** The voice leaves it to the caller to speak this. */
  onAssistantTextForTTS?: (text: string) => Promise<unknown>
  onError?: (failure: Error) => void
}

export interface ToolCall {
  callId: string
  name: string
  /** JSON, as the voice has written it. */
  arguments: string
}
