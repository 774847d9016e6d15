/*
 * Describes how sound is made for an existing video: the prompts, and for one model also the
 * length to score and whether speech is kept. The length fields are held in one list used by two
 * blocks, one that offers them alone and one that puts them between the prompts. Models differ in
 * how long a prompt may be, so the limit is worked out from the settings and not fixed in the
 * table.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import {
  isVideoToAudioModel,
  KLING_VIDEO_TO_AUDIO_MODEL,
  SFX_VIDEO_TO_AUDIO_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { clamp } from '@/frontend/lib/values/clamp'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import type { FieldBlock, SettingField } from './generation-field'

const takesLength = ({ model }: AudioGenerationSettings) => model === SFX_VIDEO_TO_AUDIO_MODEL

/**
 * Gives 2000 characters to the model that takes a length and 200 to the others.
 */
const longestPrompt = (settings: AudioGenerationSettings) => (takesLength(settings) ? 2000 : 200)

/**
 * Each field repeats the `takesLength` test although `soundDuration` already makes it. The prompts
 * block shows for other video-to-audio models as well, and there the fields have to hide
 * themselves.
 */
const lengthFields: SettingField<AudioSettingsStore>[] = [
  {
    key: 'sound-duration',
    shows: takesLength,
    label: text('Sound duration'),
    hint: text('Seconds to score (1–600), limited to the source length.'),
    control: {
      kind: 'number',
      min: 1,
      max: 600,
      step: 1,
      // A missing length, or one of 0, is shown as 10 seconds, the same stand-by that `write`
      // uses.
      read: ({ soundDuration }) => String(soundDuration || 10),
      // The stand-by comes before the clamp, so a typed 0 becomes 10 and not 1. Otherwise the
      // number is held to the range: 700 becomes 600 and 0.5 becomes 1.
      write: ({ updateSoundDuration }, typed) => updateSoundDuration(clamp(typedNumber(typed) || 10, 1, 600)),
    },
  },
  {
    key: 'preserve-speech',
    shows: takesLength,
    label: text('Preserve speech'),
    control: {
      kind: 'flag',
      // Counts as on until it has been set. `??` keeps a stored `false`, which `||` would turn
      // back on.
      read: ({ preserveSpeech }) => preserveSpeech ?? true,
      write: ({ updatePreserveSpeech }, isOn) => updatePreserveSpeech(isOn),
    },
  },
]

/** How much of a video gets a sound. */
export const soundDuration: FieldBlock<AudioSettingsStore> = {
  key: 'sound-duration',
  section: 'controls',
  shows: takesLength,
  fields: lengthFields,
}

/** For forms that ask for sounds and music apart, and not in one prompt. */
export const videoToAudioPrompts: FieldBlock<AudioSettingsStore> = {
  key: 'video-to-audio-prompts',
  section: 'controls',
  shows: ({ model }) => isVideoToAudioModel(model),
  fields: [
    {
      key: 'sound-effect-prompt',
      label: text('Sound Effect Prompt'),
      // The sentence and its number are kept apart, so one translated text serves both limits. The
      // number comes from the same function as `maxLength` below, so hint and limit agree.
      hint: (settings) => [
        text('Describe the sound effects you want (max {0} characters).'),
        String(longestPrompt(settings)),
      ],
      control: {
        kind: 'words',
        isLong: true,
        placeholder: text('Car tires screech as they accelerate in a drag race'),
        maxLength: longestPrompt,
        counter: text('{0}/{1} characters'),
        setting: 'soundEffectPrompt',
      },
    },
    ...lengthFields,
    {
      key: 'background-music-prompt',
      // Only the Kling model gets a prompt for music; with the others the block ends after the
      // fields above.
      shows: ({ model }) => model === KLING_VIDEO_TO_AUDIO_MODEL,
      label: text('Background Music Prompt'),
      hint: text('Describe the background music you want (max 200 characters).'),
      control: {
        kind: 'words',
        isLong: true,
        placeholder: text('intense car race'),
        maxLength: 200,
        counter: text('{0}/{1} characters'),
        setting: 'backgroundMusicPrompt',
      },
    },
  ],
}
