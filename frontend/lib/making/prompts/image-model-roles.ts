import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '../models/flux'
import { GPT_IMAGE_EDIT_MODEL, GPT_IMAGE_MODEL } from '../models/gpt-image'
import { CRYSTAL_UPSCALER_MODEL } from '../models/image-models'
import { NANO_BANANA_EDIT_MODEL, NANO_BANANA_MODEL } from '../models/nano-banana'

/** What a picture model starts from decides about its first prompt. Models of earlier generations have no role here. */
const generationModels = [FLUX_FAST_TEXT_TO_IMAGE_MODEL, NANO_BANANA_MODEL, GPT_IMAGE_MODEL]
const compositionModels = [FLUX_FAST_EDIT_MODEL, NANO_BANANA_EDIT_MODEL, GPT_IMAGE_EDIT_MODEL]

/** Makes a picture from words alone. */
export const isImageGenerationModel = (model = '') => generationModels.includes(model)

/** Makes a picture out of others. */
export const isImageCompositionModel = (model = '') => compositionModels.includes(model)

export const isImageUpscaleModel = (model = '') => model === CRYSTAL_UPSCALER_MODEL
