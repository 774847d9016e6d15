import type { CloudFetch, CloudSession } from '@/src/studio-protocol/cloud-session'
import { forwardStudioRequest } from '@/src/studio-protocol/forward-studio-request'
import type { StudioCloud } from '@/src/studio-protocol/studio-cloud'
import { studioPageOrigin } from '@/src/studio-protocol/studio-pages'
import { taskSlot } from '@/src/tasks/task-slot'
import { issuedSession, sessionCookieName, storeSession } from './session-cookie'
import { signInThroughBrowser } from './sign-in-through-browser'

interface SignInSurroundings {
  cloud: StudioCloud
  cookies: Pick<CloudSession['cookies'], 'set'>
  httpFetch: CloudFetch
  openBrowser: (address: string) => Promise<void>
  /** The session is stored: bring the Studio's window to the front. */
  onSignedIn: () => void
}

/** Signs a person in, one attempt at a time. Asked again, it opens the browser for the attempt that waits. */
export interface SignIn {
  readonly isPending: boolean
  signIn(): Promise<void>
  /** Ends a pending attempt and waits until it has closed everything. */
  cancel(): Promise<void>
}

export function signInOperation(surroundings: SignInSurroundings): SignIn {
  const slot = taskSlot()
  let attempt = Promise.resolve()
  /** What the browser was given for the attempt under way. */
  let address: string | undefined
  const openBrowser = (next: string) => {
    address = next
    return surroundings.openBrowser(next)
  }
  return {
    get isPending() {
      return slot.isTaken
    },
    async signIn() {
      if (!slot.isTaken) {
        address = undefined
        attempt = slot.run((signal) => signInOnce({ ...surroundings, openBrowser }, signal))
      } else if (address) {
        // Whoever asks again has lost the browser's tab.
        await surroundings.openBrowser(address)
      }
      return attempt
    },
    cancel: () => slot.cancel(),
  }
}

async function signInOnce(surroundings: SignInSurroundings, signal: AbortSignal): Promise<void> {
  const { cloud, cookies, httpFetch, openBrowser, onSignedIn } = surroundings
  const { studioOrigin } = cloud

  const probe = await forwardStudioRequest(
    new Request(`${studioPageOrigin}/api/desktop/session`, { signal }),
    cloud,
  )
  await probe.body?.cancel()
  const refusal = probeRefusal(probe)
  if (refusal) throw new Error(refusal)

  await signInThroughBrowser({
    studioOrigin,
    openBrowser,
    httpFetch,
    signal,
    async installCookie(setCookies) {
      const session = issuedSession(setCookies, sessionCookieName(studioOrigin))
      if (!session || signal.aborted) throw new Error('The desktop session was not issued.')
      await storeSession(session, studioOrigin, cookies)
    },
  })
  onSignedIn()
}

/** Why the service can't sign anyone in from here, or null when it can. A signed-in person may do so again. */
function probeRefusal(probe: Response): string | null {
  if (probe.status === 502)
    return 'Tembrel couldn’t reach the sign-in server. Check your connection and retry.'
  if (probe.headers.get('x-tembrel-desktop-auth') !== '1')
    return 'Desktop sign-in is unavailable on this server. Use the web login or connect to a desktop-enabled server.'
  return probe.ok || probe.status === 401 ? null : 'Desktop sign-in is temporarily unavailable.'
}
