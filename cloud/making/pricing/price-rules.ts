/*
 * Builds the list of price rules once, when the module loads. Small builders choose mode, unit and
 * amounts for a way of billing, and `rule` completes each entry with defaults. Amounts are in
 * dollars before the markup, which every entry carries as its own multiplier. `currentPrices`
 * joins the list with the changes in the database by `catalog_key`, and hands on an unchanged
 * entry as the same object, so entries must not be altered in place.
 */
import {
  LIP_SYNC_COST_PER_SECOND,
  MULTI_SPEAKER_LIP_SYNC,
} from '@/frontend/lib/making/lip-sync/speech-segments'
import { AI_COST_MARKUP_MULTIPLIER, AI_PRICING } from '@/frontend/lib/making/pricing/price-fallbacks'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { defaultUpscalerModel } from '@/settings/models'

/**
 * The fields that a rule may set for itself. All are optional because `rule` has a default for
 * each; key, provider, mode and unit are left out, as they come from its arguments or the model's
 * name.
 */
type Amounts = Partial<
  Pick<
    PricingCatalogEntry,
    'base_amount_usd' | 'unit_price_usd' | 'meter_rates' | 'markup_multiplier' | 'notes'
  >
>
/**
 * Taken from the catalog's own type, so a mode that it doesn't know fails to compile in this list.
 */
type Mode = PricingCatalogEntry['price_mode']
type Unit = PricingCatalogEntry['unit']

/** Whom the beginning of a model's name stands for. */
const providers = new Map([
  ['fal-ai', 'fal'],
  ['google', 'google'],
  ['kwaivgi', 'replicate'],
  ['openai', 'openai'],
  [defaultUpscalerModel.split('/')[0], 'internal'],
  [MULTI_SPEAKER_LIP_SYNC, 'internal'],
  ['set', 'internal'],
])

/** Who runs a model. */
export function providerOf(model: string): string {
  // Names such as `gpt-…` have no slash, so the map couldn't find them by their first part; they
  // are caught before it is asked. Otherwise the part before the first slash decides: `set/draft`
  // gives `internal`, while `marble-1.0` is looked up whole and ends as `other`.
  return model.startsWith('gpt-') ? 'openai' : (providers.get(model.split('/')[0]) ?? 'other')
}

/**
 * Shared by all rules and not moved by editing a price below. An entry changed in the database
 * shows the time of that change instead.
 */
const lastChange = '2026-01-05T00:00:00.000Z'

/**
 * `amounts` is spread last, so it wins over the defaults: the rule for `MULTI_SPEAKER_LIP_SYNC`
 * replaces the usual markup with 1 this way. An amount that isn't given stays null, as the unit
 * price does for models billed by token.
 */
const rule = (model: string, price_mode: Mode, unit: Unit, amounts: Amounts): PricingCatalogEntry => ({
  catalog_key: model,
  provider: providerOf(model),
  price_mode,
  unit,
  unit_price_usd: null,
  unit_price_override_usd: null,
  base_amount_usd: null,
  markup_multiplier: AI_COST_MARKUP_MULTIPLIER,
  sync_mode: 'manual',
  manual_override_lock: false,
  notes: '',
  fal_synced_at: null,
  updated_at: lastChange,
  ...amounts,
})

/**
 * Zero is a real price here, unlike null: `knownPrice` lets 0 through but refuses undefined.
 */
const perRun = (model: string, dollars: number) => rule(model, 'flat', 'run', { unit_price_usd: dollars })

/** Where sound has its price, the base amount is that of a silent second. */
const perSecond = (model: string, dollars: number, withSound?: number) =>
  rule(
    model,
    'per_second',
    'second',
    withSound ? { base_amount_usd: dollars, unit_price_usd: withSound } : { unit_price_usd: dollars },
  )

/** A picture by its size: 1K, 2K or 4K on the longer side. */
const perPicture = (model: string, [small, middle, large]: [number, number, number]) =>
  rule(model, 'resolution_per_image', 'image', {
    unit_price_usd: small,
    meter_rates: { resolution_1k: small, resolution_2k: middle, resolution_4k: large },
  })

/** Dollars for a million tokens. What a picture costs shows only when it is made. */
const perToken = (model: string, [text, picture, made]: [number, number, number]) =>
  rule(model, 'image_token_components', 'million_tokens', {
    meter_rates: { input_text: text, input_image: picture, output_image: made },
  })

/** A clip by its resolution, from a description or pictures; `input_` rates hold when a video is the source. */
const perClipSecond = (mode: string, [hd, fullHd, uhd]: [number, number, number]) =>
  rule(`kling/v4/${mode}`, 'kling_v4_seconds', 'second', {
    base_amount_usd: hd,
    meter_rates: {
      output_720p: hd,
      output_1080p: fullHd,
      output_4k: uhd,
      input_720p: hd,
      input_1080p: fullHd,
      input_4k: uhd,
    },
  })

/**
 * Each mode ends the names of five families below, so a mode added here adds five rules. Families
 * that lack the reference mode write out their shorter list themselves.
 */
const videoModes = ['text-to-video', 'image-to-video', 'reference-to-video']

/**
 * Keys must stay unique, since one stored change applies to every rule with its key. An example of
 * billing by token: a prompt of 400 characters without references, for one picture of 1024 × 1024
 * in high quality, counts as 100 tokens in and 2048 out. At rates of 5 and 30 that is (500 +
 * 61,440) / 1,000,000, about 0.062 dollars before the markup.
 */
export const priceRules: readonly PricingCatalogEntry[] = [
  ...Object.entries(AI_PRICING.gpt).map(([model, { input, output }]) =>
    rule(model, 'per_1k_tokens', 'tokens', { meter_rates: { input, output } }),
  ),

  perPicture('blackforestlabs/flux-3.1/fast/text-to-image', [0.02, 0.04, 0.08]),
  perPicture('blackforestlabs/flux-3.1/fast/edit-image', [0.025, 0.05, 0.1]),
  perPicture('blackforestlabs/flux-3.1/text-to-image', [0.05, 0.08, 0.16]),
  perPicture('blackforestlabs/flux-3.1/edit-image', [0.06, 0.1, 0.2]),
  perToken('google/nano-banana-3', [2, 2, 60]),
  perToken('google/nano-banana-3/edit', [2, 2, 60]),
  perToken('openai/gpt-image-2.6/flare/text-to-image', [5, 8, 30]),
  perToken('openai/gpt-image-2.6/flare/edit', [5, 8, 30]),
  rule(defaultUpscalerModel, 'tiered_output_megapixels', 'image', {
    unit_price_usd: 0.05,
    notes: 'Doubles with each larger size of the result.',
  }),
  perRun('bria/rmbg-3', 0.018),
  perRun('fal-ai/sam-3/image', 0.005),
  perRun('fal-ai/florence-2-large/object-detection', 0),

  perRun('fal-ai/pixal3d', 0.3),
  perRun('fal-ai/hunyuan-3d/v3.1/pro/image-to-3d', 0.375),
  perRun('tripo/v3.5/image-to-model', 0.4),
  perRun('tripo/v3.5/rig-model', 0.25),
  perRun('marble-1.0', 0.3),
  perRun('marble-1.1', 1.2),
  perRun('marble-1.1-plus', 1.8),

  // The steps of building a set.
  perRun('set/starting-image', 0.05),
  perRun('set/references', 0.1),
  perRun('set/camera-views', 0.25),
  perRun('set/scene-views', 0.3),
  perRun('set/draft', 0.4),
  perRun('set/refined', 1.2),

  ...videoModes.map((mode) => perClipSecond(mode, [0.084, 0.112, 0.42])),
  perClipSecond('video-to-video/edit', [0.126, 0.168, 0.42]),
  ...['text-to-video', 'image-to-video'].flatMap((mode) => [
    perSecond(`fal-ai/kling-video/v3/standard/${mode}`, 0.084, 0.126),
    perSecond(`fal-ai/kling-video/v3/pro/${mode}`, 0.112, 0.168),
    perSecond(`fal-ai/kling-video/v3/4k/${mode}`, 0.42),
  ]),
  ...['', '/image-to-video'].flatMap((mode) => [
    perSecond(`fal-ai/veo3.1${mode}`, 0.2, 0.4),
    perSecond(`fal-ai/veo3.1/fast${mode}`, 0.1, 0.15),
  ]),
  ...videoModes.flatMap((mode) => [
    rule(`bytedance/seedance-2.0/${mode}`, 'formula', 'tokens', { unit_price_usd: 0.014 }),
    rule(`bytedance/seedance-2.5/${mode}`, 'formula', 'tokens', {
      unit_price_usd: 0.014,
      meter_rates: {
        output_480p: 0.014,
        output_720p: 0.014,
        output_1080p: 0.0155,
        input_480p: 0.0086,
        input_720p: 0.0086,
        input_1080p: 0.0095,
      },
    }),
    // The unit price is that of a further reference picture.
    rule(`minimax/h3/${mode}`, 'per_second_composite', 'second', {
      base_amount_usd: 0.26,
      unit_price_usd: 0.08,
    }),
    rule(`minimax/h3-max/${mode}`, 'per_second_composite', 'second', {
      base_amount_usd: 0.08,
      unit_price_usd: 0.02,
    }),
  ]),
  ...['text-to-video', 'image-to-video'].flatMap((mode) => [
    perSecond(`minimax/h3/${mode}/lora`, 0.1625),
    perSecond(`minimax/h3-max-turbo/${mode}`, 0.04),
  ]),

  perSecond('kwaivgi/kling-lip-sync', AI_PRICING.replicate['kwaivgi/kling-lip-sync']),
  rule(MULTI_SPEAKER_LIP_SYNC, 'per_second', 'second', {
    unit_price_usd: LIP_SYNC_COST_PER_SECOND,
    markup_multiplier: 1,
  }),
  perSecond('fal-ai/mmaudio-v2', 0.001),
  perSecond('mirelo-ai/sfx2.0/video-to-video', 0.01),
  perSecond('mirelo-ai/sfx2.0/video-to-audio', 0.01),
  rule('veed/subtitles', 'formula', 'run', { unit_price_usd: 0.1, notes: 'For each minute of video.' }),
  rule('fal-ai/video-upscaler', 'per_megapixel', 'megapixel', { unit_price_usd: 0.0008 }),

  rule('minimax/speech-2.8-hd', 'per_1k_characters', 'characters', { unit_price_usd: 0.1 }),
  perRun('minimax/music-2.6', 0.15),
  perRun('fal-ai/minimax/voice-clone', 1.5),
  perRun('fal-ai/minimax/voice-design', 3),
  perRun('fal-ai/kling-video/create-voice', 0.007),
  perRun('fal-ai/kling-video/video-to-audio', 0.035),
]
