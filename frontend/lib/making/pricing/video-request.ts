import { getClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import type { KlingShotPrompt } from '@/frontend/lib/making/generation-settings/video-settings'
import { sentNumber, sentRecord, sentText, sentTexts } from '@/frontend/lib/values/sent-values'
import type { VideoPriceInputs } from '../models/video-family'
import type { PricingCatalogMap } from './catalog-prices'
import { estimateVideoPrice } from './video-price'

type Fields = Record<string, unknown>

/** A request for a clip in one form: every family of models names its parts in its own way. */
export interface VideoRequest {
  model: string
  prompt: string
  settings: Fields
  /** In seconds; nothing when it is left to the model. */
  duration?: number
  resolution: string
  aspectRatio: string
  hasSound: boolean
  shots: KlingShotPrompt[]
  /** Addresses, like all that follow. The film that the model works on. */
  video: string
  /** Films that are paid for by their length. */
  sources: string[]
  firstFrame: string
  middleFrames: string[]
  lastFrame: string
  /** Pictures and films that show who and what appears. */
  references: string[]
  /** What is to be heard in a new clip. */
  sound: string
}

export function readVideoRequest(body: Fields): VideoRequest {
  const settings = sentRecord(body.settings)
  const model = sentText(body.model)
  const elements = sentList(settings.elements)
  const ownVideos = sentTexts(settings.video_urls)
  const isKling = model.startsWith('kling')
  const pictures = isKling
    ? []
    : [...sentTexts(settings.image_urls), ...sentTexts(settings.reference_image_urls)]
  // Two pictures are the clip's beginning and end; more of them show who and what appears.
  const hasFrames = pictures.length <= 2
  const areFrames = hasFrames && pictures[0] === sentText(body.start_image)
  const video = sentText(settings.video_url) || (isKling ? (ownVideos[0] ?? '') : '')
  const duration = settings.duration ?? settings.seedance_duration ?? body.duration
  return {
    model,
    settings,
    prompt: sentText(body.prompt),
    duration: Number.parseFloat(String(duration)) || undefined,
    resolution: sentText(settings.resolution) || resolutionOfTier(settings.tier),
    aspectRatio: sentText(settings.aspect_ratio) || sentText(body.aspect_ratio),
    hasSound: settings.generate_audio === true || model.includes('minimax'),
    shots: sentList(settings.multi_prompt).map((shot) => ({
      prompt: sentText(shot.prompt),
      duration: String(sentNumber(shot.duration, 5)),
      imageUrl: sentText(shot.image_url),
    })),
    video,
    sources: video ? [video] : ownVideos,
    firstFrame: hasFrames ? firstText(settings.start_image_url, settings.image_url, body.start_image) : '',
    middleFrames: sentTexts(settings.middle_image_urls),
    lastFrame: hasFrames ? firstText(settings.end_image_url, body.end_image, areFrames && pictures[1]) : '',
    references: [
      ...sentTexts(settings.image_urls),
      ...sentTexts(settings.reference_image_urls),
      ...elements.map((element) => firstText(element.frontal_image_url, element.video_url)),
      ...(isKling ? [] : ownVideos),
      ...sentTexts(settings.reference_video_urls),
    ].filter(Boolean),
    sound: [...sentTexts(settings.audio_urls), ...sentTexts(settings.reference_audio_urls)][0] ?? '',
  }
}

/** Where the model chooses. */
export const usualClipSeconds = 5

/** In seconds, or nothing where the model chooses. */
export function lengthOf({ model, duration, shots }: VideoRequest): number | undefined {
  const length = getClipLength({
    model,
    duration: duration ?? usualClipSeconds,
    veo3Duration: `${duration ?? 8}s`,
    seedanceDuration: duration === undefined ? 'auto' : String(duration),
    klingPromptMode: shots.length > 0 ? 'multi' : 'single',
    klingMultiPrompt: shots,
  })
  return length === 'auto' ? undefined : length
}

/** What the service holds for a clip, until it has measured the given films. */
export function estimateVideoRequest(catalog: PricingCatalogMap, body: Fields): number | undefined {
  const request = readVideoRequest(body)
  return estimateVideoPrice(catalog, pricedInputs({ ...request, duration: lengthOf(request) }))
}

/** What the Studio's price of a clip depends on, as far as the request tells it. */
export function pricedInputs({ model, settings, duration, ...request }: VideoRequest): VideoPriceInputs {
  const count = (name: string) => sentTexts(settings[name]).length
  const tier = { '4k': '4k', '1080p': 'pro' }[request.resolution.toLowerCase()] ?? 'standard'
  const isFast = settings.veo3_mode === 'fast' || (!settings.veo3_mode && model.includes('/fast/'))
  return {
    model,
    duration,
    textToVideo: !(
      request.firstFrame ||
      request.lastFrame ||
      request.references.length > 0 ||
      count('audio_urls')
    ),
    videoUrl: request.video,
    videoScale: sentNumber(settings.scale, 2),
    numSamples: sentNumber(settings.num_samples, 1),
    veo3Duration: `${duration}s`,
    veo3GenerateAudio: request.hasSound,
    veo3Mode: isFast ? 'fast' : 'normal',
    klingO3Tier: tier,
    klingV3Tier: tier,
    klingNativeGenerateAudio: settings.generate_audio !== false,
    h3Resolution: request.resolution,
    klingReferenceImageCount: count('image_urls'),
    klingElementCount: sentList(settings.elements).length,
    seedanceResolution: request.resolution,
    seedanceAspectRatio: request.aspectRatio,
    seedanceDuration: duration === undefined ? 'auto' : String(duration),
    seedanceReferenceImageCount: count('image_urls'),
    seedanceReferenceVideoCount: count('video_urls'),
    seedanceReferenceAudioCount: count('audio_urls'),
    h3ReferenceImageCount: count('reference_image_urls'),
    h3ReferenceVideoCount: count('reference_video_urls'),
    h3LoraUrl: sentText(settings.lora_url),
    veedPreset: sentText(settings.preset),
    veedResolutionTier: sentText(settings.resolution_tier),
    veedSourceDurationSeconds: sentNumber(settings.source_duration_seconds, 0),
  }
}

const sentList = (value: unknown) => (Array.isArray(value) ? value.map(sentRecord) : [])
const firstText = (...values: unknown[]) => values.map(sentText).find(Boolean) ?? ''
const resolutionOfTier = (tier: unknown) => (tier === '4k' ? '4k' : tier === 'pro' ? '1080p' : '')
