import { sessionCookieName } from '@/src/browser-auth/session-cookie'
import type { CloudFetch, CloudSession } from './cloud-session'
import type { PreparePostFetch } from './studio-cloud'

interface DirectConnection {
  address: string
  cookie: string | null
}

/**
 * The route to the service beside the cloud session: the host's own HTTP client, on a direct
 * connection, carrying the session cookie itself. It exists only where no proxy is set.
 */
export function directStudio(
  studioOrigin: string,
  session: Pick<CloudSession, 'resolveProxy' | 'cookies'>,
  httpFetch: CloudFetch,
): { retryCloudRead: CloudFetch; preparePostFetch: PreparePostFetch } {
  const studio = new URL(studioOrigin)

  async function directCloudSession(address: string): Promise<DirectConnection | null> {
    if (studio.protocol !== 'https:' || new URL(address).origin !== studio.origin) return null
    if ((await session.resolveProxy(address)) !== 'DIRECT') return null

    const stored = await session.cookies.get({ url: address, name: sessionCookieName(studioOrigin) })
    // A cookie that other hosts of the domain could have set is no credential.
    const own = stored.find(
      (cookie) => cookie.secure && cookie.httpOnly && cookie.hostOnly && cookie.domain === studio.hostname,
    )
    return { address, cookie: own ? `${own.name}=${own.value}` : null }
  }

  const fetchDirectStudio =
    ({ address, cookie }: DirectConnection): CloudFetch =>
    (_, options = {}) => {
      const headers = new Headers(options.headers)
      if (cookie) headers.set('cookie', cookie)
      if (headers.has('range')) headers.set('accept-encoding', 'identity')
      return httpFetch(address, {
        ...options,
        headers,
        credentials: 'omit',
        redirect: 'manual',
        cache: 'no-store',
      })
    }

  return {
    async retryCloudRead(address, options) {
      const connection = await directCloudSession(address)
      if (!connection) throw new Error('The Studio connection could not be retried directly.')
      return fetchDirectStudio(connection)(address, options)
    },

    async preparePostFetch(address) {
      const connection = await directCloudSession(address).catch(() => null)
      return connection?.cookie ? fetchDirectStudio(connection) : null
    },
  }
}
