import { extname } from 'node:path'
import { mediaHost, objectStorageHost } from '@/settings/addresses'
import type { CutSource } from './list-cut-sources'

export interface SourceRequest {
  /** Always on the Studio's own origin, the only one that ever gets the person's session. */
  address: string
  extension: string
}

const mediaHosts = new Set([mediaHost, objectStorageHost])

const mediaTypes = [
  { folder: /^\/(api\/)?(videos|audios)\//, extensions: /^\.(mp4|mov|webm|m4a|mp3|wav|aac)$/ },
  { folder: /^\/(api\/)?images\//, extensions: /^\.(png|jpg|jpeg|webp)$/ },
]

/** Where a source of a Cut is downloaded from. Its address comes from outside. */
export function sourceRequest({ url, sourceStatus }: CutSource, studioOrigin: string): SourceRequest {
  if (sourceStatus === 'missing_source' || typeof url !== 'string')
    throw new Error('A Cut source is missing. Relink the original or repair it in Studio.')

  const source = URL.canParse(url, studioOrigin) ? new URL(url, studioOrigin) : null
  const isTrusted =
    source?.origin === studioOrigin || (source?.protocol === 'https:' && mediaHosts.has(source.host))
  const path = source?.pathname ?? ''
  const extension = extname(path).toLowerCase()
  const isMedia = mediaTypes.some((type) => type.folder.test(path) && type.extensions.test(extension))
  if (!isTrusted || !isMedia)
    throw new Error('A Cut source needs a local original or a supported Studio media file.')
  return { address: studioOrigin + (path.startsWith('/api/') ? path : `/api${path}`), extension }
}
