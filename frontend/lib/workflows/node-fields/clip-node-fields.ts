/*
 * Lays out the settings for clip nodes as two lists, the second for finer matters such as seeds,
 * negative prompts and sound. Nearly every entry is tied to a test on the model, so the lists hold
 * the fields of all families at once and the node's model decides which apply. One model can pass
 * several tests: Kling V3 gets the tier, the CFG scale, the negative prompt and the seed, while V4
 * goes without the CFG scale and the negative prompt. Fields for tools and subtitles are spread
 * into the same lists, and the length field brings its own test.
 */
import { text } from '@/frontend/lib/language/text'
import {
  SEEDANCE_ASPECT_RATIO_OPTIONS,
  SPEED_MODE_OPTIONS,
  VEO_ASPECT_RATIO_OPTIONS,
} from '@/frontend/lib/making/generation-fields/shared-options'
import {
  KLING_TIER_OPTIONS,
  SEEDANCE_RESOLUTION_OPTIONS,
  VIDEO_RESOLUTION_OPTIONS,
} from '@/frontend/lib/making/generation-fields/workflow-advanced-field-options'
import { KLING_V3_MODEL } from '@/frontend/lib/making/models/kling'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import { getSeedanceResolution } from '../setting-readers'
import { isKling } from './clip-families'
import { clipLengthField } from './clip-length-field'
import { furtherClipToolFields, clipToolFields } from './clip-tool-fields'
import { blocks, choice, onOff, seed, shownFor, slider, words, write } from './node-field'
import { furtherSubtitleFields, subtitleFields } from './subtitle-node-fields'

/**
 * Leaves out version 2.5, which has no mode field and other resolutions. Two fields below share
 * the key seedance-resolution and write the same setting; they never show together, because this
 * test excludes exactly what the other one accepts. If the two tests overlapped, one model would
 * get the key twice. Version 2.5 reads its value through getSeedanceResolution, since a setting
 * kept from an older model may be 1080p, which its hint puts out of range. Aspect ratio, seed and
 * sound are shared by all Seedance models.
 */
const isOlderSeedance = (model: string) => isSeedanceModel(model) && !isSeedance25Model(model)

/** For clips, and for all that works on a finished one. */
export const clipNodeBlocks = blocks(
  [
    clipLengthField,
    ...shownFor(isKling, {
      key: 'kling-tier',
      label: text('Quality'),
      hint: text('Standard, Pro, or 4K output tier.'),
      control: choice('klingTier', KLING_TIER_OPTIONS, 'standard'),
    }),
    ...shownFor(isVeoModel, {
      key: 'veo-shape',
      label: text('Aspect ratio'),
      hint: text('Frame shape for Veo 3.1 output.'),
      control: choice('veo3AspectRatio', VEO_ASPECT_RATIO_OPTIONS, '16:9'),
    }),
    ...shownFor(isOlderSeedance, {
      key: 'seedance-mode',
      label: text('Mode'),
      hint: text('Normal prioritizes quality; Fast is quicker when supported.'),
      control: choice('seedanceMode', SPEED_MODE_OPTIONS, 'normal'),
    }),
    ...shownFor(isSeedance25Model, {
      key: 'seedance-resolution',
      label: text('Resolution'),
      hint: text('480p is faster; 720p is the highest supported quality.'),
      control: {
        kind: 'choice',
        options: SEEDANCE_RESOLUTION_OPTIONS,
        read: getSeedanceResolution,
        write: write('seedanceResolution'),
      },
    }),
    ...shownFor(isOlderSeedance, {
      key: 'seedance-resolution',
      label: text('Resolution'),
      hint: text('480p is faster; 1080p is highest quality.'),
      control: choice('seedanceResolution', VIDEO_RESOLUTION_OPTIONS, '720p'),
    }),
    ...shownFor(isSeedanceModel, {
      key: 'seedance-shape',
      label: text('Aspect ratio'),
      hint: text('Output frame shape for Seedance.'),
      control: choice('seedanceAspectRatio', SEEDANCE_ASPECT_RATIO_OPTIONS, '16:9'),
    }),
    ...clipToolFields,
    ...subtitleFields,
  ],
  [
    ...shownFor(
      (model) => model === KLING_V3_MODEL,
      {
        key: 'kling-cfg',
        label: text('CFG scale'),
        hint: text('How closely the model follows the prompt (0.1–1.0).'),
        control: slider('videoCfgScale', { min: 0.1, max: 1, step: 0.05, usual: 0.7 }),
      },
      {
        key: 'kling-negative',
        label: text('Negative prompt'),
        hint: text('What to avoid in the video.'),
        control: words('negativePrompt', text('Optional negative prompt'), true),
      },
    ),
    ...shownFor(isKling, {
      key: 'kling-seed',
      label: text('Seed'),
      hint: text('Optional seed for reproducible video generation.'),
      control: seed('videoSeed'),
    }),
    ...shownFor(
      isSeedanceModel,
      {
        key: 'seedance-seed',
        label: text('Seed'),
        hint: text('Optional seed (leave empty for random).'),
        control: seed('seedanceSeed'),
      },
      {
        key: 'seedance-sound',
        label: text('Generate audio'),
        hint: text('Include generated audio with Seedance output when supported.'),
        control: onOff('seedanceGenerateAudio', true),
      },
    ),
    ...furtherClipToolFields,
    ...furtherSubtitleFields,
  ],
)
