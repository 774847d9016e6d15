import type { CloudSession } from '@/src/studio-protocol/cloud-session'

const lifetimeSeconds = 12 * 60 * 60

export function sessionCookieName(studioOrigin: string): string {
  return studioOrigin.startsWith('https:') ? '__Secure-next-auth.session-token' : 'next-auth.session-token'
}

/** The session's value among the `Set-Cookie` headers of a reply, or null. */
export function issuedSession(setCookies: string[], cookieName: string): string | null {
  const issued = setCookies.find((header) => header.startsWith(`${cookieName}=`))
  return issued?.slice(cookieName.length + 1).split(';', 1)[0] || null
}

/**
 * Keeps the session in the cloud session. Only the value is taken from the service; without a domain
 * the cookie belongs to the Studio's own host alone.
 */
export async function storeSession(
  value: string,
  studioOrigin: string,
  cookies: Pick<CloudSession['cookies'], 'set'>,
): Promise<void> {
  await cookies.set({
    url: studioOrigin,
    name: sessionCookieName(studioOrigin),
    value,
    httpOnly: true,
    secure: studioOrigin.startsWith('https:'),
    sameSite: 'lax',
    path: '/',
    expirationDate: Math.floor(Date.now() / 1000) + lifetimeSeconds,
  })
}
