import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { GeneratedMedia } from './generated-output'
import type { GenerationResult } from './generation-request'

const firstFilled = (addresses: readonly string[]) =>
  addresses.map((address) => address.trim()).find(Boolean) ?? ''

/** The picture that a 3D model is made from: the first that any field for one picture holds. */
export function get3DSourceImageUrl(settings: ImageGenerationSettings): string {
  const { imageUrl, inputImageUrl, imagePromptUrl, imageReferenceUrl, styleReferenceUrl } = settings
  return firstFilled([imageUrl, inputImageUrl, imagePromptUrl, imageReferenceUrl, styleReferenceUrl])
}

/** What a 3D model or a place's world is made from. */
export function getPrimary3DInputUrl(settings: ImageGenerationSettings): string {
  const { imageUrl, inputImageUrl, imagePromptUrl, worldImageUrls, worldVideoUrl } = settings
  return (
    firstFilled([imageUrl, inputImageUrl, imagePromptUrl, ...worldImageUrls, worldVideoUrl]) ||
    get3DSourceImageUrl(settings)
  )
}

export function to3DResultMedia({ url }: GenerationResult, entityType?: string): GeneratedMedia | undefined {
  const address = url?.trim()
  return address ? { type: entityType === 'place' ? 'splat' : 'glb', urls: [address] } : undefined
}
