import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'

/** One shot of a clip that is told shot by shot. */
export interface KlingShotPrompt {
  prompt: string
  /** Whole seconds. */
  duration: string
  structuredPrompt?: StructuredVideoPrompt
  imageUrl?: string
}

/** Somebody or something that stays the same throughout a clip, shown by pictures or by a video. */
export interface KlingElement {
  kind?: string
  video_url?: string
  frontal_image_url?: string
  reference_image_urls?: string[]
  voice_id?: string
}

/** An element shows either pictures or a video. */
export const emptyElement = (kind: string): KlingElement =>
  kind === 'video' ? { kind, video_url: '' } : { kind, frontal_image_url: '', reference_image_urls: [] }

/** An element without its picture or video isn't sent. */
export function isFilledElement({ kind, video_url, frontal_image_url }: KlingElement): boolean {
  return Boolean((kind === 'video' ? video_url : frontal_image_url)?.trim())
}

export const emptyShot = (): KlingShotPrompt => ({ prompt: '', duration: '5' })

/** What a person chooses once and finds again. */
const lasting = {
  model: KLING_V4_MODEL,
  duration: 5,
  cfgScale: 0.5,
  aspectRatio: '16:9',
  negativePrompt: 'blur, distort, and low quality',
  promptOptimizer: true,
  inputImageUrl: '',
  lipSyncVoiceId: 'en_AOT',
  lipSyncVoiceSpeed: 1,
  prompt: '',
  numSteps: 25,
  cfgStrength: 4.5,
  /** A negative seed is left to the model. */
  seed: -1,
  numSamples: 1,
  startOffset: 0,
  maskAwayClip: false,
  videoScale: 2,
  veo3AspectRatio: 'auto',
  veo3Duration: '8s',
  veo3GenerateAudio: true,
  veo3Resolution: '720p',
  veo3Mode: 'normal',
  klingO3Tier: 'standard',
  klingV3Tier: 'standard',
  klingNativeGenerateAudio: true,
  klingPromptMode: 'single',
  klingMultiPrompt: [emptyShot()],
  klingElements: [] as KlingElement[],
  klingShotType: 'customize',
  klingV2VKeepAudio: true,
  klingV2VShotType: 'customize',
  seedanceResolution: '720p',
  seedanceAspectRatio: 'auto',
  seedanceMode: 'normal',
  /** Seconds, or "auto". */
  seedanceDuration: 'auto',
  /** Only positive seeds are sent. */
  seedanceSeed: 0,
  seedanceGenerateAudio: true,
  seedanceEndUserId: '',
  h3ReferenceImageUrls: [] as string[],
  h3ReferenceVideoUrls: [] as string[],
  h3ReferenceAudioUrls: [] as string[],
  h3LoraUrl: '',
  h3LoraScale: 1,
  veedPreset: 'glass',
  veedLanguage: '',
  veedSrtFileUrl: '',
  /** Wins over the file. */
  veedSrtContent: '',
  veedPosition: '',
  veedShadow: '',
  veedBaselineFont: '',
  /** A weight of 0 counts as not set. */
  veedBaselineWeight: 0,
  veedBaselineColor: '',
  veedHighlightedFont: '',
  veedHighlightedWeight: 0,
  veedHighlightedColor: '',
  veedResolutionTier: '1080_or_below',
  veedSourceDurationSeconds: 0,
  /** Read as true when missing. */
  sfxPreserveSpeech: undefined as boolean | undefined,
  klingMiddleImageUrls: [] as string[],
}

/** What belongs to one request. */
const passing = {
  startImageUrl: '',
  endImageUrl: '',
  lipSyncVideoUrl: '',
  /** Without a file the prompt is spoken. */
  lipSyncAudioFile: '',
  videoUrl: '',
  klingV2VImageUrls: [] as string[],
  klingV2VElements: [] as KlingElement[],
  motionPreservation: false,
  seedanceReferenceImageUrls: [] as string[],
  seedanceReferenceVideoUrls: [] as string[],
  seedanceReferenceAudioUrls: [] as string[],
  structuredPrompt: null as StructuredVideoPrompt | null,
  /** What follows the first shot, while one prompt tells the whole clip. */
  klingWaitingShots: [] as KlingShotPrompt[],
}

export type VideoGenerationSettings = typeof lasting & typeof passing

export const lastingVideoFields = Object.keys(lasting)

export const DEFAULT_VIDEO_GENERATION_SETTINGS: VideoGenerationSettings = { ...lasting, ...passing }
