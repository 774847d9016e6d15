import { timingSafeEqual } from 'node:crypto'
import type { IncomingHttpHeaders } from 'node:http2'

/** Sent by the window with every request; no other program knows its value. */
export const runCookie = '__Host-run'

/** What to do with a request to the private origin: answer it, refuse it, or hold the window's very first. */
export type Entry = 'pass' | 'refuse' | 'hold'

/**
 * The origin listens on loopback, where any program of this machine can knock, and web pages can too.
 * Only the window itself passes.
 */
export function entryOf(headers: IncomingHttpHeaders, hosts: ReadonlySet<string>, secret: string): Entry {
  const host = headers[':authority'] ?? ''
  if (!hosts.has(host)) return 'refuse'
  if (headers.origin !== undefined && headers.origin !== `https://${host}`) return 'refuse'
  // A service worker would outlive its page and answer in the host's place.
  if (headers['service-worker'] === 'script') return 'refuse'

  const site = headers['sec-fetch-site']
  if (site !== undefined && site !== 'same-origin' && site !== 'none') return 'refuse'
  if (hasRunCookie(headers.cookie ?? '', secret)) return 'pass'

  // The window asks for its first page before it can be given the cookie.
  const isFirstPage =
    headers[':method'] === 'GET' && headers['sec-fetch-dest'] === 'document' && site === 'none'
  return isFirstPage ? 'hold' : 'refuse'
}

function hasRunCookie(header: string, secret: string): boolean {
  const expected = Buffer.from(`${runCookie}=${secret}`)
  return header
    .split('; ')
    .map((pair) => Buffer.from(pair))
    .some((pair) => pair.length === expected.length && timingSafeEqual(pair, expected))
}
