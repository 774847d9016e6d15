/*
 * Keeps the session state of the page and shares it through a context. The provider checks on
 * mounting, every minute, on focus and on the changed event, and folds each answer that wasn't
 * superseded into the state. The cleared event signs out at once, without a request. Signing in
 * and out happen outside React and reach the provider only through these window events, sent once
 * the host or the service has finished.
 */
import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  type ReactNode,
} from 'react'
import { exchange } from '../api/exchange'
import { text } from '../language/text'
import type { DesktopAccount } from './desktop-bridges'
import {
  applyAnswer,
  askForSession,
  signedOut,
  startingState,
  type SessionAnswer,
  type SessionState,
  type SessionUser,
} from './session-check'

export const sessionChangedEvent = 'tembrel:session-changed'
export const sessionClearedEvent = 'tembrel:session-changed:cleared'

const checkInterval = 60_000
/**
 * Applies to one request, not to the whole check: each round of the loop gets a new limit.
 */
const checkLimit = 10_000

export interface DesktopSessionState extends SessionState {
  /** Checks the session now. Never rejects. */
  refresh: () => Promise<void>
  /** Lays changes over the shown user without asking the service; without changes, checks the session. */
  update: (changes?: Partial<SessionUser>) => Promise<void>
}

const SessionContext = createContext<DesktopSessionState | undefined>(undefined)

export function useDesktopSession() {
  const session = useContext(SessionContext)
  if (!session) throw new Error('The desktop session provider is missing.')
  return session
}

export function DesktopSessionProvider({ children }: { children: ReactNode }) {
  const [state, setState] = useState(startingState)
  // Its identity tells a check replaced by a newer one from a check that was merely aborted.
  const checkUnderWay = useRef<AbortController>(undefined)
  const newestCheck = useRef<Promise<void>>(undefined)

  const refresh = useCallback(() => {
    checkUnderWay.current?.abort()
    const check = new AbortController()
    checkUnderWay.current = check

    const run = async () => {
      let answer: SessionAnswer | undefined
      // No answer means that the service still starts. A request that rejects counts as "failed"
      // and so ends the loop.
      while (!answer) {
        answer = await askForSession(AbortSignal.any([check.signal, AbortSignal.timeout(checkLimit)]))
      }
      // A superseded check writes nothing: its answer may be older than what is shown.
      if (!check.signal.aborted) setState((held) => applyAnswer(held, answer))
      // Whoever waits for it is waiting for an outcome, which the next one brings.
      else if (checkUnderWay.current !== check) await newestCheck.current
    }
    // If B replaces A, A finds B's controller in place and waits for this promise. After a mere
    // abort the controller is still A's own, so A never waits for itself.
    newestCheck.current = run()
    return newestCheck.current
  }, [])

  const update = useCallback(
    async (changes?: Partial<SessionUser>) => {
      if (!changes) {
        await refresh()
        return
      }
      // While nobody is signed in there is no user to change, and the state stays as it is.
      setState((held) =>
        held.data ? { ...held, data: { ...held.data, user: { ...held.data.user, ...changes } } } : held,
      )
    },
    [refresh],
  )

  useEffect(() => {
    const check = () => void refresh()
    const clear = () => {
      // Otherwise a check under way could bring the ended session back.
      checkUnderWay.current?.abort()
      setState(signedOut)
    }
    check()
    const timer = setInterval(check, checkInterval)
    window.addEventListener('focus', check)
    window.addEventListener(sessionChangedEvent, check)
    window.addEventListener(sessionClearedEvent, clear)
    return () => {
      checkUnderWay.current?.abort()
      clearInterval(timer)
      window.removeEventListener('focus', check)
      window.removeEventListener(sessionChangedEvent, check)
      window.removeEventListener(sessionClearedEvent, clear)
    }
  }, [refresh])

  // An unchanged state keeps this object, so consumers don't render again.
  const value = useMemo(() => ({ ...state, refresh, update }), [state, refresh, update])
  return <SessionContext value={value}>{children}</SessionContext>
}

/** Signs in through the host; an ordinary browser goes to the service's own login page. */
export async function startDesktopSignIn() {
  const account: DesktopAccount | undefined = window.tembrelAccount
  if (!account) {
    window.location.assign('/login')
    return
  }
  await account.signIn()
  // Sent only after success, so that the new session shows without waiting for the next timed
  // check.
  window.dispatchEvent(new Event(sessionChangedEvent))
}

export async function signOut() {
  if (window.tembrelAccount) {
    await window.tembrelAccount.signOut()
  } else {
    const response = await exchange('/logout', { method: 'POST' })
    // Thrown before the event, so a failed sign-out leaves the shown session in place.
    if (!response.ok) throw new Error(text('Couldn’t sign out. Try again.'))
  }
  window.dispatchEvent(new Event(sessionClearedEvent))
}
