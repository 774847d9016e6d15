/*
 * Carries what a page knows of a scene or shot over into image settings. Both exported functions
 * take settings and return settings, changing nothing in place, so they can be chained. One sets
 * the shape of the frame; the other adds the shot's direction first and its reference pictures
 * after that.
 */
import { withImageModel } from '@/frontend/lib/making/generation-settings/image-rules'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import {
  applyFrameDirection,
  applyShotReferenceImages,
} from '@/frontend/lib/making/generations/frame-references'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { hasShotDirection, mergeImageDirection } from '@/frontend/lib/making/generations/shot-direction'
import { nearestRatio } from '@/frontend/lib/making/models/aspect-ratios'
import { isGptImageModel } from '@/frontend/lib/making/models/gpt-image'

/** The shape of the frame that a picture is for. */
export function withFrameShape(
  settings: ImageGenerationSettings,
  { imageAspectRatioPrefill: aspectRatio }: GenerationSceneData,
): ImageGenerationSettings {
  if (!aspectRatio) return settings
  // For a GPT image model, a ratio matched to '16:9' gives the size 'landscape_16_9'. Without a
  // match, or with another model, the present imageSize stays and just the ratio changes.
  const named = nearestRatio([...sizesByShape.keys()], aspectRatio)
  // This family makes sizes instead of shapes. For the others, a size tells how fine a picture is.
  const imageSize = isGptImageModel(settings.model) && named && sizesByShape.get(named)
  return { ...settings, aspectRatio, ...(imageSize && { imageSize }) }
}

const sizesByShape = new Map([
  ['1:1', 'square_hd'],
  ['3:4', 'portrait_4_3'],
  ['9:16', 'portrait_16_9'],
  ['4:3', 'landscape_4_3'],
  ['16:9', 'landscape_16_9'],
])

/** How the picture of a shot is directed, and whom it must show. */
export function withShotOfPage(
  settings: ImageGenerationSettings,
  { shotMetadataPrefill: shot, shotReferencePrefill: references = [] }: GenerationSceneData,
): ImageGenerationSettings {
  // References are applied to the directed settings, and applyFrameDirection runs last, when those
  // references are in place.
  const directed = hasShotDirection(shot) ? withDirection(settings, shot) : settings
  return references.length > 0
    ? applyFrameDirection(applyShotReferenceImages(directed, references))
    : directed
}

type Shot = NonNullable<GenerationSceneData['shotMetadataPrefill']>

function withDirection(settings: ImageGenerationSettings, shot: Shot): ImageGenerationSettings {
  // Blank values count as absent after trimming, so they don't overwrite what the settings hold.
  const model = shot.frame_generation_model?.trim()
  const imageSize = shot.frame_generation_image_size?.trim()
  const directed = {
    ...settings,
    structuredPrompt: mergeImageDirection(settings.structuredPrompt, shot),
    ...(imageSize && { imageSize }),
  }
  // The model is set last, so withImageModel receives the settings with the shot's prompt and size
  // already in them.
  return model ? withImageModel(directed, model) : directed
}
