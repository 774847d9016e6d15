import { readText } from '@/frontend/lib/values/stored-record'
import { isRecord, parseRecord } from '../values/json-record'
import { responseIdOf, usageOf } from './realtime-usage'
import type { RealtimeVoiceSessionOptions } from './voice-options'

interface VoiceEventsOptions extends RealtimeVoiceSessionOptions {
  /** The answers are spoken by the caller, in a voice of its own. */
  useCustomVoice: boolean
  /** Says something to the voice, unless the connection is gone. */
  send: (event: object) => void
}

/** Does what the events of a live voice ask for. Each is handled as it arrives, also while an earlier one waits. */
export function voiceEvents(options: VoiceEventsOptions): (message: string) => Promise<void> {
  const { onTranscript, onUsage, onToolCall, onAssistantTextForTTS, onError, useCustomVoice, send } = options
  let answer = ''
  const reported = new Set<string>()
  const called = new Set<string>()

  async function finishAnswer({ transcript }: Record<string, unknown>) {
    const text = answer || readText(transcript)
    answer = ''
    if (!text) return
    onTranscript?.('assistant', text)
    if (useCustomVoice) await onAssistantTextForTTS?.(text)
  }

  async function reportUsage(event: Record<string, unknown>) {
    const usage = usageOf(event)
    const responseId = responseIdOf(event)
    if (!usage || reported.has(responseId)) return
    reported.add(responseId)
    try {
      await onUsage?.({ responseId, usage })
    } catch (failure) {
      console.error('Failed to report realtime usage', failure)
    }
  }

  async function callTool(event: Record<string, unknown>) {
    const item = isRecord(event.item) ? event.item : {}
    const name = readText(event.name) || readText(item.name)
    const callId = readText(event.call_id) || readText(item.call_id)
    // A call may be told of twice, by two kinds of event. Done twice, it would also be paid twice.
    if (!name || !callId || !onToolCall || called.has(callId)) return
    called.add(callId)
    try {
      const result = await onToolCall({
        callId,
        name,
        arguments: readText(event.arguments) || readText(item.arguments) || '{}',
      })
      const output = JSON.stringify(result ?? { ok: true })
      send({
        type: 'conversation.item.create',
        item: { type: 'function_call_output', call_id: callId, output },
      })
      send({ type: 'response.create' })
    } catch (failure) {
      onError?.(failure instanceof Error ? failure : new Error(String(failure)))
    }
  }

  return async (message) => {
    const event = parseRecord(message)
    const transcript = readText(event.transcript)
    switch (event.type) {
      case 'conversation.item.input_audio_transcription.completed':
        if (transcript) onTranscript?.('user', transcript)
        break
      case 'response.output_audio_transcript.done':
      case 'response.audio_transcript.done':
        if (transcript) onTranscript?.('assistant', transcript)
        break
      case 'response.output_text.delta':
      case 'response.text.delta':
        answer += readText(event.delta)
        break
      case 'response.output_text.done':
      case 'response.text.done':
        await finishAnswer(event)
        break
      case 'response.done':
        await finishAnswer(event)
        await reportUsage(event)
        break
      case 'response.function_call_arguments.done':
      case 'response.output_item.done':
        await callTool(event)
        break
    }
  }
}
