import { isGptImageModel } from '@/frontend/lib/making/models/gpt-image'
import type { PixelSize } from '@/frontend/lib/making/models/image-sizes'
import { getNanoBananaResolutionTier } from '@/frontend/lib/making/models/nano-banana'
import { getDefaultImageGenerationSettings, type ImageGenerationSettings } from './image-settings'

/**
 * What an edit is priced and asked for with: one picture in the shape of its source, and as fine. Its form chooses
 * only the model, so what was set for new pictures holds for those alone.
 */
export function settingsOfEdit(
  settings: ImageGenerationSettings,
  source?: PixelSize,
): ImageGenerationSettings {
  const { model, structuredPrompt, editMaskUrl, imageMaxCostUSD } = settings
  // Around a painted area this family keeps the picture as it is, unless it is told a size.
  const keepsSize = editMaskUrl !== '' && isGptImageModel(model)
  const resolution = source ? getNanoBananaResolutionTier(source) : '1K'
  return {
    ...getDefaultImageGenerationSettings(),
    model,
    structuredPrompt,
    editMaskUrl,
    // What a person is ready to pay holds for everything, and the price tells it.
    imageMaxCostUSD,
    flux2EditBackgroundImageUrl: settings.flux2EditBackgroundImageUrl,
    flux2EditCharacterImageUrls: settings.flux2EditCharacterImageUrls,
    flux2EditItemImageUrls: settings.flux2EditItemImageUrls,
    keepsShape: true,
    imageResolution: resolution === '8K' ? '4K' : resolution,
    imageSize: source && !keepsSize ? source : 'auto',
  }
}
