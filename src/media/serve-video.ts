/*
 * Answers GET and HEAD through rangedFile and other methods with 405; no-store keeps browsers from
 * caching a preview.
 */
import { rangedFile } from '@/src/studio-protocol/ranged-file'

/** Answers one request for a preview's file. */
export async function serveVideo(request: Request, path: string): Promise<Response> {
  if (request.method !== 'GET' && request.method !== 'HEAD') return new Response(null, { status: 405 })
  return rangedFile(request, path, { 'content-type': 'video/mp4', 'cache-control': 'no-store' })
}
