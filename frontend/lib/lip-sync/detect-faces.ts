/*
 * Asks the service for the faces in a video at one given `frame_time`, and lets the caller break
 * off through `signal`.
 */
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import type { DetectedFace, DetectFacesRequest, DetectFacesResult } from './detected-face'

/** Empty when nobody is to be seen. */
export async function detectFaces(videoUrl: string, signal: AbortSignal): Promise<DetectedFace[]> {
  const body: DetectFacesRequest = { video_url: videoUrl, frame_time: 2 }
  const request = { method: 'POST', body, signal }
  const { success, faces } = await fetchWithTimeout<DetectFacesResult>('/api/detect-faces', request, 60_000)
  // An answer without `success` gives an empty list too, while a request that throws reaches the
  // caller.
  return success ? faces : []
}
