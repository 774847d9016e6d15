/*
 * Keeps a few families of cached queries in local storage, so that they are back after a reload,
 * separately for each user. Binding a user empties the cache of the previous one, restores the
 * saved entry if it is recent and of this version, and then subscribes to the cache to write
 * changes back. The module variable `bound` holds the one user this applies to and the way to stop
 * writing. Unbinding stops the writing before it empties the cache.
 */
import {
  defaultShouldDehydrateQuery,
  dehydrate,
  hydrate,
  type DehydratedState,
  type Query,
} from '@tanstack/react-query'
import { removeLocalStorage, writeLocalStorage, readLocalStorage } from '../values/device-storage'
import { queryClient } from './query-client'

const storagePrefix = 'TEMBREL_QUERY_CACHE_v2_'
const legacyEntry = 'VELMORA_QUERY_CACHE'
const legacyPrefix = 'VELMORA_QUERY_CACHE_v2_'

/** Lists that are gathered from several requests: worth having at once after a reload. */
const persistedFamilies = new Set<unknown>(['latest', 'universeImages', 'universeAudios'])
const maximumAge = 60 * 60_000
const writeDelay = 1000

interface PersistedCache {
  timestamp: number
  buster: string
  clientState: DehydratedState
}

let bound: { userKey: string; stop: () => void } | undefined

/** Binds the cache to a user: what another one left goes, what this one had before a reload comes back. */
export function persistQueryCacheForUser(userKey: string | undefined) {
  removeLocalStorage(legacyEntry)
  if (!userKey) {
    forgetUser()
    return
  }
  // Comes before `restore`, which then finds an entry adopted from the old key like any other.
  adoptLegacyEntry(userKey)
  if (bound?.userKey === userKey) return
  if (bound) forgetUser()
  // The order matters: emptying the cache after restoring would lose what was restored, and
  // subscribing before it would make the restoring itself schedule a write with a fresh timestamp.
  restore(userKey)
  bound = { userKey, stop: writeChanges(userKey) }
}

export function clearPersistedQueryCache() {
  // Read first, because `forgetUser` resets `bound` and the name of the entry would be lost.
  const userKey = bound?.userKey
  forgetUser()
  removeLocalStorage(legacyEntry)
  if (userKey) removeLocalStorage(storagePrefix + userKey)
}

function forgetUser() {
  // Emptying the cache reports each query as removed. Were the subscription still running, that
  // would schedule a write of an empty cache over the saved entry.
  bound?.stop()
  bound = undefined
  queryClient.clear()
}

function restore(userKey: string) {
  const text = readLocalStorage(storagePrefix + userKey)
  if (!text) return
  try {
    const saved = JSON.parse(text) as PersistedCache
    const isCurrent = saved.buster === buster(userKey) && Date.now() - saved.timestamp <= maximumAge
    if (isCurrent) hydrate(queryClient, saved.clientState)
    else removeLocalStorage(storagePrefix + userKey)
  } catch {
    removeLocalStorage(storagePrefix + userKey)
  }
}

/** Writes the persisted families back a moment after they change. */
function writeChanges(userKey: string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const write = () => {
    timer = undefined
    const clientState = dehydrate(queryClient, {
      // The library's default keeps queries that succeeded, so a failed or pending one isn't
      // saved.
      shouldDehydrateQuery: (query) => isPersisted(query) && defaultShouldDehydrateQuery(query),
      shouldDehydrateMutation: () => false,
    })
    const saved: PersistedCache = { timestamp: Date.now(), buster: buster(userKey), clientState }
    writeLocalStorage(storagePrefix + userKey, JSON.stringify(saved))
  }
  const unsubscribe = queryClient.getQueryCache().subscribe(({ type, query }) => {
    const isChange = type === 'added' || type === 'removed' || type === 'updated'
    // A running timer is kept, not restarted: changes at 0, 400 and 900 ms lead to one write at
    // 1000 ms that holds all three. Steady changes therefore can't put the write off for ever.
    if (isChange && isPersisted(query)) timer ??= setTimeout(write, writeDelay)
  })
  return () => {
    unsubscribe()
    clearTimeout(timer)
  }
}

function isPersisted({ queryKey }: Pick<Query, 'queryKey'>) {
  return persistedFamilies.has(queryKey[0])
}

/** An entry written by another version, or for another user, is never restored. */
function buster(userKey: string) {
  return `1.0.0|${userKey}`
}

function adoptLegacyEntry(userKey: string) {
  const legacy = readLocalStorage(legacyPrefix + userKey)
  const current = readLocalStorage(storagePrefix + userKey)
  // An entry under the current key wins. The old one is removed either way, and a copied one still
  // has to pass the checks in `restore`.
  if (legacy && current === null) writeLocalStorage(storagePrefix + userKey, legacy)
  removeLocalStorage(legacyPrefix + userKey)
}
