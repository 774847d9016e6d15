/*
 * Describes the options of the picture models as data: which block stands for which model, and how
 * each control reads and writes the image settings. Small predicates on the model name decide what
 * shows, either for a whole block or for single fields in a shared one. Controls that name a
 * setting use it as stored; the others convert on the way in and out, so that a value left over
 * from another model still shows as something the present one accepts. Reading changes nothing in
 * the store. The table at the end sets the order, which the registry keeps within each group.
 */
import { text } from '@/frontend/lib/language/text'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import {
  FLUX_ASPECT_RATIOS,
  getEffectiveFluxAspectRatio,
  isFluxModel,
} from '@/frontend/lib/making/models/flux'
import { isGptImageModel } from '@/frontend/lib/making/models/gpt-image'
import {
  getImageCount,
  getMaxImages,
  getOutputFormat,
  isCurrentImageModel,
} from '@/frontend/lib/making/models/image-models'
import {
  EXTENDED_ASPECT_RATIOS,
  getNanoBananaAspectRatio,
  getNanoBananaResolutionTier,
  type NanoBananaResolution,
  nanoBananaTierToImageSize,
} from '@/frontend/lib/making/models/nano-banana'
import { unambiguousDollars } from '@/frontend/lib/values/unambiguous-amount'
import type { FieldBlock, SettingField } from './generation-field'
import { asWritten, IMAGE_RESOLUTIONS, OUTPUT_FORMAT_OPTIONS, withAuto } from './shared-options'

type ImageField = SettingField<ImageSettingsStore>
type ImageBlock = FieldBlock<ImageSettingsStore>

const isFlux = ({ model }: ImageGenerationSettings) => isFluxModel(model)
/**
 * Matches any name that contains this, with or without a provider before it, as in
 * google/nano-banana-3.
 */
const isNanoBanana = ({ model }: ImageGenerationSettings) => model.includes('nano-banana-3')
const isGptImage = ({ model }: ImageGenerationSettings) => isGptImageModel(model)
/**
 * The models that take a maximum charge and a background. Flux shows neither of these and has a
 * resolution instead.
 */
const isCapped = (settings: ImageGenerationSettings) => isNanoBanana(settings) || isGptImage(settings)

const resolution: ImageField = {
  key: 'resolution',
  shows: isFlux,
  label: text('Resolution'),
  control: {
    kind: 'choice',
    options: asWritten(['1K', '2K', '4K']),
    setting: 'imageResolution',
  },
}

/**
 * Zero stands for no amount, in both directions: text that gives no amount is stored as 0, and 0
 * is read back as an empty box. Typing "2,5" stores 2.5 and shows "2.5".
 */
const maximumCharge: ImageField = {
  key: 'maximum-charge',
  shows: isCapped,
  label: text('Maximum charge'),
  hint: text('Actual usage is charged up to this amount. Unused reserved credits are returned.'),
  control: {
    kind: 'number',
    name: text('Maximum image charge in dollars'),
    min: 0.01,
    max: 100,
    step: 0.01,
    read: ({ imageMaxCostUSD }) => (imageMaxCostUSD ? String(imageMaxCostUSD) : ''),
    // Price and request refuse what is no number or out of range; the box only tells them.
    write: ({ updateCurrentImageOptions }, typed) =>
      updateCurrentImageOptions({ imageMaxCostUSD: unambiguousDollars(typed) || 0 }),
  },
}

const reasoning: ImageField = {
  key: 'reasoning',
  shows: isGptImage,
  label: text('Reasoning'),
  control: {
    kind: 'choice',
    options: [
      { value: 'low', label: text('Low') },
      { value: 'medium', label: text('Medium') },
      { value: 'high', label: text('High') },
    ],
    setting: 'gptReasoningEffort',
  },
}

const background: ImageField = {
  key: 'background',
  shows: isCapped,
  label: text('Background'),
  control: {
    kind: 'choice',
    options: [
      { value: 'auto', label: text('Auto') },
      { value: 'opaque', label: text('Opaque') },
      { value: 'transparent', label: text('Transparent · PNG') },
    ],
    setting: 'imageBackground',
  },
}

/** What every model of pictures has to ask first. */
export const currentImageOptions: ImageBlock = {
  key: 'current-image-output',
  section: 'controls',
  // Looks at the purpose alone and leaves the model to the fields. For a model that no predicate
  // knows, the block is chosen but all four of its fields stay hidden.
  shows: (_, { purpose }) => purpose !== 'gallery_3d',
  hint: ({ modelUpdateReviewRequired }) =>
    modelUpdateReviewRequired
      ? text('This setup now uses the current model. Review its settings and price before generating.')
      : undefined,
  fields: [resolution, maximumCharge, reasoning, background],
}

export const imageSize: ImageBlock = {
  key: 'image-size',
  section: 'controls',
  // Nano Banana is left out because its ratio and resolution stand in its own block below.
  shows: (settings) => isFlux(settings) || isGptImage(settings),
  fields: [
    {
      key: 'flux-ratio',
      shows: isFlux,
      label: text('Aspect ratio'),
      hint: text('Resolution is set separately from the frame shape.'),
      control: {
        kind: 'choice',
        options: asWritten(FLUX_ASPECT_RATIOS),
        read: getEffectiveFluxAspectRatio,
        // A choice types its written value as `never`, so each write states the type it expects.
        // The options offered must therefore hold only such values.
        write: ({ updateAspectRatio }, ratio: string) => updateAspectRatio(ratio),
      },
    },
    { key: 'gpt-size', shows: isGptImage, draws: 'gpt-image-size' },
  ],
}

export const numberOfImages: ImageBlock = {
  key: 'number-of-images',
  section: 'controls',
  // Has to hold for every model whose count may be chosen; an unknown one such as 'an-older-model'
  // gets no box.
  shows: ({ model }) => isCurrentImageModel(model),
  fields: [
    {
      key: 'number-of-images',
      label: text('Number of Images'),
      hint: ({ model }) => [text('Number of output images (1–{0}).'), getMaxImages(model)],
      control: {
        kind: 'number',
        min: 1,
        // Comes from the same function as the number in the hint, so the two can't drift apart.
        max: ({ model }) => getMaxImages(model),
        step: 1,
        // Shows the count that the model would make, not the stored one: with 30 stored, Nano
        // Banana 3 shows 4.
        read: ({ model, numImages }) => String(getImageCount(model, numImages)),
        // Empty text and "0" both become 1, and "2.7" becomes 2. Nothing is cut to the maximum
        // here; that happens on reading.
        write: ({ updateNumImages }, typed) => updateNumImages(Number.parseInt(typed, 10) || 1),
      },
    },
  ],
}

/**
 * The stored values differ from their labels: 'standard' shows as Fast and 'pro' as Quality.
 */
export const fluxQuality: ImageBlock = {
  key: 'flux-quality',
  section: 'controls',
  shows: isFlux,
  fields: [
    {
      key: 'flux-quality',
      label: text('Flux quality'),
      hint: text('Fast prioritizes speed. Quality prioritizes fidelity. Pricing depends on resolution.'),
      isRequired: true,
      control: {
        kind: 'choice',
        options: [
          { value: 'standard', label: text('Fast') },
          { value: 'pro', label: text('Quality') },
        ],
        setting: 'flux2Quality',
      },
    },
  ],
}

/**
 * The block's condition covers all five fields, so none has one of its own. A field added here
 * shows for Nano Banana only.
 */
export const nanoBananaOptions: ImageBlock = {
  key: 'nano-banana',
  section: 'controls',
  shows: isNanoBanana,
  heading: 'Nano Banana 3',
  hint: text('Aspect, resolution, web search, and thinking.'),
  fields: [
    {
      key: 'nano-resolution',
      label: text('Resolution'),
      hint: text('Output detail. Higher costs more.'),
      control: {
        kind: 'choice',
        options: asWritten(IMAGE_RESOLUTIONS),
        // The setting holds a size while the choice speaks of tiers, so both directions convert.
        // Choosing 8K stores 8192 by 8192, which reads back as 8K; a size that fits no tier, such
        // as 'huge', reads as 1K.
        read: ({ imageSize }) => getNanoBananaResolutionTier(imageSize),
        write: ({ updateImageSize }, tier: NanoBananaResolution) =>
          updateImageSize(nanoBananaTierToImageSize(tier)),
      },
    },
    {
      key: 'nano-ratio',
      label: text('Aspect ratio'),
      hint: text('Frame shape. “Auto” lets the model decide.'),
      control: {
        kind: 'choice',
        options: withAuto(EXTENDED_ASPECT_RATIOS),
        read: getNanoBananaAspectRatio,
        // Writes through the same action as the Flux ratio, so a ratio may come from another
        // model. One that isn't offered here is replaced on reading: a stored 2:1 shows as 16:9.
        write: ({ updateAspectRatio }, ratio: string) => updateAspectRatio(ratio),
      },
    },
    {
      key: 'nano-web-search',
      label: text('Enable web search'),
      hint: text('Let the model use current web information.'),
      control: { kind: 'flag', setting: 'nanoEnableWebSearch' },
    },
    {
      key: 'nano-limit',
      label: text('Limit generations'),
      hint: text('Cap each round to one image.'),
      // Whoever chooses more pictures has lifted it.
      control: {
        kind: 'flag',
        // Both must hold: the flag alone would still show as on after somebody raised the number
        // of images to 3.
        read: ({ model, numImages, nanoLimitGenerations }) =>
          nanoLimitGenerations && getImageCount(model, numImages) === 1,
        // Turning it on also sets the count to 1, in the same update; otherwise it would read as
        // off again at once with four images stored. Turning it off spreads `false`, which adds
        // nothing, so the count stays as it is.
        write: ({ updateCurrentImageOptions }, nanoLimitGenerations) =>
          updateCurrentImageOptions({ nanoLimitGenerations, ...(nanoLimitGenerations && { numImages: 1 }) }),
      },
    },
    {
      key: 'nano-thinking',
      label: text('Thinking level'),
      hint: text('Optional model reasoning.'),
      control: {
        kind: 'choice',
        options: [
          { value: 'medium', label: text('Medium') },
          { value: 'minimal', label: text('Minimal') },
          { value: 'high', label: text('High') },
        ],
        setting: 'nanoThinkingLevel',
      },
    },
  ],
}

export const gptImageQuality: ImageBlock = {
  key: 'gpt-image-quality',
  section: 'controls',
  shows: isGptImage,
  fields: [
    {
      key: 'gpt-image-quality',
      label: text('GPT Image 2.6 quality'),
      hint: text('Higher quality increases cost. Auto lets the model choose.'),
      control: {
        kind: 'choice',
        options: [
          { value: 'auto', label: text('Auto') },
          { value: 'low', label: text('Low quality') },
          { value: 'medium', label: text('Medium quality') },
          { value: 'high', label: text('High quality') },
          { value: 'xhigh', label: text('Extra high') },
          { value: 'max', label: text('Maximum') },
        ],
        setting: 'gptImage2Quality',
      },
    },
  ],
}

/**
 * Being advanced, it comes after all mandatory blocks of the section wherever it stands in the
 * table, and is left out when a form asks for the mandatory ones alone.
 */
export const outputFormat: ImageBlock = {
  key: 'output-format',
  section: 'controls',
  isAdvanced: true,
  shows: ({ model }) => isCurrentImageModel(model),
  fields: [
    {
      key: 'output-format',
      label: text('Output Format'),
      hint: text('Choose the output format for the generated image.'),
      control: {
        kind: 'choice',
        // Offers a format only if the model gives it back unchanged. One that getOutputFormat
        // would replace by another drops out, so the list needs no table of formats per model.
        options: (settings) =>
          OUTPUT_FORMAT_OPTIONS.filter(({ value }) => getOutputFormat(settings.model, value) === value),
        // Goes through the same function as the filter, so a stored format that this model doesn't
        // take shows as its replacement, while the setting keeps the old one until somebody
        // chooses.
        read: ({ model, outputFormat }) => getOutputFormat(model, outputFormat),
        write: ({ updateOutputFormat }, format: string) => updateOutputFormat(format),
      },
    },
  ],
}

/** All fields of pictures, in the order in which a form shows them. */
export const imageFields: readonly ImageBlock[] = [
  currentImageOptions,
  imageSize,
  numberOfImages,
  fluxQuality,
  nanoBananaOptions,
  gptImageQuality,
  outputFormat,
]
