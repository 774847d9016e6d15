/*
 * Builds the request for an image node, choosing between making a picture and editing those it
 * starts from. The choice of model comes first, because the count, the format, the shape and the
 * limit on pictures all depend on it. The mask is then parted from the other references, and each
 * family of models gets it in its own way. The problem is found from the uncut lists, while the
 * settings hold lists already cut to the limit.
 */
import { appendMaskInstruction } from '@/frontend/lib/making/masks/mask-instruction'
import {
  getEffectiveFluxAspectRatio,
  isFluxModel,
  resolveFluxVariant,
} from '@/frontend/lib/making/models/flux'
import { isGptImageModel } from '@/frontend/lib/making/models/gpt-image'
import {
  getImageCount,
  getMaxReferenceImages,
  getOutputFormat,
  isCurrentImageEditModel,
} from '@/frontend/lib/making/models/image-models'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { listSources } from '../node-inputs'
import { getReferenceImages, hasReferenceImages } from '../reference-images'
import { getFluxImageSize, numberSetting, textSetting } from '../setting-readers'
import { getNodeAssetUrls, type WorkflowNodeData } from '../workflow-graph'
import { resolveWorkflowModel, switchImageModelForReferences } from '../workflow-models'
import type { WorkflowStep } from './workflow-step'

/** Pictures of new ones, or an edit of those that are linked. */
export function buildWorkflowImageRequest(step: WorkflowStep, prompt: string) {
  const { node, before } = step
  const { data } = node
  // A linked image node that has nothing yet also switches the model to editing, so isEdit can be
  // true while the references are still empty. findProblem catches that case.
  const model = switchImageModelForReferences(
    resolveWorkflowModel('image', data.model),
    hasReferenceImages(node, before),
  )
  const references = getReferenceImages(node, before)
  const mask = findMask(step)
  // Where the mask is also among the references it is taken out here, or it would be sent and
  // counted twice.
  const sources = references.filter((url) => url !== mask)
  const isEdit = isCurrentImageEditModel(model)
  const words = prompt || 'Generate an image based on workflow context.'
  return {
    model: resolveFluxVariant(model, textSetting(data, 'flux2Quality')),
    settings: {
      prompt: isEdit && mask ? appendMaskInstruction(words) : words,
      num_images: getImageCount(model, numberSetting(data, 'imageNumImages', 1)),
      output_format: getOutputFormat(model, textSetting(data, 'outputFormat', 'png')),
      ...familySettings(model, data, isEdit),
      ...(isEdit && sentPictures(model, sources, mask)),
    },
    problem: findProblem(step, { model, references, sources, mask, isEdit }),
  }
}

/** Each family has its own settings for the shape: one that was chosen for another would change it unseen. */
function familySettings(model: string, data: WorkflowNodeData, isEdit: boolean) {
  // The aspect ratio is worked out from the image size, so the two agree: portrait_16_9 gives 9:16
  // even if the node holds 21:9 for another family. A seed of 0 means none was chosen and is not
  // sent.
  if (isFluxModel(model)) {
    const seed = numberSetting(data, 'seed', 0)
    const imageSize = getFluxImageSize(data)
    return {
      resolution: textSetting(data, 'imageResolution', '1K').toLowerCase(),
      prompt_expansion: true,
      image_size: imageSize,
      aspect_ratio: getEffectiveFluxAspectRatio({ imageSize }),
      ...(seed > 0 && { seed }),
    }
  }
  const capped = {
    max_cost_usd: numberSetting(data, 'imageMaxCostUSD', 1),
    background: textSetting(data, 'imageBackground', 'auto'),
  }
  if (isGptImageModel(model)) {
    return {
      ...capped,
      image_size: textSetting(data, 'imageSize', isEdit ? 'auto' : 'landscape_16_9'),
      quality: textSetting(data, 'gptImage2Quality', 'high'),
      reasoning_effort: textSetting(data, 'gptReasoningEffort', 'low'),
    }
  }
  // Every model that is neither FLUX nor GPT Image ends here.
  return {
    ...capped,
    aspect_ratio: textSetting(data, 'imageAspectRatio', '16:9'),
    resolution: toNanoResolution(textSetting(data, 'nanoResolution')),
    thinking_level: textSetting(data, 'nanoThinkingLevel', 'minimal'),
  }
}

/**
 * The match is exact, so "2k" in small letters falls back to 1K as an empty setting does.
 */
const toNanoResolution = (tier: string) => (['1K', '2K', '4K', '8K'].includes(tier) ? tier : '1K')

/** One family asks for the mask apart; for the others it is the last of the pictures. */
function sentPictures(model: string, sources: readonly string[], mask: string) {
  const limit = getMaxReferenceImages(model)
  if (isGptImageModel(model)) return { image_urls: sources.slice(0, limit), ...(mask && { mask_url: mask }) }
  // The mask takes one of the places, so one source fewer fits: with a limit of 14, 13 sources and
  // the mask. It must stay last, because the instruction added to the prompt speaks of the last
  // reference image.
  return { image_urls: mask ? [...sources.slice(0, limit - 1), mask] : sources.slice(0, limit) }
}

/** Painted on the node itself, or on the first mask that leads to it. */
function findMask({ node, before }: WorkflowStep): string {
  // The edges are taken as they come, without a look at where they lead, so "before" should hold
  // those into this node. A blank mask address is passed over for the next one.
  const masks = listSources(before.edges, before).filter(({ data }) => data.kind === 'image_mask')
  return [node, ...masks].map(({ data }) => data.imageMaskUrl?.trim()).find(Boolean) ?? ''
}

interface Pictures {
  model: string
  references: readonly string[]
  /**
   * The references without the mask, not yet cut to the limit of the model.
   */
  sources: readonly string[]
  mask: string
  isEdit: boolean
}

function findProblem(step: WorkflowStep, pictures: Pictures): string | undefined {
  const { model, references, sources, mask, isEdit } = pictures
  const { label } = step.node.data
  // Only this family is refused for too many pictures: 14 sources and a mask make 15. For the
  // others sentPictures drops the surplus, as when GPT Image gets 16 out of 20.
  if (model.startsWith(NANO_BANANA_MODEL) && sources.length + (mask ? 1 : 0) > getMaxReferenceImages(model)) {
    return 'Nano Banana accepts up to 14 reference images in total, including the mask.'
  }
  if (isEdit && references.length === 0) {
    return `Image node "${label}" needs at least one connected or library image to edit.`
  }
  if (mask && !isEdit) {
    return `Image node "${label}" mask requires at least one image reference and edit mode.`
  }
  // With a mask and no sources left, the references held nothing but the mask itself. What follows
  // only picks the sentence that says where the picture is lacking.
  if (!mask || sources.length > 0) return undefined
  const painter = listSources(step.before.edges, step.before).find(({ data }) => data.kind === 'image_mask')
  return painter && getNodeAssetUrls(painter.data).length === 0
    ? `Image node "${label}" needs an image source in the Image mask node.`
    : `Image node "${label}" needs a source image in addition to the mask.`
}
