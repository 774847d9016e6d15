/*
 * Opens the hosted Studio in a single window and gives it the sign-in cookie from the host's
 * session. The cookie is read when the window is built, and startAgain reads it anew for a window
 * that is already open.
 */
import { openWebWindow } from '@/shell/web-window'
import { sessionCookieName } from '@/src/browser-auth/session-cookie'
import type { Host } from './host'
import { soleWindow } from './sole-window'

/** The web Studio in a window of its own, signed in as the person is here. */
export function webStudio(
  { cloud, session, windowPlatform, downloads }: Host,
  visited: (address: string) => void,
  closed: () => void,
) {
  const { studioOrigin } = cloud
  const address = `${studioOrigin}/studio`
  // The closing slash keeps out a host whose name merely begins with the Studio's, since
  // startsWith compares text and not origins.
  const isOnStudio = (page: string) => page.startsWith(`${studioOrigin}/`)

  const window = soleWindow(
    async () =>
      openWebWindow(
        {
          address,
          cookies: await sessionCookies(),
          size: { width: 1400, height: 900 },
          minimumSize: { width: 600, height: 550 },
          background: '#151618',
          navigation: { allows: isOnStudio, leave: () => {} },
          bridge: { objects: {}, answer: () => Promise.resolve(), shortcuts: {} },
          downloads,
          moved: visited,
          crashed: () => {},
        },
        windowPlatform,
      ),
    closed,
  )

  async function sessionCookies() {
    const name = sessionCookieName(studioOrigin)
    const stored = await session.cookies.get({ url: studioOrigin, name })
    return stored.map(({ value, secure, httpOnly }) => ({
      url: studioOrigin,
      name,
      value,
      secure,
      httpOnly,
      sameSite: 'Lax' as const,
    }))
  }

  return {
    window,
    /** Shows the Studio of the person who has just signed in. */
    async startAgain() {
      // The cookie is set before the page is shown, as a request made earlier would still carry
      // the former sign-in. Without an open window the optional call skips even reading the
      // cookies.
      await window.opened?.setCookies(await sessionCookies())
      await window.show(address)
    },
  }
}
