import { frameModelForReferences } from '@/frontend/lib/making/generations/frame-references'
import { getVideoModelCapability } from '@/frontend/lib/making/models/video-capabilities'
import type { PricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { estimateImagePrice } from '@/frontend/lib/making/pricing/image-price'
import { estimateVideoPrice } from '@/frontend/lib/making/pricing/video-price'
import type { TakeMediaType } from './take-kinds'

/** What the price of a take depends on. */
export interface PricedTake {
  mediaType: TakeMediaType
  model: string
  /** How many pictures are sent along, frames included. */
  pictures: number
  /** The most that a picture may cost where its model bills by use, in dollars. */
  mostForPicture?: number
  /** Of a clip, in seconds. */
  duration?: number
  resolution?: string
  tier?: string
  hasSound?: boolean
  /** How long the clip is that this one goes on from, if it does; `undefined` within while nobody knows. */
  continued?: { seconds?: number }
}

/** In dollars, or none while it can't be told. It is what the service charges at most. */
export function estimateTakePrice(catalog: PricingCatalogMap, take: PricedTake): number | undefined {
  const { mediaType, model, pictures, duration, tier = '', hasSound = false, continued } = take
  if (mediaType === 'image') {
    const flux2Quality = model.includes('/fast/') ? 'standard' : 'pro'
    return estimateImagePrice(catalog, {
      model: frameModelForReferences(model, pictures > 0),
      flux2Quality,
      imageMaxCostUSD: take.mostForPicture,
    })
  }
  const resolution = clipResolution(take)
  return estimateVideoPrice(catalog, {
    model,
    duration,
    textToVideo: pictures === 0 && !continued,
    veo3Duration: `${duration}s`,
    veo3GenerateAudio: hasSound,
    veo3Mode: model.includes('/fast/') ? 'fast' : 'normal',
    klingO3Tier: tier,
    klingV3Tier: tier,
    klingNativeGenerateAudio: hasSound,
    h3Resolution: resolution,
    seedanceResolution: resolution,
    seedanceDuration: String(duration),
    seedanceReferenceImageCount: pictures,
    seedanceReferenceVideoCount: continued ? 1 : 0,
    ...(continued?.seconds && { sourceSeconds: continued.seconds }),
  })
}

/** The resolution that a clip gets where none was chosen. Models with tiers name it by these. */
export function clipResolution({
  model,
  resolution,
  tier,
}: Pick<PricedTake, 'model' | 'resolution' | 'tier'>) {
  if (resolution || tier) return resolution ?? ''
  return getVideoModelCapability(model).resolutions.find((name) => !/^480p$/i.test(name)) ?? ''
}
