/*
 * Builds the settings blocks of a sound node. `shownFor` ties each group of fields to its models,
 * and `blocks` sorts them into a main and a further block. Each block shows as soon as one of its
 * fields fits the node's present model; when neither does, a note takes their place.
 */
import { text } from '@/frontend/lib/language/text'
import { AUDIO_FORMAT_OPTIONS } from '@/frontend/lib/making/generation-fields/shared-options'
import { VOICE_EMOTION_OPTIONS } from '@/frontend/lib/making/generation-fields/workflow-advanced-field-options'
import {
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import {
  blocks,
  choice,
  type NodeBlock,
  type NodeField,
  note,
  number,
  onOff,
  shownFor,
  slider,
  words,
} from './node-field'

/**
 * Makes the test that `shownFor` runs against the node's model, by exact id. With several ids one
 * match is enough: `is(SPEECH_MODEL, MUSIC_MODEL)` shows the audio format for either.
 */
const is =
  (...models: string[]) =>
  (present: string) =>
    models.includes(present)

/**
 * Cloning and designing a voice share this field and its `voiceName` setting, so a name typed for
 * one is still there after switching to the other. Only the hint differs.
 */
const voiceName = (hint: string): NodeField => ({
  key: 'voice-name',
  label: text('Voice name'),
  hint,
  control: words('voiceName', text('Workflow Voice')),
})

/**
 * `shownFor` overwrites `shows`, so a condition set on a single field inside it would be lost. The
 * number controls keep the typed text and clamp on reading: a sample rate of '8000' reads as
 * '16000'. Their step isn't used for rounding to multiples, which is why the usual 44,100 can
 * stand beside a step of 1,000. `onOff` with `true` reads a missing setting as on, so noise
 * reduction and volume normalization are off only once `false` is stored; ASMR needs a stored
 * `true`.
 */
const fields = blocks(
  [
    ...shownFor(is(SPEECH_MODEL), {
      key: 'emotion',
      label: text('Emotion'),
      hint: text('Emotional tone for generated speech.'),
      control: choice('emotion', VOICE_EMOTION_OPTIONS, 'auto'),
    }),
    ...shownFor(
      is(MUSIC_MODEL),
      {
        key: 'sample-rate',
        label: text('Sample rate'),
        hint: text('Output sampling rate (Hz).'),
        control: number('sampleRate', { min: 16_000, max: 48_000, step: 1000, usual: 44_100 }),
      },
      {
        key: 'bitrate',
        label: text('Bitrate'),
        hint: text('Output bitrate in bps.'),
        control: number('bitrate', { min: 64_000, max: 320_000, step: 1000, usual: 256_000 }),
      },
    ),
    ...shownFor(is(VOICE_CLONE_MODEL), voiceName(text('Saved name for this clone profile.')), {
      key: 'accuracy',
      label: text('Accuracy'),
      hint: text('Higher values preserve source timbre more closely.'),
      control: slider('accuracy', { min: 0.5, max: 1, step: 0.01, usual: 0.8 }),
    }),
    ...shownFor(is(VOICE_DESIGN_MODEL), voiceName(text('Saved name for designed voice.')), {
      key: 'preview-text',
      label: text('Preview text'),
      hint: text('Text used to render the preview sample.'),
      control: words('previewText', text('Hello, this is a preview voice sample...'), true),
    }),
    ...shownFor(
      is(KLING_VIDEO_TO_AUDIO_MODEL),
      {
        key: 'effects',
        label: text('Sound effect prompt'),
        hint: text('Prompt for foreground sound effects.'),
        control: words('soundEffectPrompt', text('Describe foreground sound design...'), true),
      },
      {
        key: 'music',
        label: text('Background music prompt'),
        hint: text('Prompt for ambient/background music.'),
        control: words('backgroundMusicPrompt', text('Describe background music...'), true),
      },
    ),
  ],
  [
    ...shownFor(is(SPEECH_MODEL, MUSIC_MODEL), {
      key: 'format',
      label: text('Audio format'),
      hint: text('Output file format.'),
      control: choice('audioFormat', AUDIO_FORMAT_OPTIONS, 'mp3'),
    }),
    ...shownFor(
      is(VOICE_CLONE_MODEL),
      {
        key: 'noise',
        label: text('Noise reduction'),
        hint: text('Clean noisy reference clips.'),
        control: onOff('needNoiseReduction', true),
      },
      {
        key: 'volume',
        label: text('Volume normalization'),
        hint: text('Normalize loudness in source sample.'),
        control: onOff('needVolumeNormalization', true),
      },
    ),
    ...shownFor(is(KLING_VIDEO_TO_AUDIO_MODEL), {
      key: 'asmr',
      label: text('ASMR mode'),
      hint: text('Enhance close-up texture and detail.'),
      control: onOff('asmrMode', false),
    }),
  ],
)

/**
 * The note asks the blocks, and these ask their fields, so it appears exactly when no field above
 * fits the model. Adding a field for a new model removes the note there without a change here.
 */
export const soundNodeBlocks: NodeBlock[] = [
  ...fields,
  note(
    text('Advanced controls are available for this audio model when supported.'),
    (settings, form) => !fields.some(({ shows }) => shows(settings, form)),
  ),
]
