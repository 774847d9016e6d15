import { defaultStudioOrigin, mediaHost, objectStorageHost } from '@/settings/addresses'

/**
 * Media are stored under addresses of several forms: storage keys (`images/a.png`), paths, addresses on the
 * media host and in the object storage behind it. Only requests to the Studio's own origin carry the session,
 * so whatever is shown is first mapped to a route below `/api`.
 */

const storagePath = /^\/(temp|inbox|voices|images|videos|audios|models|splats)\/./
const storageKey = /^(images|videos|audios|models|splats|inbox|voices)\//
const videoFile = /\.(mp4|webm|mov|avi)$/i
const audioFile = /\.(mp3|wav|m4a|ogg|flac)$/i

/** Serve files without `/api` as well; the local ones are a service under development. */
export const mediaServers: ReadonlySet<string> = new Set([mediaHost, 'localhost:8080', '127.0.0.1:8080'])

export function toProxyMediaUrl(address: string): string {
  if (!address || address.startsWith('/api/')) return address
  if (storageKey.test(address)) return `/api/${address}`
  return routeOf(address) ?? routeOfObject(address) ?? routeOfServedFile(address) ?? address
}

export function normalizeMediaUrl(address: string | null | undefined): string {
  return toProxyMediaUrl(address?.trim() ?? '')
}

export function toProxyMediaUrlForKind(address: string, kind: string): string {
  return kind === 'model_3d' || kind === 'splat_3d' ? toProxy3DMediaUrl(address) : toProxyMediaUrl(address)
}

export function toProxy3DMediaUrl(address: string): string {
  const route = toProxyMediaUrl(address)
  const key = storageKeyOf3D(address)
  return key && !route.startsWith('/api/') ? `/api/${key}` : route
}

/** `models/…` or `splats/…`, or the address itself when it leads to neither. */
export function to3DStorageKey(address: string): string {
  return storageKeyOf3D(address) ?? address
}

export function storageKeyToProxyUrl(address: string): string {
  return storageKey.test(address) || /^(\/|http)/.test(address) ? toProxyMediaUrl(address) : address
}

export function voicePreviewUrl(address: string | null | undefined): string {
  const preview = normalizeMediaUrl(address)
  return preview.includes('/voices/') ? preview : ''
}

/** The address that a video or audio proxy address stands for. */
export function originalMediaUrl(address: string): string {
  if (!/(video|audio)-proxy/.test(address)) return address
  return parsed(address, defaultStudioOrigin)?.searchParams.get('url') ?? address
}

export function originalMediaUrls<Media extends { url: string }>(media: readonly Media[]): Media[] {
  return media.map((item) => ({ ...item, url: originalMediaUrl(item.url) }))
}

/** The path under which a file is stored, `/images/…`, without the version that a shown address carries. */
export function toStoredMediaPath(address: string): string {
  const original = originalMediaUrl(address.trim())
  const path = toProxyMediaUrl(original).replace(/^\/api|[?#].*/g, '')
  return storagePath.test(path) ? path : original
}

interface PlayableTimeline {
  tracks?: readonly { clips?: readonly { mediaUrl?: string }[] }[]
}

/** The timeline with every clip's file at an address that can be played. */
export function proxyCutCompositionUrls<Timeline extends PlayableTimeline>(timeline: Timeline): Timeline {
  if (!timeline.tracks) return timeline
  const tracks = timeline.tracks.map((track) => ({
    ...track,
    clips: (track.clips ?? []).map((clip) =>
      clip.mediaUrl ? { ...clip, mediaUrl: toProxyMediaUrl(clip.mediaUrl) } : clip,
    ),
  }))
  return { ...timeline, tracks }
}

const routeOf = (path: string) => (storagePath.test(path) ? `/api${path}` : undefined)

/** A file of the object storage. Those outside the media folders are fetched by the service itself. */
function routeOfObject(address: string): string | undefined {
  // Some records name the storage without a protocol.
  const url = parsed(address.replace(/^(\/\/)?(?=[^/:]+\/)/, 'https://'))
  if (!url || !`.${url.host}`.endsWith(`.${objectStorageHost}`)) return undefined
  const { pathname, search, hash } = url
  if (/^\/(inbox|voices|temp|videos|audios)\//.test(pathname)) return `/api${pathname}${search}${hash}`
  if (pathname.includes('/videos/') || videoFile.test(address)) return proxied('video', address)
  if (pathname.includes('/audios/') || audioFile.test(address)) return proxied('audio', address)
  const key = /\/(images|models|splats)\/.+/.exec(pathname)?.[0]
  return key && `/api${key}`
}

const proxied = (medium: string, address: string) => `/api/${medium}-proxy?url=${encodeURIComponent(address)}`

function routeOfServedFile(address: string): string | undefined {
  const url = parsed(address)
  if (!url) return undefined
  const { origin, host, username, password, pathname, search, hash } = url
  const isStudioRoute =
    origin === defaultStudioOrigin && !username && !password && pathname.startsWith('/api/')
  if (!isStudioRoute && !mediaServers.has(host)) return undefined
  return routeOf(pathname.replace(/^\/api/, '') + search + hash)
}

function storageKeyOf3D(address: string): string | undefined {
  const path = parsed(address, `https://${mediaHost}`)?.pathname ?? address
  return /\/((models|splats)\/.+)/.exec(path)?.[1]
}

const parsed = (address: string, base?: string) =>
  URL.canParse(address, base) ? new URL(address, base) : undefined
