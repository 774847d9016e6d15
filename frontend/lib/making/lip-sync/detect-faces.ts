/*
 * Asks the server for the faces in one picture of a film, two seconds in; an answer without
 * success gives an empty list, as a film without faces does.
 */
import { postAiJson } from '@/frontend/lib/api/post-ai-json'
import type { DetectedFace, DetectFacesRequest, DetectFacesResult } from './detected-face'

/** Empty when nobody is to be seen. */
export async function detectFaces(videoUrl: string, signal: AbortSignal): Promise<DetectedFace[]> {
  const body: DetectFacesRequest = { video_url: videoUrl, frame_time: 2 }
  const { success, faces } = await postAiJson<DetectFacesResult>('/api/detect-faces', body, {
    signal,
    timeLimit: 60_000,
  })
  return success ? faces : []
}
