/*
 * Chooses the inputs for the next sound by the prompt card's variant first and by the selected
 * model second. The voice variant replaces the whole form. Otherwise the main words and the
 * duration field are always rendered, with extra inputs between them for music, voice design or a
 * clip that is to get sound. The values live in the store's settings and change through its
 * actions.
 */
import { AudioField } from '@/frontend/components/making/generation-fields/single-field'
import { usePromptCardVariant } from '@/frontend/components/making/generation-panel/use-prompt-card-variant'
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { soundDuration } from '@/frontend/lib/making/generation-fields/scored-video-fields'
import {
  isVideoToAudioModel,
  MUSIC_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { silentVideo } from '@/frontend/lib/making/pick-targets/all-targets'
import { TraySection } from '../tray-section'
import { AudioWords } from './audio-words'
import { FurtherWords } from './further-words'
import type { AudioStudioProps } from './studio-props'
import { VoiceSampleForm } from './voice-sample-form'

/** What the next sound says, or what it is like. */
export function AudioPromptForm(props: AudioStudioProps) {
  const { store } = props
  const copy = useStudioCopy()
  const { variant } = usePromptCardVariant()
  const { settings, actions } = store
  const { model } = settings
  // Returns before any check of the model, so the sample form shows whatever model is selected.
  if (variant === 'voice') return <VoiceSampleForm store={store} />
  // Each extra input checks the model on its own, so switching models swaps the inputs while their
  // texts stay in the settings. The music style is limited to 300 characters and the preview line
  // to 500, as its placeholder also says.
  return (
    <>
      <AudioWords {...props} />
      {model === MUSIC_MODEL && (
        <FurtherWords
          name={text('Music style and mood')}
          placeholder={text('Style & mood — indie folk, melancholic, introspective, coffee shop…')}
          value={settings.musicPrompt}
          onChange={actions.updateMusicPrompt}
          maxLength={300}
        />
      )}
      {model === VOICE_DESIGN_MODEL && (
        <FurtherWords
          name={text('Preview line')}
          placeholder={text('Preview line for the voice (max 500 characters)…')}
          value={settings.previewText}
          onChange={actions.updatePreviewText}
          maxLength={500}
        />
      )}
      {isVideoToAudioModel(model) && (
        <TraySection label={copy('Source video')}>
          <TargetInput target={silentVideo} store={store} size="sm" />
        </TraySection>
      )}
      <AudioField block={soundDuration} />
    </>
  )
}
