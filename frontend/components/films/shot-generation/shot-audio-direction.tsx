/*
 * Offers a switch for sound and a field for describing it. The switch appears only if the video
 * capability has `supports_generate_audio`, while the field is always rendered and is disabled
 * when `hasSound` says no. Both write through `choose`, each with a patch of its own field, so
 * turning sound off doesn't touch the prompt.
 */
import { useId } from 'react'
import { AudioDirectionFieldset } from '@/frontend/components/making/studios/audio-direction-fieldset'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { hasSound } from '@/frontend/lib/films/takes/take-choices'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ShotGeneration } from './use-shot-generation'

/**
 * The keys `always` and `none` are audio modes themselves; `on` and `off` split the mode `toggle`
 * by `audioEnabled`. So `toggle` with audio disabled picks `off`. A further mode would need an
 * entry here.
 */
const hints = {
  always: text('This model includes audio. Direct its voice, music, and sound below.'),
  none: text('This model does not generate audio. Choose an audio-capable model to use these directions.'),
  on: text('Saved for this Shot and used in future Clips.'),
  off: text('Turn on Generate audio to use these directions. Your prompt stays saved while audio is off.'),
}

export function ShotAudioDirection({ generation }: { generation: ShotGeneration }) {
  const { audioMode, audioEnabled, audioPrompt, choose, videoCapability } = generation
  const copy = useStudioCopy()
  // Links the switch to its label and, with a suffix, to its hint.
  const id = useId()
  return (
    <>
      {videoCapability?.supports_generate_audio && (
        <div className={checkboxTheme.container()}>
          <input
            id={id}
            type="checkbox"
            role="switch"
            checked={audioEnabled}
            aria-describedby={`${id}-hint`}
            onChange={(event) => choose({ generation_audio_enabled: event.target.checked })}
            className={checkboxTheme.input()}
          />
          <label htmlFor={id} className={checkboxTheme.label()}>
            {copy('Generate audio')}
          </label>
          <span id={`${id}-hint`} className="text-ui-12 text-ink-2">
            {copy('Include sound in this Clip.')}
          </span>
        </div>
      )}
      <AudioDirectionFieldset
        value={audioPrompt}
        onChange={(generation_audio_prompt) => choose({ generation_audio_prompt })}
        disabled={!hasSound(generation)}
        hint={copy(hints[audioMode === 'toggle' ? (audioEnabled ? 'on' : 'off') : audioMode])}
      />
    </>
  )
}
