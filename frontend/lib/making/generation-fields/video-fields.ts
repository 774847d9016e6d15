/*
 * Defines the main fields of the video form and joins them with blocks from neighbouring files
 * into one ordered list. Each block decides from the current settings whether it is shown, so
 * changing the model reshapes the form. Models keep length, shape and quality in different
 * settings. Those fields therefore read through shared helpers such as getClipLength, and their
 * writes must reach the setting from which the helper will read.
 */
import { text } from '@/frontend/lib/language/text'
import {
  getClipLength,
  hasKlingShots,
  withClipLength,
} from '@/frontend/lib/making/generation-settings/clip-length'
import { getClipQuality } from '@/frontend/lib/making/generation-settings/clip-quality'
import { getClipShape, listClipShapes } from '@/frontend/lib/making/generation-settings/clip-shape'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import {
  DEFAULT_VIDEO_GENERATION_SETTINGS,
  type VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingVideoToVideoModel, KLING_V3_MODEL, KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { getVideoDurationOptions } from '@/frontend/lib/making/models/video-capabilities'
import { isVideoGenerationModel } from '@/frontend/lib/making/models/video-models'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { seedText, typedWhole } from '@/frontend/lib/values/typed-numbers'
import { maskAwayClip, soundtrackAdherence, soundtrackLength, soundtrackSteps } from './added-sound-fields'
import { clipReferences, klingMiddleFrames, klingReferences } from './clip-reference-fields'
import { type FieldBlock, type FieldForm, type FieldOption, single } from './generation-field'
import { klingShotsAndElements } from './kling-fields'
import { lipSyncSpeed } from './lip-sync-fields'
import { loraStyle } from './lora-style-fields'
import { seedanceOptions } from './seedance-fields'
import { shapeOptions, VEO_ASPECT_RATIO_OPTIONS } from './shared-options'
import { sourceVideoField } from './source-video-field'
import { isVeo, veoOptions } from './veo-fields'

type VideoBlock = FieldBlock<VideoSettingsStore>

/**
 * The gate for fields that make sense only when a clip is generated. Tools such as the upscaler
 * fail it and so show no duration or aspect ratio.
 */
const isClipModel = ({ model }: VideoGenerationSettings) => isVideoGenerationModel(model)
const isKling = ({ model }: VideoGenerationSettings) => model === KLING_V4_MODEL || model === KLING_V3_MODEL
const isSeedance = ({ model }: VideoGenerationSettings) => isSeedanceModel(model)

/**
 * Labels with a number are pairs of a template and the value for its {0}. If the usual length is
 * '8', then '8' gives the default label with 8, and '6' the plain one with 6. Both arguments must
 * be texts for the comparison to work, and 'auto' is handled first because it has no number.
 */
const lengthOption = (length: string, usual: string): FieldOption<string> => {
  if (length === 'auto') return { value: length, label: text('Auto') }
  const label = length === usual ? text('{0} seconds (default)') : text('{0} seconds')
  return { value: length, label: [label, Number(length)] }
}

/**
 * Lists the lengths that the model offers and marks its usual one, while making sure that the
 * current length is among them.
 */
function lengthOptions(settings: VideoGenerationSettings, { capabilities }: FieldForm) {
  const { model } = settings
  // Takes the default settings and swaps in only the model, which yields the model's own default
  // length whatever the user has chosen so far.
  const usual = getClipLength({ ...DEFAULT_VIDEO_GENERATION_SETTINGS, model }, capabilities)
  const offered = getVideoDurationOptions(model, capabilities).map(({ value }) => value)
  // Several shots may add up to a length that nobody could choose.
  const length = String(getClipLength(settings, capabilities))
  // An unlisted length goes to the front. Kling shots of 5 and 12 seconds give '17', and without
  // this step the field would show a value that its options lack. A length already offered is not
  // added twice.
  const lengths = offered.includes(length) ? offered : [length, ...offered]
  return lengths.map((seconds) => lengthOption(seconds, String(usual)))
}

/**
 * Has two modes. Normally the user picks a length, but as soon as Kling shots exist, their sum
 * decides: the control locks, and both hint and note explain why.
 */
export const clipLength: VideoBlock = single({
  key: 'video-duration',
  section: 'controls',
  shows: isClipModel,
  label: text('Duration'),
  hint: (settings) =>
    hasKlingShots(settings)
      ? text('Auto-calculated from the Kling prompt tabs.')
      : text('Choose the length of the generated video.'),
  isRequired: true,
  control: {
    kind: 'choice',
    options: lengthOptions,
    // Turned into text because the option values are texts, and the two have to match.
    read: (settings, { capabilities }) => String(getClipLength(settings, capabilities)),
    // The reverse of read: 'auto' stays a text and anything else becomes a number. withClipLength
    // then picks the setting that the model uses. For Veo, choosing '6' stores '6s' in
    // veo3Duration and leaves duration alone.
    write: ({ change }, length: string) =>
      change((settings) => withClipLength(settings, length === 'auto' ? length : Number(length))),
    isLocked: hasKlingShots,
    note: (settings) =>
      hasKlingShots(settings)
        ? [text('Duration is locked to {0} seconds from the current shot tabs.'), getClipLength(settings)]
        : undefined,
  },
})

export const klingTier: VideoBlock = single({
  key: 'kling-tier',
  section: 'controls',
  shows: isKling,
  label: text('Resolution'),
  hint: text('Output resolution. Higher resolutions cost more.'),
  control: {
    kind: 'choice',
    options: [
      { value: 'standard', label: '720p', isName: true },
      { value: 'pro', label: '1080p', isName: true },
      { value: '4k', label: '4K', isName: true },
    ],
    read: getClipQuality,
    // Each of the two Kling models has its own tier, so a choice for one leaves the other
    // untouched. Despite its name, klingO3Tier serves KLING_V4_MODEL here. The read through
    // getClipQuality has to follow the same split.
    write: ({ updateKlingV3Tier, updateKlingO3Tier }, tier: string, { model }) =>
      (model === KLING_V3_MODEL ? updateKlingV3Tier : updateKlingO3Tier)(tier),
  },
})

/**
 * Spread into both aspect fields below, so the wording stays the same when the user switches
 * between Veo and other models.
 */
const shapeTexts = {
  label: text('Aspect Ratio'),
  hint: text('Choose the aspect ratio for your generated video.'),
}

/**
 * Holds two fields of which exactly one is shown, because Veo keeps its aspect ratio in a separate
 * setting with separate options.
 */
export const clipShape: VideoBlock = {
  key: 'video-aspect',
  section: 'controls',
  shows: (settings) => {
    // Seedance brings an aspect field in its own block, so showing this one as well would ask
    // twice.
    if (!isClipModel(settings) || isSeedance(settings)) return false
    // Kling takes the shape of the frames that it is given.
    const hasFrames = Boolean(settings.startImageUrl.trim() || settings.endImageUrl.trim())
    // For Kling a single start or end frame is enough to hide the field, while an address made
    // only of spaces counts as no frame. Other models keep the field with or without frames.
    return !isKling(settings) || !hasFrames
  },
  fields: [
    {
      key: 'veo-aspect',
      shows: isVeo,
      ...shapeTexts,
      control: { kind: 'choice', setting: 'veo3AspectRatio', options: VEO_ASPECT_RATIO_OPTIONS },
    },
    {
      key: 'video-aspect',
      shows: (settings) => !isVeo(settings),
      ...shapeTexts,
      control: {
        kind: 'choice',
        // The options depend on the model, so a stored shape may not be among them. getClipShape
        // settles that for display: 'adaptive' is shown as 16:9 for Kling 4.
        options: ({ model }) => shapeOptions(listClipShapes(model)),
        read: getClipShape,
        write: ({ updateAspectRatio }, shape: string) => updateAspectRatio(shape),
      },
    },
  ],
}

/** Kling 4 and Seedance follow the prompt as they see fit. */
const takesGuidance = (settings: VideoGenerationSettings) =>
  isClipModel(settings) && settings.model !== KLING_V4_MODEL && !isSeedance(settings)

export const promptAdherence: VideoBlock = single({
  key: 'video-cfg-scale',
  section: 'controls',
  isAdvanced: true,
  // Stricter than the negative prompt below: Veo accepts a negative prompt but gets no CFG scale.
  shows: (settings) => takesGuidance(settings) && !isVeo(settings),
  label: text('CFG Scale'),
  hint: text('Prompt adherence (0.1 to 1.0).'),
  control: {
    kind: 'slider',
    min: 0.1,
    max: 1,
    step: 0.05,
    setting: 'cfgScale',
  },
})

export const negativePrompt: VideoBlock = single({
  key: 'video-negative-prompt',
  section: 'controls',
  isAdvanced: true,
  shows: takesGuidance,
  label: text('Negative Prompt'),
  hint: text("Optional: Describe what you don't want in the video."),
  control: {
    kind: 'words',
    isLong: true,
    placeholder: text('blur, distort, low quality...'),
    setting: 'negativePrompt',
  },
})

export const promptOptimizer: VideoBlock = single({
  key: 'video-prompt-optimizer',
  section: 'controls',
  isAdvanced: true,
  // Seedance keeps this switch although it gets neither CFG scale nor negative prompt, which is
  // why takesGuidance cannot be used here.
  shows: (settings) => isClipModel(settings) && !isVeo(settings) && !isKling(settings),
  label: text('Prompt Optimizer'),
  hint: text('Automatically enhance your prompt for better results.'),
  control: {
    kind: 'switch',
    label: text('Enable prompt optimization'),
    setting: 'promptOptimizer',
  },
})

export const clipSeed: VideoBlock = single({
  key: 'video-seed',
  section: 'controls',
  isAdvanced: true,
  shows: isVeo,
  label: text('Seed'),
  hint: text('Optional: Set a specific seed for reproducible generation. Leave empty for random.'),
  control: {
    kind: 'number',
    placeholder: text('Random'),
    // A seed of 0 is a real seed and must appear as '0', so the shortcut of treating 0 as empty,
    // used for other numbers, would be wrong here.
    read: ({ seed }) => seedText(seed, 0),
    // An emptied field is stored as -1, which leaves 0 free as a seed that can be chosen.
    write: ({ updateSeed }, typed) => updateSeed(typedWhole(typed, -1)),
  },
})

export const klingSound: VideoBlock = single({
  key: 'kling-native-audio',
  section: 'controls',
  isAdvanced: true,
  shows: isKling,
  label: text('Generate audio'),
  hint: text(
    'Include the generated audio, or deliver a silent clip. Muting does not reduce generation cost.',
  ),
  control: { kind: 'flag', setting: 'klingNativeGenerateAudio' },
})

/** Stands in no form of its own: whoever changes a clip with Kling may place it. */
export const keepSourceSound: VideoBlock = single({
  key: 'keep-source-audio',
  section: 'controls',
  // Carries its own model test, so a form can place it without checking the model first.
  shows: ({ model }) => isKlingVideoToVideoModel(model),
  label: text('Keep source audio'),
  hint: text('Preserve the original audio track when the edit model supports it.'),
  control: {
    kind: 'switch',
    label: text('Keep original audio'),
    setting: 'klingV2VKeepAudio',
  },
})

export const upscaleFactor: VideoBlock = single({
  key: 'video-scale',
  section: 'controls',
  // The same condition as for the source video in the list below, so the upscaler shows the video
  // and its factor together.
  shows: ({ model }) => model === VIDEO_UPSCALER_MODEL,
  label: text('Scale Factor'),
  hint: text('Upscale multiplier. Higher = better quality, slower.'),
  control: {
    kind: 'slider',
    min: 1,
    max: 4,
    step: 0.25,
    suffix: 'x',
    // Shows 2 while no factor is set or it is 0, without storing that 2.
    read: ({ videoScale }) => videoScale || 2,
    write: ({ updateVideoScale }, scale) => updateVideoScale(scale),
  },
})

/** All fields of clips, in the order in which a form shows them. */
export const videoFields: readonly VideoBlock[] = [
  clipReferences,
  klingReferences,
  klingMiddleFrames,
  loraStyle,
  clipLength,
  klingTier,
  clipShape,
  // Studios that edit a video ask for it themselves.
  { ...sourceVideoField, shows: ({ model }) => model === VIDEO_UPSCALER_MODEL },
  upscaleFactor,
  klingShotsAndElements,
  promptAdherence,
  negativePrompt,
  promptOptimizer,
  clipSeed,
  veoOptions,
  klingSound,
  seedanceOptions,
  lipSyncSpeed,
  soundtrackSteps,
  soundtrackAdherence,
  maskAwayClip,
  soundtrackLength,
]
