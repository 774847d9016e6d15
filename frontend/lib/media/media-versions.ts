import { useSyncExternalStore } from 'react'
import { writeLocalStorage, readLocalStorage } from '@/frontend/lib/values/device-storage'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { toProxyMediaUrl } from './media-urls'

/**
 * A replaced picture keeps its address, so addresses carry the version of the entity that shows them: a change
 * makes the web view fetch them again.
 */
const storedVersions = 'tembrel_cache_versions'
const versions = parseRecord(readLocalStorage(storedVersions) ?? '')
const watchers = new Set<() => void>()

/** How long a change is told by its time: a page may not have heard of it yet. */
const freshFor = 5 * 60_000

interface MediaOwner {
  entityType?: string
  entityId?: string
  updatedAt?: string | number | Date | null
}

export function getVersionedMediaUrl(
  address: string | null | undefined,
  entityType: string,
  entityId: string,
  updatedAt?: MediaOwner['updatedAt'],
): string {
  if (!address) return ''
  // What lies in the page itself is never fetched, and breaks when something is added.
  if (/^(blob|data):/.test(address)) return address
  const changed = updatedAt ? new Date(updatedAt).getTime() : 0
  const version = changed > Date.now() - freshFor ? changed : versionOf(entityType, entityId)
  return `${address}${address.includes('?') ? '&' : '?'}v=${version}`
}

export function versionedProxyMediaUrl(
  address: string | null | undefined,
  { entityType, entityId, updatedAt }: MediaOwner = {},
): string {
  const route = toProxyMediaUrl(address ?? '')
  return entityType && entityId ? getVersionedMediaUrl(route, entityType, entityId, updatedAt) : route
}

/** Has everything that an entity shows fetched again. */
export function invalidateMediaCache(entityType: string, entityId: string): void {
  versions[`${entityType}:${entityId}`] = versionOf(entityType, entityId) + 1
  writeLocalStorage(storedVersions, JSON.stringify(versions))
  for (const watcher of watchers) watcher()
  // Where no worker runs there is none to wait for.
  const worker = typeof navigator === 'undefined' ? undefined : navigator.serviceWorker?.controller
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- Workers have no other origin.
  worker?.postMessage({ type: 'INVALIDATE_CACHE', entityType, entityId })
}

/** Changes whenever everything that an entity shows has to be fetched again. */
export function useMediaVersion(entityType: string, entityId: string): number {
  return useSyncExternalStore(watch, () => versionOf(entityType, entityId))
}

function watch(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

function versionOf(entityType: string, entityId: string): number {
  const version = versions[`${entityType}:${entityId}`]
  return typeof version === 'number' ? version : 1
}
