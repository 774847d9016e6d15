import { useDesktopSession } from './desktop-session'

/** Holds requests back while nobody is signed in. A page may ask for one all the same. */
export function useSessionGate() {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return {
    isSignedIn,
    requireSignedIn: (action: string) => {
      if (!isSignedIn) throw new Error(`Please sign in to ${action}`)
    },
  }
}
