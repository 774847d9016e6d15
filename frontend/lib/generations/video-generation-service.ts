/*
 * Orders a video through the base class, which yields a result, and asks for a running one to be
 * stopped through `fetchWithTimeout`, which is reduced to yes or no.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { GenerationResult, VideoGenerationRequest } from './generation-request'
import { GenerationServiceBase } from './generation-service'
import { videoRequestBody } from './video-request-body'

export class VideoGenerationService extends GenerationServiceBase {
  async generateVideo(request: VideoGenerationRequest): Promise<GenerationResult> {
    return this.makeRequest('/api/ai/generate-video', videoRequestBody(request), 600_000)
  }

  /** Whether the service has taken the order to stop. */
  async cancelVideoGeneration(requestId: string, model: string): Promise<boolean> {
    const body = { requestId, model }
    // A rejected call becomes `false` instead of an error, so callers have to look at the answer.
    return fetchWithTimeout('/api/ai/cancel-video', { method: 'POST', body }, 60_000).then(
      () => true,
      () => false,
    )
  }
}
