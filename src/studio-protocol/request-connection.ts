import { isBillingHandoff } from '@/src/browser-navigation/checkout-return'
import type { ReadDeadlines } from './read-recovery'

/** What decides about a request's road. */
export interface RequestTraits {
  method: string
  path: string
  query: URLSearchParams
  accept: string
  hasRange: boolean
}

export function traitsOf({ method, url, headers }: Request): RequestTraits {
  const { pathname: path, searchParams: query } = new URL(url)
  return { method, path, query, accept: headers.get('accept') ?? '', hasRange: headers.has('range') }
}

export type Connection =
  /** Over the best connection, exactly once: a lost reply may still mean that a job has started. */
  | { kind: 'once' }
  /** Over the cloud session, and over the direct route when that fails (or the other way round). */
  | ({ kind: 'recovered' } & ReadDeadlines)
  /** Over the direct route, and over the cloud session when that fails. */
  | { kind: 'direct first'; deadlineMs: number }
  | { kind: 'cloud' }

/** Which connection a request takes, and how long each attempt may wait for its headers. */
export function connectionFor(
  request: RequestTraits,
  hasDirectRoute: boolean,
  retryAfterMs: number,
): Connection {
  if (startsJob(request) || isBillingHandoff(request.method, request.path)) return { kind: 'once' }

  if (!hasDirectRoute) return { kind: 'cloud' }
  if (checksJob(request))
    return { kind: 'recovered', primaryMs: Math.min(2500, retryAfterMs), alternateMs: 7000 }
  if (readsSplat(request) && !request.hasRange && request.query.get(splatRetryFlag) === '1')
    return { kind: 'direct first', deadlineMs: 2 * retryAfterMs }
  if (!isRecoverableRead(request) && !inspectsClips(request)) return { kind: 'cloud' }
  return streamsMedia(request)
    ? { kind: 'recovered', primaryMs: 2 * retryAfterMs, alternateMs: 15_000 }
    : { kind: 'recovered', primaryMs: Math.min(1250, retryAfterMs), alternateMs: 4000 }
}

/** Set by the Studio when a splat arrived damaged. The service never sees it. */
export const splatRetryFlag = '__tembrel_spz_retry'

export const sessionCheckPath = '/api/desktop/session'

const generationStarts = new Set([
  '/api/ai/generate-image',
  '/api/ai/generate-video',
  '/api/ai/generate-audio',
])
const cutExport = /^\/api\/universes\/[^/]+\/movies\/[^/]+\/cuts\/[^/]+\/export(\/status|\/quote)?$/
const clipInspection =
  /^\/api\/universes\/[\da-f-]+\/movies\/[\da-f-]+\/storyboards\/[\da-f-]+\/clip-batches\/inspect$/i
const mediaFiles =
  /^\/api\/(images|videos|audios|splats|models)\/|^\/api\/(video|audio)-proxy$|\/download\/?$/
/** Reading these may change something, or never end. */
const unrepeatable = /\/(auth|authorize|callback|connect|disconnect|login|logout|stream)(\/|$)/i

export function startsJob({ method, path }: RequestTraits): boolean {
  if (method !== 'POST') return false
  return generationStarts.has(path) || (cutExport.test(path) && path.endsWith('/export'))
}

export function checksJob({ method, path }: RequestTraits): boolean {
  if (method !== 'GET') return false
  return (
    /^\/api\/ai\/generations\/[\da-f-]+$/i.test(path) || (cutExport.test(path) && !path.endsWith('/export'))
  )
}

export function readsSplat({ method, path }: RequestTraits): boolean {
  return method === 'GET' && path.startsWith('/api/splats/')
}

export function inspectsClips({ method, path }: RequestTraits): boolean {
  return method === 'POST' && clipInspection.test(path)
}

function streamsMedia({ path, hasRange }: RequestTraits): boolean {
  return hasRange || mediaFiles.test(path)
}

function isRecoverableRead({ method, path, accept }: RequestTraits): boolean {
  return method === 'GET' && !unrepeatable.test(path) && !accept.includes('text/event-stream')
}
