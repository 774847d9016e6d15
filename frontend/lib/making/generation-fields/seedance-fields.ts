/*
 * Describes the advanced options of the Seedance video models. The block shows for the whole
 * family, and fields inside it adapt to the newest model and to the number of references.
 * Resolution is the involved one: its hint, its options and the value it shows are all worked out
 * from the settings as a whole. The other choices are tied straight to a setting and take their
 * options from lists shared with other forms.
 */
import { text } from '@/frontend/lib/language/text'
import {
  clipQuality,
  getClipQuality,
  hasSeveralReferences,
} from '@/frontend/lib/making/generation-settings/clip-quality'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { seedText, typedWhole } from '@/frontend/lib/values/typed-numbers'
import type { FieldBlock, SettingField } from './generation-field'
import { SEEDANCE_ASPECT_RATIO_OPTIONS, SPEED_MODE_OPTIONS } from './shared-options'

const isNewest = ({ model }: VideoGenerationSettings) => isSeedance25Model(model)

/**
 * Names no `setting`, so `withShownChoices` passes it over and can't swap a value that isn't
 * offered for the first option. `getClipQuality` therefore has to return one of the options that
 * `clipQuality` lists for the same settings, or the select would show one thing and the order
 * would hold another.
 */
const resolution: SettingField<VideoSettingsStore> = {
  key: 'seedance-resolution',
  label: text('Resolution'),
  // The newest model is tested first, so it keeps its own hint even when several references are
  // given.
  hint: (settings) => {
    if (isNewest(settings)) return text('480p is faster; 720p is the highest supported quality.')
    return hasSeveralReferences(settings)
      ? text('Multi-reference Seedance supports 480p or 720p.')
      : text('480p is faster; 1080p is highest quality.')
  },
  control: {
    kind: 'choice',
    // Settings for which `clipQuality` finds nothing give an empty list and not an error.
    options: (settings) => clipQuality(settings)?.options ?? [],
    read: getClipQuality,
    // Stores the choice as picked. What is shown afterwards comes from `getClipQuality`, which
    // looks at the other settings too.
    write: ({ updateSeedanceResolution }, resolution: string) => updateSeedanceResolution(resolution),
  },
}

export const seedanceOptions: FieldBlock<VideoSettingsStore> = {
  key: 'seedance',
  section: 'controls',
  isAdvanced: true,
  shows: ({ model }) => isSeedanceModel(model),
  fields: [
    {
      key: 'seedance-mode',
      // The newest model has no choice between normal and fast. The setting itself isn't touched
      // when the field is hidden.
      shows: (settings) => !isNewest(settings),
      label: text('Mode'),
      hint: text('Normal = quality. Fast = speed.'),
      control: {
        kind: 'choice',
        options: SPEED_MODE_OPTIONS,
        setting: 'seedanceMode',
      },
    },
    resolution,
    {
      key: 'seedance-aspect',
      label: text('Aspect ratio'),
      hint: text('Auto follows the start image when possible.'),
      control: {
        kind: 'choice',
        options: SEEDANCE_ASPECT_RATIO_OPTIONS,
        setting: 'seedanceAspectRatio',
      },
    },
    {
      key: 'seedance-seed',
      label: text('Seed'),
      hint: text('Optional reproducibility seed. Leave empty for random.'),
      control: {
        kind: 'number',
        placeholder: text('Random'),
        read: ({ seedanceSeed }) => seedText(seedanceSeed, 1),
        write: ({ updateSeedanceSeed }, typed) => updateSeedanceSeed(typedWhole(typed, 0)),
      },
    },
    {
      key: 'seedance-user',
      label: text('End user ID'),
      hint: text('Optional stable user identifier for Seedance requests.'),
      control: {
        kind: 'words',
        placeholder: text('Optional'),
        setting: 'seedanceEndUserId',
      },
    },
    {
      key: 'seedance-sound',
      label: text('Generate audio'),
      hint: text('Synchronized audio, SFX, and speech when supported.'),
      control: { kind: 'flag', setting: 'seedanceGenerateAudio' },
    },
  ],
}
