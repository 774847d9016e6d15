/*
 * Covers both ends of making a 3D model: it picks the input address out of the image settings and
 * wraps the address of the result as media. Blank addresses count as missing in both.
 */
import type { ImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import type { GeneratedMedia } from './generated-output'
import type { GenerationResult } from './generation-request'

/** The picture that a 3D model is made from: the first that any field holds. */
export function getPrimary3DInputUrl(settings: ImageGenerationSettings): string {
  // The order is the priority: with `imageUrl` and `styleReferenceUrl` both filled, `imageUrl`
  // wins.
  const sources = [
    settings.imageUrl,
    settings.inputImageUrl,
    settings.imagePromptUrl,
    ...settings.worldImageUrls,
    settings.worldVideoUrl,
    settings.imageReferenceUrl,
    settings.styleReferenceUrl,
  ]
  return sources.map((source) => source.trim()).find(Boolean) ?? ''
}

export function to3DResultMedia({ url }: GenerationResult, entityType?: string): GeneratedMedia | undefined {
  const address = url?.trim()
  // Without an entity type the result is a 'glb'.
  return address ? { type: entityType === 'place' ? 'splat' : 'glb', urls: [address] } : undefined
}
