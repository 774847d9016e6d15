import { objectStorageHost } from '@/settings/addresses'
import { mediaServers, toProxyMediaUrl } from './media-urls'

/** Where a stored sound can be played and read: an address on this page's own origin, wherever there is one. */
export function resolveAudioUrl(address: string): string {
  const route = cloudAudioPath(address) ?? storageProxyPath(address) ?? toProxyMediaUrl(address)
  return route.startsWith('/api/') ? new URL(route, location.origin).href : route
}

/** The route to a sound or voice of the media host. Without the fragment, which could cut the sound. */
export function cloudAudioPath(address: string): string | undefined {
  if (!URL.canParse(address)) return undefined
  const { host, pathname, search } = new URL(address)
  const file = /^(?:\/api)?(\/(?:audios|voices)\/.+)/.exec(pathname)?.[1]
  return file && mediaServers.has(host) ? `/api${file}${search}` : undefined
}

function storageProxyPath(address: string): string | undefined {
  if (!URL.canParse(address)) return undefined
  const isStored = `.${new URL(address).host}`.endsWith(`.${objectStorageHost}`)
  return isStored ? `/api/audio-proxy?url=${encodeURIComponent(address)}` : undefined
}
