/*
 * Lets a person direct the sound of the next video, with a switch where the model allows one. The
 * model's audio capability decides what appears: 'toggle' brings the checkbox, the others only a
 * hint. The switch writes to the settings and the directions go into the video prompt, so turning
 * sound off disables the field but keeps its words.
 */
import { useId } from 'react'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import { getVideoAudioCapability, isVideoAudioEnabled } from '@/frontend/lib/making/prompts/audio-direction'
import { AudioDirectionFieldset } from './audio-direction-fieldset'
import { useVideoPrompt } from './video/use-video-prompt'

export function VideoAudioDirectionSection() {
  const store = useVideoSettingsContext()
  // The hooks that need a store run in a component of their own, which is rendered only once there
  // is one; they could not follow an early return here.
  return store && <StoredAudioDirection {...store} />
}

function StoredAudioDirection(store: VideoSettingsStore) {
  const { settings, actions } = store
  const copy = useStudioCopy()
  const id = useId()
  const { prompt, editPrompt } = useVideoPrompt(store)
  const capability = getVideoAudioCapability(settings.model)
  const isEnabled = isVideoAudioEnabled(settings)

  // Model families keep this setting in separate places. The last branch takes whatever the two
  // checks above do not recognise, so a new family with its own setting needs a branch before it.
  const switchSound = (isOn: boolean) => {
    if (isSeedanceModel(settings.model)) actions.updateSeedanceGenerateAudio(isOn)
    else if (isVeoModel(settings.model)) actions.updateVeo3GenerateAudio(isOn)
    else actions.updateKlingNativeGenerateAudio(isOn)
  }
  return (
    <div className="flex flex-col gap-4">
      {capability === 'toggle' && (
        <div className={checkboxTheme.container()}>
          <input
            id={id}
            type="checkbox"
            checked={isEnabled}
            onChange={(event) => switchSound(event.target.checked)}
            className={checkboxTheme.input()}
          />
          <label htmlFor={id} className={checkboxTheme.label()}>
            {copy('Generate audio')}
          </label>
        </div>
      )}
      <AudioDirectionFieldset
        value={prompt.audioNotes ?? ''}
        onChange={(audioNotes) => editPrompt((newest) => ({ ...newest, audioNotes }))}
        disabled={!isEnabled}
        hint={copy(capability === 'toggle' ? (isEnabled ? hints.on : hints.off) : hints[capability])}
      />
    </div>
  )
}

/**
 * 'always' and 'none' are looked up by the capability itself, while 'toggle' chooses between `on`
 * and `off`. A further capability would need a key of its own name here.
 */
const hints = {
  always: text('This model includes audio. Direct its voice, music, and sound below.'),
  none: text(
    'This model does not generate new audio. Choose an audio-capable model to use these directions.',
  ),
  on: text('Describe the soundtrack to generate with this video.'),
  off: text('Turn on Generate audio to use these directions. Your prompt stays saved while audio is off.'),
}
