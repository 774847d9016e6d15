/*
 * Divides requests by path. Those below `/api/` go to the service whatever their method; the rest
 * must be GET or HEAD and are answered from the build folder. A page route turns into index.html,
 * and other paths into a file name that has to stay inside the folder.
 */
import { readFile, stat } from 'node:fs/promises'
import { extname, isAbsolute, relative, resolve } from 'node:path'
import type { FileLoader } from './build-files'
import { forwardStudioRequest } from './forward-studio-request'
import type { StudioCloud } from './studio-cloud'
import { isStudioPagePath } from './studio-pages'

const rendererTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.avif': 'image/avif',
  '.gif': 'image/gif',
}

interface BuiltStudio {
  buildFolder: string
  /** Answers for files whose type isn't in the table above. */
  loadFile: FileLoader
}

/** Answers one request of `tembrel-studio://app`: a file of the built Studio, or the service's interface. */
export async function serveStudio(request: Request, studio: BuiltStudio & StudioCloud): Promise<Response> {
  const { pathname } = new URL(request.url)
  if (pathname.startsWith('/api/')) return forwardStudioRequest(request, studio)
  if (request.method !== 'GET' && request.method !== 'HEAD') return new Response(null, { status: 405 })
  try {
    // The leading slash must go, because `resolve` would take the name for an absolute path and
    // ignore the folder.
    const path = fileInside(studio.buildFolder, isStudioPagePath(pathname) ? 'index.html' : pathname.slice(1))
    return path ? await serveFile(path, request, studio.loadFile) : notFound()
  } catch {
    // Reached when the file is missing or can't be read. Without the `await` above, such a
    // rejection would escape this catch.
    return notFound()
  }
}

const notFound = () => new Response(null, { status: 404 })

function fileInside(folder: string, name: string): string | null {
  const path = resolve(folder, name)
  const inside = relative(folder, path)
  // An empty result is the folder itself, and an absolute one lies on another Windows drive. The
  // dots must be followed by a separator or the end, so `../secret.js` is refused while a file
  // named `..data` passes.
  return inside === '' || /^\.\.([/\\]|$)/.test(inside) || isAbsolute(inside) ? null : path
}

async function serveFile(path: string, request: Request, loadFile: FileLoader): Promise<Response> {
  const file = await stat(path)
  if (!file.isFile()) return notFound()
  const type = rendererTypes[extname(path)]
  // The lookup minds the case, so `a.PNG` goes to `loadFile` too.
  if (!type) return loadFile(path, request)

  const headers = {
    'content-type': type,
    'content-length': String(file.size),
    'x-content-type-options': 'nosniff',
  }
  return new Response(request.method === 'HEAD' ? null : await readFile(path), { headers })
}
