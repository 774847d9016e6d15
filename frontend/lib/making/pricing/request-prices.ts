/*
 * Reads loosely typed request bodies into the inputs of the same estimators that price settings,
 * filling in defaults for what was not sent. Images and 3D models both go through the image
 * estimator, which tells them apart by model.
 */
import { sentNumber, sentRecord, sentText, findSentText } from '@/frontend/lib/values/sent-values'
import { getImageCount } from '../models/image-models'
import { HUNYUAN_DEFAULT_FACE_COUNT, PIXAL3D_MODEL } from '../models/models-3d'
import type { PricingCatalogMap } from './catalog-prices'
import { estimateImagePrice } from './image-price'
import { estimateTextPrice } from './text-price'

/*
 * What requests cost, read from what is sent: the service charges by it, and whoever sends something can tell before.
 */

type Fields = Record<string, unknown>
type RequestPrice = (catalog: PricingCatalogMap, body: Fields) => number | undefined

export const estimateImageRequest: RequestPrice = (catalog, body) => {
  // The model sent already names its variant, so the quality is read back from its path: `/fast/`
  // means standard, anything else pro.
  const model = sentText(body.model)
  const settings = sentRecord(body.settings)
  return estimateImagePrice(catalog, {
    model,
    flux2Quality: model.includes('/fast/') ? 'standard' : 'pro',
    imageResolution: findSentText(settings.resolution),
    imageMaxCostUSD: sentNumber(settings.max_cost_usd, 1),
    numImages: getImageCount(model, sentNumber(settings.num_images, 1)),
  })
}

/**
 * A started token counts whole: 9 characters make 3.
 */
export const countTokens = (text: string) => Math.ceil(text.length / 4)

export const estimateTextRequest: RequestPrice = (catalog, body) =>
  estimateTextPrice(catalog, {
    model: sentText(body.model) || 'gpt-6-luna',
    inputTokens: countTokens(sentText(body.context)),
    outputTokens: sentNumber(body.maxTokens, 2000),
  })

export const estimateModel3dRequest: RequestPrice = (catalog, body) => {
  const settings = sentRecord(body.settings)
  // The underscore matters: a field named just `image_url` is not taken for a further view. Of
  // those found, the first that isn't empty stands for them all below.
  const views = Object.keys(settings).filter((name) => name.endsWith('_image_url'))
  return estimateImagePrice(catalog, {
    model: sentText(body.model) || PIXAL3D_MODEL,
    resolution: sentNumber(settings.resolution, 1024),
    hunyuanEnablePbr: settings.enable_pbr === true,
    hunyuanFaceCount: sentNumber(settings.face_count, HUNYUAN_DEFAULT_FACE_COUNT),
    // However many there are, further views cost the same.
    hunyuanBackImageUrl: views.map((name) => sentText(settings[name])).find(Boolean),
  })
}
