import { useLayoutEffect, useState, type ReactNode } from 'react'
import { useDesktopSession } from '../session/desktop-session'
import { removeLocalStorage } from '../session/device-storage'
import { clearPersistedQueryCache, persistQueryCacheForUser } from './query-persistence'

/** Keeps the query cache bound to the signed-in user. */
export function QueryCacheBinder({ children }: { children: ReactNode }) {
  const { status, data } = useDesktopSession()
  const [boundTo, setBoundTo] = useState<string>()
  const userKey = (status === 'authenticated' && (data?.user.id || data?.user.email)) || undefined

  useLayoutEffect(() => {
    if (status === 'loading') return
    if (userKey) {
      persistQueryCacheForUser(userKey)
    } else {
      clearPersistedQueryCache()
      // The assistant would otherwise reopen the last user's conversation.
      removeLocalStorage('agentConversationId')
    }
    // oxlint-disable-next-line react/set-state-in-effect -- the second render is the point: see below
    setBoundTo(userKey)
  }, [status, userKey])

  // Another user's screens wait until the cache is empty, or their first frame would show the last user's data.
  const isChangingUser = boundTo && userKey && boundTo !== userKey
  return isChangingUser ? null : children
}
