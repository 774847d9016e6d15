/*
 * Holds the fields for tools that work on a finished clip: lip sync, the two sound models and the
 * upscaler. They are split into a main list and a further one, which the clip fields spread into
 * their own two blocks. Each group is bound to its model by exact name, so at most one tool's main
 * fields show at a time.
 */
import { text } from '@/frontend/lib/language/text'
import {
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  VIDEO_UPSCALER_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import { numberSetting } from '../setting-readers'
import { type NodeField, number, onOff, seed, shownFor, slider, words, write } from './node-field'

/**
 * Takes the wanted model first and returns the test that shownFor calls with the node's present
 * one.
 */
const is = (model: string) => (present: string) => present === model

/**
 * Both sound models share the seed and the negative prompt, though their main fields have nothing
 * in common.
 */
const isSound = (model: string) => model === MMAUDIO_MODEL || model === SFX_VIDEO_TO_VIDEO_MODEL

/**
 * The usual value of a slider or number lies within its own range and should stay there when a
 * range is changed, as with 25 steps between 10 and 80.
 */
export const clipToolFields: NodeField[] = [
  ...shownFor(
    is(LIP_SYNC_MODEL),
    {
      key: 'lip-sync-voice',
      label: text('Voice ID'),
      hint: text('Optional voice ID when text-to-lipsync is used.'),
      control: words('lipSyncVoiceId', text('Optional')),
    },
    {
      key: 'lip-sync-speed',
      label: text('Voice speed'),
      hint: text('Playback speed for synthesized lip-sync speech.'),
      control: slider('lipSyncVoiceSpeed', { min: 0.5, max: 1.5, step: 0.05, usual: 1 }),
    },
  ),
  ...shownFor(
    is(MMAUDIO_MODEL),
    {
      key: 'sound-steps',
      label: text('Inference steps'),
      hint: text('Higher steps can improve quality but take longer.'),
      control: slider('numSteps', { min: 10, max: 80, step: 1, usual: 25 }),
    },
    {
      key: 'sound-cfg',
      label: text('CFG strength'),
      hint: text('Controls adherence to prompt/audio intent.'),
      control: slider('cfgStrength', { min: 0.5, max: 15, step: 0.1, usual: 4.5 }),
    },
    {
      key: 'sound-mask',
      label: text('Mask away clip'),
      hint: text('Suppress parts of the original clip audio.'),
      control: onOff('maskAwayClip', false),
    },
  ),
  ...shownFor(
    is(SFX_VIDEO_TO_VIDEO_MODEL),
    {
      key: 'effects-samples',
      label: text('Samples'),
      hint: text('How many candidate SFX renders to request.'),
      control: number('numSamples', { min: 1, max: 4, step: 1, usual: 2 }),
    },
    {
      key: 'effects-offset',
      label: text('Start offset'),
      hint: text('Delay before effects begin, in seconds.'),
      control: number('startOffset', { min: 0, max: 20, step: 0.1, usual: 0 }),
    },
  ),
  ...shownFor(is(VIDEO_UPSCALER_MODEL), {
    key: 'upscale',
    label: text('Scale'),
    hint: text('Output upscale multiplier.'),
    control: {
      kind: 'choice',
      options: ['2', '3', '4'].map((value) => ({ value, label: `${value}x`, isName: true })),
      // The options are texts while the setting is read as a number, so it is turned back: 2
      // becomes the text 2 and matches the first option.
      read: (settings) => String(numberSetting(settings, 'videoScale', 2)),
      write: write('videoScale'),
    },
  }),
]

/**
 * The negative prompt is stored under the same setting as that of Kling V3, so the text carries
 * over when a node changes between them.
 */
export const furtherClipToolFields: NodeField[] = shownFor(
  isSound,
  {
    key: 'sound-seed',
    label: text('Seed'),
    hint: text('Optional seed for reproducible runs.'),
    control: seed('seed'),
  },
  {
    key: 'sound-negative',
    label: text('Negative prompt'),
    hint: text('What to avoid in output.'),
    control: words('negativePrompt', text('Optional negative prompt'), true),
  },
)
