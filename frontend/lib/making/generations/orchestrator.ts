/*
 * Sends a generation to the service for its type, completes the usage that comes back and
 * refreshes the lists that may show the result. `generate` runs these steps in order, and a failed
 * generation leaves before anything is refreshed. Costs are estimated only for images, audio and
 * text, and only where none was reported. A failed refresh of an entity's lists is logged and does
 * not cost the caller the result.
 */
import {
  invalidateCharacters,
  invalidateCustomVoices,
  invalidateItems,
  invalidatePlaces,
  invalidateProject,
  invalidateScenes,
  invalidateUniverse,
  invalidateUniverses,
} from '@/frontend/lib/cache/invalidation'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import {
  KLING_CREATE_VOICE_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import {
  calculateAudioGenerationCost,
  calculateImageGenerationCost,
  calculateTextGenerationCost,
} from '@/frontend/lib/making/pricing/price-fallbacks'
import { AudioGenerationService } from './audio-generation-service'
import type { GenerationRequest, GenerationResult, GenerationUsage } from './generation-request'
import type { JobWatch } from './generation-service'
import { ImageGenerationService } from './image-generation-service'
import { TextGenerationService } from './text-generation-service'
import { UpscalingService } from './upscaling-service'
import { formatCost, formatTokenCount } from './usage-summary'
import { VideoGenerationService } from './video-generation-service'

/** The one way by which a generation leaves the Studio. */
export class GenerationOrchestrator {
  /**
   * The services can be reached directly, but a call made that way gets neither the completed
   * usage nor the refreshed lists that `generate` adds.
   */
  readonly imageService = new ImageGenerationService()
  readonly videoService = new VideoGenerationService()
  readonly audioService = new AudioGenerationService()
  readonly textService = new TextGenerationService()
  readonly upscalingService = new UpscalingService()

  /** The watch learns what cancels a clip while it is being made. */
  async generate(request: GenerationRequest, watch?: JobWatch): Promise<GenerationResult> {
    const answer = await this.#send(request, watch)
    rereadWhenOpened()
    // An answer without usage stays as it is; no cost is made up for it.
    const result = answer.usage ? { ...answer, usage: completeUsage(request, answer.usage) } : answer
    // Both are needed: a voice in the answer, and a model that makes voices.
    if (result.voiceId && voiceMakers.includes(request.settings.model)) await invalidateCustomVoices()
    const { type, entityType, universeId, projectId } = request
    // Text and upscaling refresh no entity lists here.
    if (['image', 'video', 'audio'].includes(type) && entityType && universeId) {
      await this.invalidateCache(entityType, universeId, projectId)
    }
    return result
  }

  cancelVideoGeneration(requestId: string, model: string): Promise<boolean> {
    return this.videoService.cancelVideoGeneration(requestId, model)
  }

  /** A result is there even when what shows it can't be refreshed. */
  async invalidateCache(entityType: string, universeId: string, projectId?: string): Promise<void> {
    const refresh = refreshers.get(entityType)
    // An unknown type stops here, before the universe is refreshed.
    if (!refresh) return
    try {
      // The three run one after another, so a failure in one skips those that follow it.
      await refresh(universeId, projectId)
      await invalidateUniverse(universeId)
      await invalidateUniverses()
    } catch (failure) {
      console.warn('Lists could not be refreshed after a generation:', failure)
    }
  }

  formatCost = formatCost
  formatTokenCount = formatTokenCount

  #send(request: GenerationRequest, watch?: JobWatch): Promise<GenerationResult> {
    switch (request.type) {
      case 'image':
        return this.imageService.generateImage(request)
      case 'video':
        return this.videoService.generateVideo(request, watch)
      case 'audio':
        return this.audioService.generateAudio(request)
      case 'upscale':
        // Thrown before a promise exists, but `generate` is async, so its caller still sees a
        // rejection.
        if (!request.imageUrl) throw new Error(text('Image URL is required for upscaling'))
        return this.upscalingService.upscaleImage(request)
      // What is left are the kinds of text, which need no case of their own.
      default:
        return this.textService.generateText(request)
    }
  }
}

/**
 * Built before `voiceMakers` and `refreshers` have their values. That works because they are read
 * only when a method runs; a constructor that used them would throw.
 */
export const orchestrator = new GenerationOrchestrator()

/**
 * Typed as plain strings so that `includes` takes whatever model name the settings hold.
 */
const voiceMakers: string[] = [VOICE_CLONE_MODEL, VOICE_DESIGN_MODEL, KLING_CREATE_VOICE_MODEL]

/**
 * Scenes and projects need a project id; without one only the universe's own lists are refreshed.
 * The `universe` entry does nothing itself, but must be there, or `invalidateCache` would return
 * before it refreshes the universe.
 */
const refreshers = new Map<string, (universeId: string, projectId?: string) => Promise<void> | undefined>([
  ['character', invalidateCharacters],
  ['place', invalidatePlaces],
  ['item', invalidateItems],
  ['scene', (universeId, projectId) => (projectId ? invalidateScenes(universeId, projectId) : undefined)],
  ['project', (universeId, projectId) => (projectId ? invalidateProject(universeId, projectId) : undefined)],
  ['universe', () => undefined],
])

/** Only the provider knows what these have cost. */
function isProviderPricedModel(model: string): boolean {
  const providers = /^(fal-ai\/|minimax\/|bytedance\/|mirelo-ai\/|openai\/|veed\/|marble-)/
  // The names in the list must match whole, while the pattern looks only at how a name begins.
  return providers.test(model) || ['kling-v4', 'kling/v4/reference-to-video', 'kling-v3'].includes(model)
}

function completeUsage({ type, settings }: GenerationRequest, usage: GenerationUsage): GenerationUsage {
  const { model } = settings
  // The requested model replaces one that the usage may name.
  const complete = { ...usage, model }
  // The cost of video and upscaling is passed on as reported, even when it is missing.
  if (type === 'video' || type === 'upscale') return complete
  if (type === 'image' || type === 'audio') {
    // A cost of 0 counts as missing here. For a model priced by its provider it is left alone, as
    // an estimate could be wrong.
    if (usage.cost || isProviderPricedModel(model)) return complete
    const estimate = type === 'image' ? calculateImageGenerationCost : calculateAudioGenerationCost
    return { ...complete, cost: estimate(model) }
  }
  const { cost, promptTokenCount, candidatesTokenCount } = usage
  return {
    ...complete,
    cost: cost ?? calculateTextGenerationCost(model, promptTokenCount, candidatesTokenCount),
  }
}
