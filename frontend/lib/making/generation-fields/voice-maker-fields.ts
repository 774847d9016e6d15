/*
 * Provides the fields for creating a voice, each exported by itself so that a form can place them
 * where it likes. The model decides what is shown: the name appears for all three voice makers,
 * the sample for the two that work from a recording, and accuracy and processing for cloning
 * alone. Designing a voice therefore uses only the name out of these.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import {
  KLING_CREATE_VOICE_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { voiceSample } from '@/frontend/lib/making/pick-targets/all-targets'
import { type FieldBlock, single } from './generation-field'

type AudioBlock = FieldBlock<AudioSettingsStore>

/**
 * Decides only who is asked for a name. A model added here gets no sample, accuracy or processing
 * field, as those test the model themselves.
 */
const voiceMakers = [VOICE_CLONE_MODEL, VOICE_DESIGN_MODEL, KLING_CREATE_VOICE_MODEL]

export const voiceName: AudioBlock = single({
  key: 'voice-name',
  section: 'voice',
  isAdvanced: true,
  shows: ({ model }) => voiceMakers.includes(model),
  label: text('Voice Name'),
  hint: text('Custom name for your voice (will appear in the voice dropdown after creation).'),
  isRequired: true,
  control: {
    kind: 'words',
    placeholder: text('Old lighthouse keeper, Captain Ines'),
    maxLength: 50,
    counter: text('{0}/{1} characters'),
    setting: 'voiceName',
  },
})

/** What a voice is made of, for forms without a place of their own for it. */
export const voiceSampleField: AudioBlock = single({
  key: 'voice-sample',
  section: 'media',
  // Leaves out VOICE_DESIGN_MODEL, which gets a name but is not asked for a recording here.
  shows: ({ model }) => model === VOICE_CLONE_MODEL || model === KLING_CREATE_VOICE_MODEL,
  // Since only two models pass the test above, the second branch here and in the hint means
  // KLING_CREATE_VOICE_MODEL. Letting in a third model would give it the Kling wording.
  label: ({ model }) => (model === VOICE_CLONE_MODEL ? text('Voice File') : text('Voice sample')),
  hint: ({ model }) =>
    model === VOICE_CLONE_MODEL
      ? text('URL or browse existing audio to clone.')
      : text('Clean single-speaker audio or video (5–30s) used to create a Kling voice ID.'),
  isRequired: true,
  control: { kind: 'media', target: voiceSample },
})

export const cloneAccuracy: AudioBlock = single({
  key: 'voice-clone-accuracy',
  section: 'controls',
  isAdvanced: true,
  shows: ({ model }) => model === VOICE_CLONE_MODEL,
  label: text('Accuracy'),
  hint: text('Voice cloning accuracy (higher = slower).'),
  control: {
    kind: 'slider',
    min: 50,
    max: 100,
    step: 5,
    suffix: '%',
    read: ({ accuracy }) => accuracy,
    // Drops any fraction before storing, so 82.5 would become 82. It cuts and does not round,
    // unlike the token budget of the text form.
    write: ({ updateAccuracy }, accuracy) => updateAccuracy(Math.trunc(accuracy)),
  },
})

export const cloneProcessing: AudioBlock = {
  key: 'voice-clone-processing',
  section: 'controls',
  isAdvanced: true,
  // One test for the whole block, so the heading and both flags come and go together with the
  // accuracy slider above.
  shows: ({ model }) => model === VOICE_CLONE_MODEL,
  heading: text('Processing Options'),
  hint: text('Configure audio processing for voice cloning.'),
  fields: [
    {
      key: 'noise-reduction',
      label: text('Noise Reduction'),
      control: { kind: 'flag', setting: 'needNoiseReduction' },
    },
    {
      key: 'volume-normalization',
      label: text('Volume Normalization'),
      control: { kind: 'flag', setting: 'needVolumeNormalization' },
    },
  ],
}
