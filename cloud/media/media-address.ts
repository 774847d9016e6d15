import { defaultStudioOrigin, mediaHost, objectStorageHost } from '@/settings/addresses'
import { mediaPrefixes } from './media-folder'

const ownHosts = new Set(['127.0.0.1', 'localhost', mediaHost, new URL(defaultStudioOrigin).hostname])
const prefixes: ReadonlySet<string> = new Set(mediaPrefixes)

/**
 * The stored form of a media address, so that two ways to write it compare equal: `/images/…` for a file
 * of the service; any other address stays as it is.
 */
export function normaliseMediaUrl(address: string): string {
  const key = storageKey(address)
  return key ? `/${key}` : address.trim()
}

/** `images/…` of whatever address leads to a file of the service. */
export function storageKey(address: string): string | undefined {
  const text = address.trim()
  if (text === '' || !URL.canParse(text, 'http://localhost')) return undefined
  const url = new URL(text, 'http://localhost')
  const segments = url.pathname.split('/').filter(Boolean)

  if (url.hostname === objectStorageHost) {
    // The bucket's name and folders may stand before the key.
    const start = segments.findIndex((segment) => prefixes.has(segment))
    return start === -1 ? undefined : segments.slice(start).join('/')
  }
  const isOwn = ownHosts.has(url.hostname) || url.protocol === 'tembrel-studio:'
  if (!isOwn && !url.hostname.endsWith('.localhost')) return undefined
  if (segments[0] === 'api') segments.shift()
  const wrapped = /^(video|audio)-proxy$/.test(segments[0] ?? '') && url.searchParams.get('url')
  if (wrapped) return storageKey(wrapped)
  return prefixes.has(segments[0] ?? '') && segments.length > 1 ? segments.join('/') : undefined
}
