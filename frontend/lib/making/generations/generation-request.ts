import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { TextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'

export const TEXT_GENERATION_TYPES = ['name', 'description', 'title', 'content'] as const
export type TextGenerationType = (typeof TEXT_GENERATION_TYPES)[number]

export const isTextType = (type: string): type is TextGenerationType =>
  (TEXT_GENERATION_TYPES as readonly string[]).includes(type)

export type GenerationType = 'image' | 'video' | 'audio' | 'upscale' | TextGenerationType

/** `gallery`, `gallery_3d`, `profile`, `scene` …: free text for the service. */
export type GenerationPurpose = string

export interface RequestScope {
  prompt: string
  /** The template that the prompt came from. */
  promptTemplateKey?: string
  entityType?: string
  entityId?: string
  universeId?: string
  projectId?: string
  purpose?: GenerationPurpose
  /** Whether the results belong to the gallery of that entity. */
  joinsGallery?: boolean
  genre?: string
  context?: string
}

/** Lets the service recall what the world's canon says. */
export interface GenerationMemoryScope {
  enabled: true
  actor: { type: 'editor' }
  task: string
  scope: {
    universeId: string
    projectId?: string
    chapterId?: string
    sceneId?: string
    characterIds?: string[]
    placeIds?: string[]
    itemIds?: string[]
  }
  asOfChapter?: number
}

export interface ImageGenerationRequest extends RequestScope {
  type: 'image'
  settings: ImageGenerationSettings
  memory?: GenerationMemoryScope
  contextPackageId?: string
}

export interface VideoGenerationRequest extends RequestScope {
  type: 'video'
  settings: VideoGenerationSettings
}

export interface AudioGenerationRequest extends RequestScope {
  type: 'audio'
  settings: AudioGenerationSettings
}

export interface UpscaleGenerationRequest extends RequestScope {
  type: 'upscale'
  imageUrl: string
  settings: Pick<UpscalingSettings, 'model' | 'upscaleFactor'>
}

export interface TextGenerationRequest extends RequestScope {
  type: TextGenerationType
  settings: TextGenerationSettings
  memory?: GenerationMemoryScope
}

export type GenerationRequest =
  | ImageGenerationRequest
  | VideoGenerationRequest
  | AudioGenerationRequest
  | UpscaleGenerationRequest
  | TextGenerationRequest

export interface GenerationUsage {
  model?: string
  /** In US dollars. */
  cost?: number
  tokens?: number
  promptTokenCount?: number
  candidatesTokenCount?: number
  totalTokenCount?: number
  timestamp?: string
}

/** What every generation endpoint answers. A job that still runs is `generating`. */
export interface GenerationResult {
  url?: string
  urls?: string[]
  videoUrl?: string
  video_url?: string
  audioUrl?: string
  audio_url?: string
  text?: string
  /** The same by its older name. */
  content?: string
  /** A voice that was made, and its sample. */
  voiceId?: string
  previewUrl?: string
  /** Cancels a clip while it is made. */
  requestId?: string
  generationId?: string
  status?: string
  /** `ready`, or that the file is made but not stored yet. */
  storageStatus?: string
  message?: string
  usage?: GenerationUsage
}
