/*
 * Sends orders for clips and asks for running ones to be stopped. Before an order goes out, its
 * settings are adjusted to what the model can do, and the body is built from the adjusted settings
 * rather than from those of the form.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { settleClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import { settleClipShape } from '@/frontend/lib/making/generation-settings/clip-shape'
import { readVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import type { GenerationResult, VideoGenerationRequest } from './generation-request'
import { GenerationServiceBase, type JobWatch } from './generation-service'
import { videoRequestBody } from './video-request-body'

export class VideoGenerationService extends GenerationServiceBase {
  async generateVideo(request: VideoGenerationRequest, watch?: JobWatch): Promise<GenerationResult> {
    // The length is settled first, by the model capabilities known at this moment, and the shape
    // is then settled on that result.
    const settings = settleClipShape(settleClipLength(request.settings, readVideoModelCapabilities()))
    const body = videoRequestBody({ ...request, settings })
    return this.makeRequest('/api/ai/generate-video', body, 600_000, watch)
  }

  /** Whether the service has taken the order to stop. */
  async cancelVideoGeneration(requestId: string, model: string): Promise<boolean> {
    // The content of the answer is ignored, and any failure becomes `false`, so a caller needs no
    // error handling of its own.
    const body = { requestId, model }
    return fetchWithTimeout('/api/ai/cancel-video', { method: 'POST', body }, 60_000).then(
      () => true,
      () => false,
    )
  }
}
