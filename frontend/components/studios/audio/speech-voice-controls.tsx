/*
 * Shows two selects, for voice and emotion, on top of the audio settings store. What is chosen
 * goes out through the store's actions and comes back through its settings, so nothing is kept
 * here. The list of voices joins the built-in ones with the person's own for a single provider.
 */
import type { AudioSettingsStore } from '@/frontend/lib/generation-settings/use-audio-settings'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  OTHER_VOICE,
  SPEECH_EMOTION_OPTIONS,
  SPEECH_VOICE_OPTIONS,
} from '@/frontend/lib/models/speech-voices'
import { type CustomVoice, filterCustomVoicesByProvider } from '@/frontend/lib/universes/custom-voices'
import { useCustomVoices } from '@/frontend/lib/universes/use-custom-voices'
import { PillSelect } from '../pill-select'

/** Who speaks, and how. */
export function SpeechVoiceControls({ store }: { store: AudioSettingsStore }) {
  const copy = useStudioCopy()
  // Until the person's own voices are there, a stored one would be missing from the list and
  // another would show in its place, hence the disabled select.
  const { customVoices, loading } = useCustomVoices()
  const { settings, actions } = store
  const own = filterCustomVoicesByProvider(customVoices, 'minimax')
  const voices = [...SPEECH_VOICE_OPTIONS, ...own.map(voiceOption)]
  // A stored value that is not on offer shows the first option, without changing the store: with
  // options a and b and a stored x, a is shown and x stays. An empty list gives an empty string.
  const shown = (options: typeof voices, value: string) =>
    (options.find((option) => option.value === value) ?? options[0])?.value ?? ''
  return (
    <>
      <PillSelect
        label={copy('Voice')}
        value={shown(voices, settings.voiceId)}
        options={voices}
        // "Custom" names no voice: it stands for the one that is stored.
        onValueChange={(voice) => voice !== OTHER_VOICE && actions.updateVoiceId(voice)}
        disabled={loading}
      />
      <PillSelect
        label={copy('Emotion')}
        value={shown([...SPEECH_EMOTION_OPTIONS], settings.emotion)}
        options={SPEECH_EMOTION_OPTIONS.map(({ value, label }) => ({ value, label: copy(label) }))}
        onValueChange={actions.updateEmotion}
      />
    </>
  )
}

/**
 * A voice without a name, or with an empty one, is told apart by the last six characters of its
 * id: `voice-12345678` reads "Custom (345678)".
 */
const voiceOption = ({ voice_id, name }: CustomVoice) => ({
  value: voice_id,
  label: name || `Custom (${voice_id.slice(-6)})`,
})
