/*
 * Reads token counts and an id out of the loosely typed events of a live voice. Nothing about an
 * event's shape is taken for granted: missing or odd parts become 0 or are passed over.
 * `voiceEvents` uses both results together, the id to report each usage once.
 */
import { isRecord } from '../values/json-record'

export interface RealtimeUsage {
  input_tokens: number
  output_tokens: number
  total_tokens: number
  input_text_tokens: number
  input_audio_tokens: number
  input_cached_tokens: number
  output_text_tokens: number
  output_audio_tokens: number
}

/** What a response has used. Nothing when it tells of nothing. */
export function usageOf(event: Record<string, unknown>): RealtimeUsage | undefined {
  const { response } = event
  // The usage inside `response` wins over one on the event itself.
  const usage = isRecord(response) && isRecord(response.usage) ? response.usage : event.usage
  if (!isRecord(usage)) return undefined
  const input = isRecord(usage.input_token_details) ? usage.input_token_details : {}
  const output = isRecord(usage.output_token_details) ? usage.output_token_details : {}
  const counts = {
    input_tokens: count(usage.input_tokens),
    output_tokens: count(usage.output_tokens),
    total_tokens: count(usage.total_tokens),
    input_text_tokens: count(input.text_tokens),
    input_audio_tokens: count(input.audio_tokens),
    input_cached_tokens: count(input.cached_tokens),
    output_text_tokens: count(output.text_tokens),
    output_audio_tokens: count(output.audio_tokens),
  }
  // Cached tokens alone don't count as usage: 9 cached with all else 0 gives `undefined`. Where
  // another count isn't 0, the cached ones are returned too.
  const { input_cached_tokens: _cached, ...paid } = counts
  return Object.values(paid).some((tokens) => tokens !== 0) ? counts : undefined
}

const count = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0)

export function responseIdOf(event: Record<string, unknown>): string {
  const { response } = event
  // A missing `response` puts `false` in the list, which the search for a filled string passes
  // over.
  const ids = [isRecord(response) && response.id, event.response_id, event.event_id]
  return ids.find((id): id is string => typeof id === 'string' && id !== '') ?? `rt-${Date.now()}`
}
