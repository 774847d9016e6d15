/*
 * Lays out the settings for image nodes in two lists, the second for the output format and the
 * finer Flux settings. The number of images and the output format show for every model and adapt
 * their limits to it; the other fields are tied to a family by a test on the model. Limits and
 * formats come from the same model helpers for showing and for reading, so the two agree.
 */
import { text } from '@/frontend/lib/language/text'
import {
  OUTPUT_FORMAT_OPTIONS,
  asWritten,
  IMAGE_RESOLUTIONS,
} from '@/frontend/lib/making/generation-fields/shared-options'
import {
  ACCELERATION_OPTIONS,
  IMAGE_QUALITY_OPTIONS,
  IMAGE_SIZE_OPTIONS,
  IMAGE_SIZE_OPTIONS_WITH_AUTO,
  QUALITY_TIER_OPTIONS,
} from '@/frontend/lib/making/generation-fields/workflow-advanced-field-options'
import { isFluxModel } from '@/frontend/lib/making/models/flux'
import { isGptImageEditModel, isGptImageModel } from '@/frontend/lib/making/models/gpt-image'
import { getImageCount, getMaxImages, getOutputFormat } from '@/frontend/lib/making/models/image-models'
import { EXTENDED_ASPECT_RATIOS } from '@/frontend/lib/making/models/nano-banana'
import { getFluxImageSize, numberSetting, textSetting } from '../setting-readers'
import { blocks, choice, type NodeField, seed, shownFor, slider, write } from './node-field'

/**
 * Matches a part of the name, so variants with something before or after it count as well.
 */
const isNanoBanana = (model: string) => model.includes('nano-banana-3')

const numberOfImages: NodeField = {
  key: 'images',
  label: text('Number of images'),
  // The number fills the placeholder and comes from the same call as the upper limit below, so
  // text and limit cannot drift apart.
  hint: ({ model }) => [text('How many images to generate in one request (1–{0}).'), getMaxImages(model)],
  control: {
    kind: 'number',
    min: 1,
    max: ({ model }) => getMaxImages(model),
    step: 1,
    // Passes the stored number through the model's own count, as it may date from a model that
    // allowed more.
    read: (settings) => String(getImageCount(settings.model, numberSetting(settings, 'imageNumImages', 1))),
    write: write('imageNumImages'),
  },
}

/**
 * Both families write to imageSize, but only the list for GPT Image offers auto. Flux therefore
 * reads through a function of its own, since the setting may still hold what was chosen for the
 * other family.
 */
const sizes: NodeField[] = [
  ...shownFor(isGptImageModel, {
    key: 'size',
    label: text('Image size'),
    hint: text('Output dimensions preset for GPT Image 2.6.'),
    control: {
      kind: 'choice',
      options: IMAGE_SIZE_OPTIONS_WITH_AUTO,
      // The fallback counts only where no size is stored. Editing starts from auto, making a new
      // picture from landscape.
      read: (settings) =>
        textSetting(settings, 'imageSize', isGptImageEditModel(settings.model) ? 'auto' : 'landscape_16_9'),
      write: write('imageSize'),
    },
  }),
  ...shownFor(isFluxModel, {
    key: 'size',
    label: text('Image size'),
    hint: text('Output dimensions preset for FLUX 3.1.'),
    control: {
      kind: 'choice',
      options: IMAGE_SIZE_OPTIONS,
      read: getFluxImageSize,
      write: write('imageSize'),
    },
  }),
]

const outputFormat: NodeField = {
  key: 'format',
  label: text('Output format'),
  hint: text('File format for generated images.'),
  control: {
    kind: 'choice',
    // Asks for each format what the model would make of it, and keeps those that come back
    // unchanged. If a model turned webp into png, webp would be dropped.
    options: ({ model }) =>
      OUTPUT_FORMAT_OPTIONS.filter(({ value }) => getOutputFormat(model, value) === value),
    // A stored format that the model does not take shows as the one it is turned into; the setting
    // itself stays until somebody chooses.
    read: (settings) => getOutputFormat(settings.model, textSetting(settings, 'outputFormat', 'png')),
    write: write('outputFormat'),
  },
}

/**
 * The usual values here match those in the default node settings, such as 2.5 for guidance and 28
 * steps. Change both together, or a new node will differ from one without stored settings.
 */
export const imageNodeBlocks = blocks(
  [
    numberOfImages,
    ...sizes,
    ...shownFor(isFluxModel, {
      key: 'flux-quality',
      label: text('Flux quality'),
      hint: text('Pro uses the FLUX 3.1 Quality endpoint (different pricing).'),
      control: choice('flux2Quality', QUALITY_TIER_OPTIONS, 'standard'),
    }),
    ...shownFor(isGptImageModel, {
      key: 'gpt-quality',
      label: text('GPT Image 2.6 quality'),
      hint: text('Higher quality increases cost.'),
      control: choice('gptImage2Quality', IMAGE_QUALITY_OPTIONS, 'high'),
    }),
    ...shownFor(
      isNanoBanana,
      {
        key: 'resolution',
        label: text('Resolution'),
        hint: text('Output detail level for Nano Banana 3.'),
        control: choice('nanoResolution', asWritten(IMAGE_RESOLUTIONS), '1K'),
      },
      {
        key: 'shape',
        label: text('Aspect ratio'),
        hint: text('Output frame shape. Auto lets the model choose.'),
        control: choice('imageAspectRatio', asWritten(EXTENDED_ASPECT_RATIOS), '16:9'),
      },
    ),
  ],
  [
    outputFormat,
    ...shownFor(
      isFluxModel,
      {
        key: 'seed',
        label: text('Seed'),
        hint: text('Optional seed for reproducible results.'),
        control: seed('seed'),
      },
      {
        key: 'guidance',
        label: text('Guidance scale'),
        hint: text('How closely the model follows the prompt (0–10).'),
        control: slider('guidanceScale', { min: 0, max: 10, step: 0.1, usual: 2.5 }),
      },
      {
        key: 'steps',
        label: text('Inference steps'),
        hint: text('Denoising steps (1–50). More steps can improve quality.'),
        control: slider('numInferenceSteps', { min: 1, max: 50, step: 1, usual: 28 }),
      },
      {
        key: 'acceleration',
        label: text('Acceleration'),
        hint: text('Speed optimization mode.'),
        control: choice('acceleration', ACCELERATION_OPTIONS, 'regular'),
      },
    ),
  ],
)
