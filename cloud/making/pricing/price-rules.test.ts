/*
 * Prices the models that the frontend's modules export, each with the estimator of its kind,
 * against a catalog made from the rules. Names that come out without a price are gathered and make
 * the test fail.
 */
import { expect, test } from 'vitest'
import * as audio from '@/frontend/lib/making/models/audio-models'
import { flux } from '@/frontend/lib/making/models/flux'
import { gptImage } from '@/frontend/lib/making/models/gpt-image'
import { MODEL_3D_OPTIONS } from '@/frontend/lib/making/models/models-3d'
import { nanoBanana } from '@/frontend/lib/making/models/nano-banana'
import {
  VIDEO_GENERATION_MODELS,
  VIDEO_POST_PROCESSING_MODELS,
} from '@/frontend/lib/making/models/video-models'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { estimateAudioPrice } from '@/frontend/lib/making/pricing/audio-price'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { estimateImagePrice, estimateUpscalePrice } from '@/frontend/lib/making/pricing/image-price'
import { estimateVideoPrice } from '@/frontend/lib/making/pricing/video-price'
import { priceRules } from './price-rules'

/**
 * No database takes part, so what administrators have changed doesn't count here.
 */
const catalog = buildPricingCatalogMap(priceRules)

test('every model that the Studio offers has a price', () => {
  const images = [flux, nanoBanana, gptImage].flatMap(({ textModel, editModel }) => [textModel, editModel])
  const models3d = MODEL_3D_OPTIONS.map(({ value }) => value)
  const videos = [...VIDEO_GENERATION_MODELS, ...VIDEO_POST_PROCESSING_MODELS, VIDEO_UPSCALER_MODEL]
  // The module is imported whole, so its exports are sifted: strings count as model names, the
  // rest is dropped. A new string export there needs a price too.
  const sounds = Object.values(audio).filter((model) => typeof model === 'string')
  const prices = new Map([
    ...[...images, ...models3d].map((model) => [model, estimateImagePrice(catalog, { model })] as const),
    ...videos.map((model) => [model, estimateVideoPrice(catalog, { model })] as const),
    ...sounds.map((model) => [model, estimateAudioPrice(catalog, { model, text: 'Rain' })] as const),
    ['upscale', estimateUpscalePrice(catalog, 2, { width: 1000, height: 1000 })],
  ])
  // A price of 0 or NaN fails here just as a missing one does. Comparing with an empty list makes
  // the failure show the names concerned.
  expect([...prices].filter(([, price]) => !price)).toEqual([])
})
