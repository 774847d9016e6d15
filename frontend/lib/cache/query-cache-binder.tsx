import { useLayoutEffect, useState, type ReactNode } from 'react'
import { useDesktopSession } from '../session/desktop-session'
import { isUnsettled } from '../session/session-check'
import { readLocalStorage, removeStoredUnder, writeLocalStorage } from '../values/device-storage'
import { clearPersistedQueryCache, persistQueryCacheForUser } from './query-persistence'

/** Whose entries these are, also after the page has loaded anew. */
const ownerEntry = 'tembrel-last-user'
/** What a person leaves on the device besides the cache: names and pictures of their work, what they told Ravo. */
const personalEntries = [
  ownerEntry,
  'agentConversationId',
  'ravo.unheard.',
  'tembrel-recent-work',
  'tembrel:video-keyframes:',
]

/** Keeps the query cache bound to the signed-in user. */
export function QueryCacheBinder({ children }: { children: ReactNode }) {
  const session = useDesktopSession()
  const { status, data } = session
  const isWaiting = isUnsettled(session)
  const [boundTo, setBoundTo] = useState<string>()
  const userKey = (status === 'authenticated' && (data?.user.id || data?.user.email)) || undefined

  useLayoutEffect(() => {
    if (isWaiting) return
    const lastUserHasGone = !userKey || (readLocalStorage(ownerEntry) ?? userKey) !== userKey
    if (lastUserHasGone) personalEntries.forEach(removeStoredUnder)
    if (userKey) {
      writeLocalStorage(ownerEntry, userKey)
      persistQueryCacheForUser(userKey)
    } else clearPersistedQueryCache()
    // oxlint-disable-next-line react/set-state-in-effect -- the second render is the point: see below
    setBoundTo(userKey)
  }, [isWaiting, userKey])

  // Another user's screens wait until the cache is empty, or their first frame would show the last user's data.
  const isChangingUser = boundTo && userKey && boundTo !== userKey
  return isChangingUser ? null : children
}
