import { type CustomVoice, filterCustomVoicesByProvider } from './custom-voices'
import { SPEECH_VOICE_OPTIONS } from './speech-voices'

/** Who can speak: the speakers of the model and a person's own. One that is both goes by the person's name for it. */
export function speechVoiceOptions(customVoices: readonly CustomVoice[]) {
  const labels = new Map(SPEECH_VOICE_OPTIONS.map(({ value, label }) => [value, label]))
  for (const { voice_id, name } of filterCustomVoicesByProvider(customVoices, 'minimax')) {
    labels.set(voice_id, name || (labels.get(voice_id) ?? `Custom (${voice_id.slice(-6)})`))
  }
  return [...labels].map(([value, label]) => ({ value, label }))
}
