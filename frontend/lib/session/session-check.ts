import { exchange } from '../api/exchange'
import { text } from '../language/text'

export interface SessionUser {
  id?: string
  email?: string
  name?: string
  image?: string
}

export interface DesktopSession {
  userId: string
  user: SessionUser
  isAdmin?: boolean
}

export interface SessionState {
  data?: DesktopSession
  /** "loading" only until the first check ends. */
  status: 'loading' | 'authenticated' | 'unauthenticated'
  /** A sentence for the login screen. */
  error?: string
  /** The service offers no sign-in from this application. */
  signInUnavailable: boolean
  emailSignInAvailable: boolean
}

export type SessionAnswer =
  | { kind: 'signed-in'; session: DesktopSession; emailSignIn: boolean }
  | { kind: 'signed-out'; emailSignIn?: boolean }
  | { kind: 'no-desktop-sign-in' }
  | { kind: 'failed' }

export const startingState: SessionState = {
  status: 'loading',
  signInUnavailable: false,
  emailSignInAvailable: false,
}

/** Gives nothing while the service still starts, which can take minutes: then it is to be asked again. */
export async function askForSession(signal: AbortSignal): Promise<SessionAnswer | undefined> {
  try {
    const response = await exchange('/api/desktop/session', { cache: 'no-store', signal })
    const { status, headers } = response
    if (headers.get('x-tembrel-starting') === '1') return undefined
    const emailSignIn = headers.get('x-tembrel-email-auth') === '1'
    if (status === 404 || (status === 401 && headers.get('x-tembrel-desktop-auth') !== '1')) {
      return { kind: 'no-desktop-sign-in' }
    }
    if (status === 401) return { kind: 'signed-out', emailSignIn }
    if (!response.ok) return { kind: 'failed' }
    const session = asSession(await response.json())
    return session ? { kind: 'signed-in', session, emailSignIn } : { kind: 'signed-out' }
  } catch {
    return { kind: 'failed' }
  }
}

/** Whether nobody knows yet if somebody is signed in: the first check is under way, or the service didn't answer it. */
export const isUnsettled = ({ status, error, signInUnavailable }: SessionState) =>
  status === 'loading' || (status === 'unauthenticated' && error !== undefined && !signInUnavailable)

/** The state after a check. What did not change stays the same object, so that nothing depending on it runs again. */
export function applyAnswer(held: SessionState, answer: SessionAnswer): SessionState {
  const next = stateAfter(held, answer)
  if (JSON.stringify(next) === JSON.stringify(held)) return held
  return sameText(next.data, held.data) ? { ...next, data: held.data } : next
}

/** The session was ended on this device. */
export function signedOut(held: SessionState): SessionState {
  return { ...held, data: undefined, status: 'unauthenticated', error: undefined }
}

function stateAfter(held: SessionState, answer: SessionAnswer): SessionState {
  if (answer.kind === 'signed-in') {
    return {
      ...held,
      data: answer.session,
      status: 'authenticated',
      error: undefined,
      signInUnavailable: false,
      // Heard while signed in, it gives the login screen after a sign-out its right button.
      emailSignInAvailable: answer.emailSignIn || held.emailSignInAvailable,
    }
  }
  if (answer.kind === 'signed-out') {
    return {
      ...signedOut(held),
      signInUnavailable: false,
      emailSignInAvailable: answer.emailSignIn ?? held.emailSignInAvailable,
    }
  }
  if (answer.kind === 'no-desktop-sign-in') {
    return {
      status: 'unauthenticated',
      signInUnavailable: true,
      emailSignInAvailable: false,
      error: text('Desktop sign-in is unavailable on this server. You can still sign in on the web.'),
    }
  }
  // No answer is no proof that the session ended: a signed-in person stays signed in.
  return {
    ...held,
    status: held.status === 'loading' ? 'unauthenticated' : held.status,
    error: text('Tembrel couldn’t check your session. Check your connection and retry.'),
  }
}

function asSession(body: unknown): DesktopSession | undefined {
  const session = body as Partial<DesktopSession> | null
  if (typeof session?.userId !== 'string' || !session.userId) return undefined
  return { ...session, userId: session.userId, user: session.user ?? {} }
}

function sameText(one: unknown, other: unknown) {
  return JSON.stringify(one) === JSON.stringify(other)
}
