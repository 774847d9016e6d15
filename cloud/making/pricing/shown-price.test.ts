/*
 * Checks that two ways to a price agree: the one shown from the settings of a form, and the one
 * charged from the request made of them. Clips are compared for every pairing of a change with a
 * video model; a text goes through `textGeneration.order`.
 */
import { expect, test } from 'vitest'
import type { Errand } from '@/cloud/requests/family'
import { settleClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import { withOwnReferences } from '@/frontend/lib/making/generation-settings/own-references'
import { getDefaultTextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import {
  DEFAULT_VIDEO_GENERATION_SETTINGS,
  type VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import { buildGenerationRequest } from '@/frontend/lib/making/generations/build-generation-request'
import { pricedText } from '@/frontend/lib/making/generations/form-state'
import type { TextGenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import { textRequestBody } from '@/frontend/lib/making/generations/text-generation-service'
import { videoRequestBody } from '@/frontend/lib/making/generations/video-request-body'
import {
  VIDEO_GENERATION_MODELS,
  VIDEO_POST_PROCESSING_MODELS,
} from '@/frontend/lib/making/models/video-models'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { estimateGenerationPrice } from '@/frontend/lib/making/pricing/price-quote'
import { estimateVideoPrice } from '@/frontend/lib/making/pricing/video-price'
import { toVideoPriceInputs } from '@/frontend/lib/making/pricing/video-price-inputs'
import { estimateVideoRequest } from '@/frontend/lib/making/pricing/video-request'
import { textGeneration } from '../text/text-generation'
import { priceRules } from './price-rules'

/** No two rules have the same price here, so one that is mistaken for another shows. */
const catalog = new Map(
  [...buildPricingCatalogMap(priceRules)].map(([key, entry], place) => [
    key,
    { ...entry, markup_multiplier: 1 + place },
  ]),
)

const pictures = ['/1', '/2', '/3', '/4', '/5', '/6', '/7']
/**
 * Lengths are strings and add up to 31 seconds. The last shot has no prompt, so both ways must
 * agree on whether its 4 seconds count.
 */
const shots = [
  { prompt: 'A bell', duration: '7' },
  { prompt: 'A lamp', duration: '20' },
  { prompt: '', duration: '4' },
]

// Each row is laid over the default settings and tried on all the models, which is why one row
// sets fields of several families.
test.each<[string, Partial<VideoGenerationSettings>]>([
  ['as it comes', {}],
  ['of 28 seconds', { duration: 28, seedanceDuration: '28', veo3Duration: '6s' }],
  ['between two frames', { startImageUrl: '/a', endImageUrl: '/b', inputImageUrl: '/a' }],
  ['after a video', { videoUrl: '/a-1080p.mp4', videoScale: 4, numSamples: 3 }],
  ['in 4K', { klingO3Tier: '4k', klingV3Tier: '4k', seedanceResolution: '480p', seedanceAspectRatio: '1:1' }],
  [
    'with pictures',
    { klingV2VImageUrls: pictures, h3ReferenceImageUrls: pictures, seedanceReferenceImageUrls: pictures },
  ],
  ['with videos', { h3ReferenceVideoUrls: ['/a.mp4'], seedanceReferenceVideoUrls: ['/a.mp4'] }],
  ['with an element', { klingElements: [{ kind: 'images', frontal_image_url: '/a' }] }],
  ['without sound', { klingNativeGenerateAudio: false, veo3GenerateAudio: false, veo3Mode: 'fast' }],
  ['in shots', { klingPromptMode: 'multi', klingMultiPrompt: shots }],
  ['with a look', { h3LoraUrl: '/look' }],
  ['with subtitles', { videoUrl: '/a', veedSourceDurationSeconds: 130, veedResolutionTier: 'above_1080' }],
])('a clip %s is charged as it was shown, whatever the model', (_name, change) => {
  for (const model of [...VIDEO_GENERATION_MODELS, ...VIDEO_POST_PROCESSING_MODELS, VIDEO_UPSCALER_MODEL]) {
    // `model` comes last, so no change can replace it.
    const settings = withOwnReferences({ ...DEFAULT_VIDEO_GENERATION_SETTINGS, ...change, model })
    // Only the request gets the settled length. The shown price starts from the unsettled settings
    // and has to reach the same length by itself.
    const body = videoRequestBody({ type: 'video', prompt: 'Rain', settings: settleClipLength(settings) })
    // The round trip through JSON leaves what a server would receive: properties that are
    // undefined disappear.
    const charged = estimateVideoRequest(catalog, JSON.parse(JSON.stringify(body)))
    const shown = estimateVideoPrice(catalog, toVideoPriceInputs(settings))
    // The model stands in both pairs so that a failure names it, as one test runs through them
    // all. Two missing prices would also be equal; `price-rules.test.ts` checks that prices exist.
    expect([model, charged]).toEqual([model, shown])
  }
})

test('a text costs at most what was shown, however much its page tells along', async () => {
  const settings = getDefaultTextGenerationSettings()
  // The context is 6 × 9000 = 54,000 characters long, enough to show if its length slipped into
  // the charge.
  const form = { type: 'title' as const, settings, template: 'A title', context: 'Rain. '.repeat(9000) }
  const body = textRequestBody(buildGenerationRequest(form) as TextGenerationRequest)
  // Answers every query with no rows, so `currentPrices` returns the rules unchanged, the same
  // ones that `facts` is built from.
  const withoutChanges = { sql: () => ({ all: () => [] }) }
  const { price } = await textGeneration.order({ body, database: withoutChanges } as unknown as Errand)
  const facts = { catalog: buildPricingCatalogMap(priceRules), prompt: pricedText(form) }
  // `toBe` allows no rounding difference, so both sides must reach exactly the same number.
  expect(price).toBe(estimateGenerationPrice({ type: 'text', settings }, facts))
})
