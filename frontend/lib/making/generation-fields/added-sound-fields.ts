/*
 * Declares the controls for sound that is added to a video, as blocks which a form can show and
 * bind to the video settings. Each block decides from the chosen model whether it shows, and its
 * controls read from the settings and write through the store's update functions. Fallbacks appear
 * only on reading: what is displayed for an unset value isn't stored until somebody changes it.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { SFX_VIDEO_TO_VIDEO_MODEL } from '@/frontend/lib/making/models/video-tools'
import { clamp } from '@/frontend/lib/values/clamp'
import { seedText, typedWhole } from '@/frontend/lib/values/typed-numbers'
import { type FieldBlock, type SettingField, single } from './generation-field'

type VideoBlock = FieldBlock<VideoSettingsStore>

/**
 * Matches any model whose name contains this text, so variants share the same controls.
 */
const isSoundtrack = ({ model }: VideoGenerationSettings) => model.includes('mmaudio')

/** How long the added sound is. Without a length, each model has its own. */
const soundLength = (hint: string, usual: number): SettingField<VideoSettingsStore> => ({
  key: 'sound-length',
  label: text('Duration'),
  hint,
  control: {
    kind: 'slider',
    min: 1,
    max: 30,
    step: 0.5,
    suffix: 's',
    // Zero or less means that no length was chosen. The slider then stands at the model's usual
    // length, 8 or 10 seconds here, while the setting stays unset.
    read: ({ duration }) => (duration > 0 ? duration : usual),
    write: ({ updateDuration }, seconds) => updateDuration(seconds),
  },
})

export const soundtrackSteps: VideoBlock = single({
  key: 'mmaudio-inference',
  section: 'controls',
  isAdvanced: true,
  shows: isSoundtrack,
  label: text('Inference Steps'),
  hint: text('Denoising steps (10-100).'),
  control: {
    kind: 'slider',
    min: 10,
    max: 100,
    step: 1,
    suffix: text('steps'),
    // Zero counts as unset too and shows as 25, which is no loss as the slider begins at 10.
    read: ({ numSteps }) => numSteps || 25,
    write: ({ updateNumSteps }, steps) => updateNumSteps(Math.trunc(steps)),
  },
})

/**
 * Names its setting instead of bringing its own `read` and `write`, so no fallback or rounding is
 * added here.
 */
export const soundtrackAdherence: VideoBlock = single({
  key: 'mmaudio-cfg-strength',
  section: 'controls',
  isAdvanced: true,
  shows: isSoundtrack,
  label: text('CFG Strength'),
  hint: text('Prompt adherence (1.0 to 20.0).'),
  control: {
    kind: 'slider',
    min: 1,
    max: 20,
    step: 0.1,
    setting: 'cfgStrength',
  },
})

export const maskAwayClip: VideoBlock = single({
  key: 'mmaudio-mask',
  section: 'controls',
  isAdvanced: true,
  shows: isSoundtrack,
  label: text('Mask Away Clip'),
  hint: text('Whether to mask away the original clip audio before adding new audio.'),
  control: {
    kind: 'switch',
    label: text('Mask away original audio'),
    setting: 'maskAwayClip',
  },
})

/**
 * Works on the same `duration` as the length in the sound effect options: a length chosen in one
 * shows in the other, and only the fallback differs.
 */
export const soundtrackLength: VideoBlock = {
  key: 'mmaudio-duration',
  section: 'controls',
  isAdvanced: true,
  shows: isSoundtrack,
  fields: [soundLength(text('Audio length in seconds (1-30).'), 8)],
}

/** For the studio that edits videos. */
export const soundEffectOptions: VideoBlock = {
  key: 'sfx-video',
  section: 'controls',
  // Compares the whole name, so this block belongs to exactly one model.
  shows: ({ model }) => model === SFX_VIDEO_TO_VIDEO_MODEL,
  fields: [
    {
      key: 'preserve-speech',
      label: text('Preserve speech'),
      control: {
        kind: 'flag',
        // `??` and not `||`: a stored false has to stay off, and only a missing value counts as
        // on.
        read: ({ sfxPreserveSpeech }) => sfxPreserveSpeech ?? true,
        write: ({ updateSfxPreserveSpeech }, isOn) => updateSfxPreserveSpeech(isOn),
      },
    },
    {
      key: 'samples',
      label: text('Number of Samples'),
      hint: text('Output variants (1-4).'),
      control: {
        kind: 'number',
        min: 1,
        max: 4,
        step: 1,
        read: ({ numSamples }) => String(numSamples || 1),
        // The limits of the control don't bind what is typed, so the count is brought into 1 to 4
        // before it is stored: a typed 9 becomes 4.
        write: ({ updateNumSamples }, typed) => updateNumSamples(clamp(typedWhole(typed, 1), 1, 4)),
      },
    },
    soundLength(text('Output length in seconds (1-30).'), 10),
    {
      key: 'sfx-seed',
      label: text('Seed'),
      hint: text('Optional. Empty = random.'),
      control: {
        kind: 'number',
        placeholder: text('Random'),
        read: ({ seed }) => seedText(seed, 0),
        write: ({ updateSeed }, typed) => updateSeed(typedWhole(typed, -1)),
      },
    },
  ],
}
