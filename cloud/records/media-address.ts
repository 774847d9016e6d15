import { defaultStudioOrigin, mediaHost, objectStorageHost } from '@/settings/addresses'
import { mediaPrefixes } from './media-folder'

const ownHosts = ['127.0.0.1', 'localhost', mediaHost, new URL(defaultStudioOrigin).hostname]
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

  if (isOnHost(url, objectStorageHost)) {
    // The bucket's name and folders may stand before the key.
    return keyOf(segments.slice(segments.findIndex((segment) => prefixes.has(segment))))
  }
  if (!ownHosts.some((host) => isOnHost(url, host)) && url.protocol !== 'tembrel-studio:') return undefined
  if (segments[0] === 'api') segments.shift()
  const wrapped = /^(video|audio)-proxy$/.test(segments[0] ?? '') && url.searchParams.get('url')
  return wrapped ? storageKey(wrapped) : keyOf(segments)
}

const keyOf = ([prefix = '', ...rest]: string[]) =>
  prefixes.has(prefix) && rest.length > 0 ? [prefix, ...rest].join('/') : undefined

/** Whether an address lies on a host or on one below it, as buckets do. */
export const isOnHost = ({ hostname }: URL, host: string) => `.${hostname}`.endsWith(`.${host}`)
