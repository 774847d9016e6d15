import { useLayoutEffect, useState, type ReactNode } from 'react'
import { useDesktopSession } from '../session/desktop-session'
import { removeStoredUnder } from '../session/device-storage'
import { clearPersistedQueryCache, persistQueryCacheForUser } from './query-persistence'

/** What a person leaves on the device besides the cache: names and pictures of their work, their last conversation. */
const personalEntries = ['agentConversationId', 'tembrel-recent-work', 'tembrel:video-keyframes:']

/** Keeps the query cache bound to the signed-in user. */
export function QueryCacheBinder({ children }: { children: ReactNode }) {
  const { status, data } = useDesktopSession()
  const [boundTo, setBoundTo] = useState<string>()
  const userKey = (status === 'authenticated' && (data?.user.id || data?.user.email)) || undefined

  useLayoutEffect(() => {
    if (status === 'loading') return
    const lastUserHasGone = !userKey || (boundTo && boundTo !== userKey)
    if (lastUserHasGone) personalEntries.forEach(removeStoredUnder)
    if (userKey) persistQueryCacheForUser(userKey)
    else clearPersistedQueryCache()
    // oxlint-disable-next-line react/set-state-in-effect -- the second render is the point: see below
    setBoundTo(userKey)
  }, [status, userKey, boundTo])

  // Another user's screens wait until the cache is empty, or their first frame would show the last user's data.
  const isChangingUser = boundTo && userKey && boundTo !== userKey
  return isChangingUser ? null : children
}
