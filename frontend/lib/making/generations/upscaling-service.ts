/*
 * Orders an enlarged version of a picture. The request is first turned into a plain body by a
 * function outside the class, so the body can be built without sending anything; the class then
 * passes it to the request method that it inherits.
 */
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { mediaHost } from '@/settings/addresses'
import type { GenerationResult, UpscaleGenerationRequest } from './generation-request'
import { GenerationServiceBase } from './generation-service'
import { sentPlaces } from './sent-purpose'

export class UpscalingService extends GenerationServiceBase {
  async upscaleImage(request: UpscaleGenerationRequest): Promise<GenerationResult> {
    return this.makeRequest('/api/ai/upscale-image', upscaleRequestBody(request), 300_000)
  }
}

/**
 * A path such as `/api/images/a.png` becomes `/images/a.png` on the media host, while any other
 * address is only trimmed. An empty model name falls back to the crystal upscaler, just as a
 * missing one does.
 */
export function upscaleRequestBody(request: UpscaleGenerationRequest) {
  const { imageUrl, settings, entityType, universeId = '', projectId, entityId } = request
  return {
    // The model fetches the picture itself, and knows no page of ours.
    image_url: imageUrl.trim().replace(/^\/api\/images\//, `https://${mediaHost}/images/`),
    entityType,
    universeId,
    projectId,
    entityId,
    result_places: sentPlaces(request),
    model: settings.model || CRYSTAL_UPSCALER_MODEL,
    upscale_factor: settings.upscaleFactor,
  }
}
