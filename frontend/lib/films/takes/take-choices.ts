import {
  getEntityReferenceImageUrl,
  type EntityReferenceCandidate,
} from '@/frontend/lib/making/generations/entity-references'
import {
  getVideoAudioCapability,
  type VideoAudioCapability,
} from '@/frontend/lib/making/prompts/audio-direction'
import type { Shot } from '../shots/shot'
import type {
  ImageModelCapability,
  ShotGenerationPreferences,
  VideoModelCapability,
} from '../shots/shot-generation'
import { shotDurationSeconds } from '../storyboards/sequence-timing'
import { modelDurationOptions } from './generation-choices'
import { type ClipSource, isSeedanceClip } from './sent-pictures'
import type { TakeMediaType } from './take-kinds'

export interface TakeSources {
  shot: Pick<Shot, 'duration' | 'media'>
  target: TakeMediaType
  /** What was chosen in this window. It holds over what is stored of the shot. */
  local: ShotGenerationPreferences
  stored: ShotGenerationPreferences | undefined
  /** Missing while they are read. */
  videoModels: readonly VideoModelCapability[] | undefined
  imageModels: readonly ImageModelCapability[] | undefined
  references: readonly EntityReferenceCandidate[]
  /** Until somebody chooses, a shot has all of its scene. */
  areReferencesChosen?: boolean
}

/** How the next take is made, as forms show it and requests send it. */
export interface TakeChoices {
  target: TakeMediaType
  model: string
  /** Whether the service offers it. */
  modelAvailable: boolean
  /** The shot wants a model that the service no longer offers. */
  unavailableModel: boolean
  resolution: string
  tier: string
  duration: number
  /** Empty for the model's own. */
  frameSize: string
  videoCapability?: VideoModelCapability
  audioEnabled: boolean
  audioPrompt: string
  audioMode: VideoAudioCapability
  isSeedanceClip: boolean
  clipSource: ClipSource
  hasApprovedClip: boolean
  referenceCount: number
  missingReferenceCount: number
  availableReferenceCount: number
}

export function resolveTakeChoices(sources: TakeSources): TakeChoices {
  const { shot, target, local, stored = {}, videoModels, imageModels, references } = sources
  const isClip = target === 'video'
  const modelField = isClip ? 'generation_model' : 'frame_generation_model'
  const models: readonly { model: string }[] | undefined = isClip ? videoModels : imageModels
  const model = local[modelField] || stored[modelField] || models?.[0]?.model || ''
  const modelAvailable = models?.some((one) => one.model === model) ?? false
  const videoCapability = isClip ? videoModels?.find((one) => one.model === model) : undefined

  const { resolutions = [], tiers = [] } = videoCapability ?? {}
  const chosen = { ...stored, ...local }
  const tier = tiers.find((name) => name === chosen.generation_tier) ?? tiers[0] ?? ''
  // A tier names the resolution, whatever was chosen for another model before.
  const resolution = (!tier && chosen.generation_resolution) || ''
  const isListed = (name: string) => name.toLowerCase() === resolution.toLowerCase()
  const source = chosen.generation_input_mode
  const isSeedance = isSeedanceClip({ mediaType: target, model })
  const available = references.filter(({ entity }) => getEntityReferenceImageUrl(entity)).length
  // Of those whom nobody chose, whoever has no picture yet is told in words.
  const referenceCount = sources.areReferencesChosen ? references.length : available
  return {
    target,
    model,
    modelAvailable,
    unavailableModel:
      models !== undefined && !local[modelField] && Boolean(stored[modelField]) && !modelAvailable,
    resolution: resolutions.length > 0 ? (resolutions.find(isListed) ?? '') : resolution,
    tier,
    duration: shotDurationSeconds(shot),
    frameSize: chosen.frame_generation_image_size ?? '',
    videoCapability,
    audioEnabled: chosen.generation_audio_enabled ?? true,
    audioPrompt: chosen.generation_audio_prompt ?? '',
    audioMode: getVideoAudioCapability(model),
    isSeedanceClip: isSeedance,
    clipSource: isSeedance && (source === 'references' || source === 'continue_clip') ? source : 'automatic',
    hasApprovedClip: (shot.media ?? []).some(
      ({ role, status }) => role === 'clip_candidate' && status === 'approved',
    ),
    referenceCount,
    missingReferenceCount: referenceCount - available,
    availableReferenceCount: available,
  }
}

/** Whether the clip will have a sound. */
export const hasSound = ({ audioMode, audioEnabled }: Pick<TakeChoices, 'audioMode' | 'audioEnabled'>) =>
  audioMode === 'always' || (audioMode === 'toggle' && audioEnabled)

/** What the service is asked for besides medium and model. */
export function takeSettings(choices: TakeChoices): Record<string, unknown> {
  const { target, frameSize, resolution, tier, duration, audioEnabled, audioPrompt, videoCapability } =
    choices
  if (target === 'image') return frameSize ? { image_size: frameSize } : {}
  return {
    ...(resolution && { resolution }),
    ...(tier && { tier }),
    duration,
    ...(videoCapability?.supports_generate_audio && { generate_audio: audioEnabled }),
    audio_prompt: audioPrompt,
    ...(choices.isSeedanceClip && { input_mode: choices.clipSource, seedance_duration: String(duration) }),
  }
}

export const isDurationOffered = (seconds: number, capability: VideoModelCapability | undefined): boolean =>
  Number.isInteger(seconds) && (!capability || modelDurationOptions(capability).includes(seconds))
