import { join } from 'node:path'
import { rangedFile } from '@/src/studio-protocol/ranged-file'
import type { LocalOriginal } from './local-original'
import { serveVideo } from './serve-video'

const localMediaOrigin = 'tembrel-studio://workspace'
export const localMediaPage = `${localMediaOrigin}/index.html`

const previewPath = (id: string) => `/preview/${id}.mp4`
export const previewAddress = (id: string) => localMediaOrigin + previewPath(id)

const pageFiles: Record<string, string> = {
  '/index.html': 'text/html; charset=utf-8',
  '/workspace.js': 'text/javascript; charset=utf-8',
  '/workspace.css': 'text/css; charset=utf-8',
}

/** Answers one request of the local media page: its own three files, or the preview of the opened video. */
export async function serveLocalMedia(
  request: Request,
  pageFolder: string,
  original: LocalOriginal | null,
): Promise<Response> {
  try {
    const { pathname } = new URL(request.url)
    const type = Object.hasOwn(pageFiles, pathname) ? pageFiles[pathname] : undefined
    if (type) return await rangedFile(request, join(pageFolder, pathname), { 'content-type': type })
    if (original?.preview && pathname === previewPath(original.id))
      return await serveVideo(request, original.preview.path)
  } catch {
    // A file that can't be read is answered like one that doesn't exist.
  }
  return new Response(null, { status: 404 })
}
