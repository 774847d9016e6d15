import { extname } from 'node:path'
import { rangedFile } from './ranged-file'

/** Answers GET and HEAD for one file on disk. */
export type FileLoader = (path: string, request: Request) => Promise<Response>

const types: Record<string, string> = {
  '.glb': 'model/gltf-binary',
  '.ico': 'image/x-icon',
  '.json': 'application/json',
  '.mp4': 'video/mp4',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webm': 'video/webm',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
}

/** Loads the built Studio's clips, fonts and modules; clips can be read in parts. */
export const loadBuildFile: FileLoader = (path, request) =>
  rangedFile(request, path, {
    'content-type': types[extname(path)] ?? 'application/octet-stream',
    'x-content-type-options': 'nosniff',
  })
