import { browserHosts } from '@/settings/addresses'
import type { CloudFetch } from '@/src/studio-protocol/cloud-session'
import { limitedSignal } from '@/src/tasks/time-limit'
import { desktopNavigation } from './desktop-navigation'

export type RedirectReader = (address: string, options: { signal: AbortSignal }) => Promise<Response>

const authorizationHosts: Record<string, string[]> = {
  youtube: [browserHosts.accountSignIn],
  tiktok: [browserHosts.tiktok, browserHosts.tiktokAuthorization],
}

/**
 * Opens the provider's authorization page in the system browser. The service may answer with a page of
 * the Studio instead (the account is already connected): that address is returned, to be shown here.
 */
export async function startDesktopSocial(
  socialAddress: string,
  studioOrigin: string,
  readRedirect: RedirectReader,
  openBrowser: (address: string) => Promise<void>,
): Promise<string | null> {
  const { signal, stopTimer } = limitedSignal(null, 10_000)
  const reply = await readRedirect(socialAddress, { signal }).finally(stopTimer)

  const location = reply.headers.get('location')
  const isRedirect = reply.status >= 300 && reply.status < 400
  const target =
    isRedirect && location && URL.canParse(location, studioOrigin)
      ? desktopNavigation(new URL(location, studioOrigin).href, studioOrigin)
      : null
  if (target && 'studio' in target) return target.studio
  if (!target || !('external' in target)) throw new Error('Could not open the provider authorization page.')

  const provider = new URL(socialAddress).pathname.split('/')[3] ?? ''
  if (!authorizationHosts[provider]?.includes(new URL(target.external).host))
    throw new Error('The provider authorization address was unexpected.')
  await openBrowser(target.external)
  return null
}

/** Reads where the service redirects to, without going there. */
export function getProviderRedirect(cloudFetch: CloudFetch): RedirectReader {
  return async (address, { signal }) => {
    const reply = await cloudFetch(address, { credentials: 'include', redirect: 'manual', signal })
    await reply.body?.cancel()
    const location = reply.headers.get('location')
    if (reply.status < 300 || reply.status >= 400 || !location)
      throw new Error('The provider did not return a redirect.')
    return new Response(null, { status: reply.status, headers: { location } })
  }
}
