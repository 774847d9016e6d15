/*
 * Carries a request to the service on the road that its traits call for. Address and options are
 * built once, so a second attempt sends the same request as the first. The recovery state comes
 * from the shared cloud object, which is how one rescued read steers the reads after it.
 */
import { limitedSignal } from '@/src/tasks/time-limit'
import type { CloudFetch, CloudRequest } from './cloud-session'
import { headersToCloud } from './forwarded-headers'
import { fetchWithHeaderDeadline, readWithRecovery } from './read-recovery'
import {
  checksJob,
  connectionFor,
  readsSplat,
  sessionCheckPath,
  splatRetryFlag,
  type RequestTraits,
} from './request-connection'
import type { StudioCloud } from './studio-cloud'
import { readJobResponse } from './whole-bodies'

/**
 * Covers the body as well as the headers, because nothing stops this timer once the reply has
 * begun.
 */
const sessionCheckLimitMs = 8000

/** Sends an accepted request to the same path of the service, over the connection for its kind. */
export async function sendToCloud(
  request: Request,
  traits: RequestTraits,
  body: CloudRequest['body'],
  cloud: StudioCloud,
): Promise<Response> {
  const { cloudFetch, retryRead, preparePostFetch, readRecovery, retryAfterMs = 2500 } = cloud
  const address = targetAddress(request, traits, cloud.studioOrigin)
  const options = cloudOptions(request, traits, body)
  const connection = connectionFor(traits, retryRead !== undefined, retryAfterMs)

  if (connection.kind === 'once') {
    // The connection is settled before the request goes out, and the cloud session serves where
    // none was prepared. A failure is passed on without another attempt, which could start the
    // same job twice.
    const chosen = (await preparePostFetch?.(address)) ?? cloudFetch
    return readJobResponse(chosen)(address, options)
  }

  if (connection.kind === 'direct first' && retryRead) {
    try {
      return await fetchWithHeaderDeadline(retryRead, address, options, connection.deadlineMs)
    } catch (error) {
      // When the page itself has given up, nobody waits for a second attempt. A reply with an
      // error status doesn't get here: it counts as an answer and is returned above.
      if (request.signal.aborted) throw error
      return cloudFetch(address, options)
    }
  }

  // The wrapper goes around each fetch and not around the final reply. So a JSON job body is read
  // within the attempt and its deadline, and one that breaks off still sends the read over the
  // other route.
  const reading = (fetch: CloudFetch) => (checksJob(traits) ? readJobResponse(fetch) : fetch)
  return connection.kind === 'recovered' && retryRead
    ? readWithRecovery(address, options, reading(cloudFetch), reading(retryRead), connection, readRecovery)
    : reading(cloudFetch)(address, options)
}

function targetAddress(request: Request, traits: RequestTraits, studioOrigin: string): string {
  const target = new URL(studioOrigin + traits.path + new URL(request.url).search)
  // Deleted from a fresh URL, so `traits.query` keeps the flag for `connectionFor`, which looks at
  // it later.
  if (readsSplat(traits)) target.searchParams.delete(splatRetryFlag)
  return target.href
}

function cloudOptions(request: Request, traits: RequestTraits, body: CloudRequest['body']): CloudRequest {
  const isSessionCheck = traits.path === sessionCheckPath
  // Without its flag a repeated splat has the same address as the damaged one, so a cached copy
  // could come back. A job's state changes from one check to the next.
  const mustBeFresh = isSessionCheck || readsSplat(traits) || checksJob(traits)
  return {
    method: traits.method,
    headers: headersToCloud(request.headers),
    body,
    duplex: 'half',
    credentials: 'include',
    redirect: 'manual',
    cache: mustBeFresh ? 'no-store' : 'default',
    signal: isSessionCheck ? limitedSignal(request.signal, sessionCheckLimitMs).signal : request.signal,
  }
}
