/*
 * Gives the settings that a new node starts with, by its kind. Groups of kinds share one object,
 * and the getter hands out a copy of it, or an empty object for a kind that has no entry.
 */
import { HUNYUAN_DEFAULT_FACE_COUNT } from '@/frontend/lib/making/models/models-3d'
import { maskBrush } from '../mask-settings'
import type { WorkflowNodeKind } from '../node-kinds'
import type { WorkflowNodeData } from '../workflow-graph'

type Settings = Partial<WorkflowNodeData>

/**
 * Holds the settings of all clip families side by side, so a node finds a value whichever model it
 * changes to. The values repeat the usual ones of the clip fields and have to change along with
 * them; the duration is a number here, which the length field reads as text.
 */
const clip = {
  videoDuration: 5,
  videoCfgScale: 0.7,
  klingTier: 'standard',
  seedanceMode: 'normal',
  seedanceResolution: '720p',
  seedanceAspectRatio: '16:9',
  seedanceDuration: 'auto',
  seedanceGenerateAudio: true,
  veo3AspectRatio: '16:9',
  veo3Duration: '8s',
  veedPreset: 'glass',
  veedResolutionTier: '1080_or_below',
}

const sound = { emotion: 'auto', audioFormat: 'mp3' }

/**
 * Sets both fields alike, as createWorkflowNode does for asset kinds.
 */
const library = (mediaType: 'image' | 'video' | 'audio') => ({ assetMediaType: mediaType, mediaType })

/**
 * The copy is shallow: worldImageUrls is the same array for each new node, so replace it rather
 * than push to it.
 */
const defaults: Partial<Record<WorkflowNodeKind, Settings>> = {
  text: { maxTokens: 800, reasoningEffort: 'low', verbosity: 'medium' },
  image: {
    imageNumImages: 1,
    imageAspectRatio: '16:9',
    imageSize: 'landscape_16_9',
    flux2Quality: 'standard',
    gptImage2Quality: 'high',
    nanoResolution: '1K',
    outputFormat: 'png',
    guidanceScale: 2.5,
    numInferenceSteps: 28,
    acceleration: 'regular',
  },
  image_mask: { imageMaskUrl: '', imageMaskDrawMode: 'paint', imageMaskBrushSize: maskBrush.usual },
  video: clip,
  lip_sync: clip,
  video_sound: clip,
  veed_subtitles: clip,
  video_upscaler: clip,
  voice: sound,
  video_to_audio: sound,
  audio: sound,
  image_upscale: { upscaleFactor: 2 },
  image_asset: library('image'),
  video_asset: library('video'),
  audio_asset: library('audio'),
  model_3d: {
    hunyuanGenerateType: 'Normal',
    hunyuanEnablePbr: false,
    hunyuanFaceCount: HUNYUAN_DEFAULT_FACE_COUNT,
    worldPromptMode: 'text',
    worldImageUrls: [],
  },
}

/** What a new node is set to, beside its model. */
export const getDefaultNodeSettings = (kind: WorkflowNodeKind): Settings => ({ ...defaults[kind] })
