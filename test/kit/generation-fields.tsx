/*
 * Renders the generation form for video and for audio, each inside a panel of its own. A plain
 * select writes the chosen model to the settings store of that medium; under it come the four
 * sections, and below a rule the blocks that are placed one by one. The medium string ties this
 * together: it picks the model list, the store, the panel type and the kind of field.
 */
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { AudioField, VideoField } from '@/frontend/components/making/generation-fields/single-field'
import { AIGenerationPanel } from '@/frontend/components/making/generation-panel/ai-generation-panel'
import { studioCompactFieldsClass } from '@/frontend/components/ui/compact-fields'
import { soundEffectOptions } from '@/frontend/lib/making/generation-fields/added-sound-fields'
import { lipSyncAudio, lipSyncVoice } from '@/frontend/lib/making/generation-fields/lip-sync-fields'
import { musicDescription } from '@/frontend/lib/making/generation-fields/music-fields'
import {
  soundDuration,
  videoToAudioPrompts,
} from '@/frontend/lib/making/generation-fields/scored-video-fields'
import { sourceVideoField } from '@/frontend/lib/making/generation-fields/source-video-field'
import { subtitleOptions } from '@/frontend/lib/making/generation-fields/subtitle-fields'
import { keepSourceSound } from '@/frontend/lib/making/generation-fields/video-fields'
import { voiceName, voiceSampleField } from '@/frontend/lib/making/generation-fields/voice-maker-fields'
import { useSettingsStores } from '@/frontend/lib/making/generation-settings/settings-providers'
import {
  KLING_CREATE_VOICE_MODEL,
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SFX_VIDEO_TO_AUDIO_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import {
  VIDEO_GENERATION_MODELS,
  VIDEO_POST_PROCESSING_MODELS,
} from '@/frontend/lib/making/models/video-models'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { cn } from '@/frontend/lib/styling/cn'
import { sampleForm } from './sample-form'
import { Section } from './section'

/**
 * The keys type the medium prop and also index the settings stores, so they must match the names
 * used there. Within a list the models are option keys, so a model may appear just once.
 */
const models = {
  audio: [
    SPEECH_MODEL,
    VOICE_CLONE_MODEL,
    VOICE_DESIGN_MODEL,
    KLING_CREATE_VOICE_MODEL,
    MUSIC_MODEL,
    SFX_VIDEO_TO_AUDIO_MODEL,
    KLING_VIDEO_TO_AUDIO_MODEL,
  ],
  video: [...VIDEO_GENERATION_MODELS, ...VIDEO_POST_PROCESSING_MODELS, VIDEO_UPSCALER_MODEL],
}

/**
 * Rendered in this order. With as const a section is typed as one of these four names and not as
 * any string.
 */
const sections = ['media', 'elements', 'voice', 'controls'] as const

/** All that a model's form offers, and below it what stands by itself in a studio. */
function ModelFields({ medium }: { medium: keyof typeof models }) {
  // The optional chaining below covers a missing store: the select then has no set value, and a
  // change does nothing.
  const store = useSettingsStores()[medium]
  // The options have no value attribute, so the browser reports their text and updateModel gets
  // the model exactly as listed. Below the rule, audio gets five blocks through AudioField and
  // video six through VideoField.
  return (
    <div className="flex w-110 flex-col gap-5">
      <select
        aria-label={medium}
        value={store?.settings.model}
        onChange={(event) => store?.actions.updateModel(event.target.value)}
      >
        {models[medium].map((model) => (
          <option key={model}>{model}</option>
        ))}
      </select>
      <div className={cn(studioCompactFieldsClass, 'space-y-5')}>
        {sections.map((section) => (
          <FieldOrganizer key={section} section={section} />
        ))}
      </div>
      <hr className="border-hairline" />
      {medium === 'audio'
        ? [voiceName, voiceSampleField, musicDescription, soundDuration, videoToAudioPrompts].map((block) => (
            <AudioField key={block.key} block={block} />
          ))
        : [
            sourceVideoField,
            lipSyncAudio,
            lipSyncVoice,
            soundEffectOptions,
            subtitleOptions,
            keepSourceSound,
          ].map((block) => <VideoField key={block.key} block={block} />)}
    </div>
  )
}

/**
 * The type comes after the spread of sampleForm so that it wins over a type in there. Without as
 * const, medium would be a plain string, which ModelFields doesn't accept.
 */
export function GenerationFields() {
  return (
    <Section title="Fields of clips and sounds">
      <div className="flex flex-wrap items-start gap-8">
        {(['video', 'audio'] as const).map((medium) => (
          <AIGenerationPanel key={medium} {...sampleForm} type={medium}>
            <ModelFields medium={medium} />
          </AIGenerationPanel>
        ))}
      </div>
    </Section>
  )
}
