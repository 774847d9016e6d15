/*
 * Offers a select for the voice and one for the emotion, both reading from and writing to the
 * audio settings in the store. The list of voices is built from the custom ones that a hook loads,
 * and the voice select stays disabled while that is loading.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import { speechVoiceOptions } from '@/frontend/lib/making/voices/speech-voice-options'
import { OTHER_VOICE, SPEECH_EMOTION_OPTIONS } from '@/frontend/lib/making/voices/speech-voices'
import { useCustomVoices } from '@/frontend/lib/making/voices/use-custom-voices'
import { PillSelect } from '../pill-select'

/** Who speaks, and how. */
export function SpeechVoiceControls({ store }: { store: AudioSettingsStore }) {
  const copy = useStudioCopy()
  const { customVoices, loading } = useCustomVoices()
  const { settings, actions } = store
  // The relabelled option is a copy, so the object from speechVoiceOptions keeps its own label.
  const voices = speechVoiceOptions(customVoices).map((option) =>
    option.value === OTHER_VOICE ? { ...option, label: copy('A voice of one’s own') } : option,
  )
  // A stored value that is not among the options is shown as the first one, without being written
  // back to the store. With no options at all the result is an empty string.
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
