/*
 * Finds a movie's composition, the first of its children of that kind, and brings it up to date
 * with the scenes before returning it, so a lookup can store a new version.
 */
import { notFound } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { keepUpWithScenes } from './keep-up'

export function findMainComposition(movie: StoredRecord, store: Store): StoredRecord | undefined {
  const composition = store.children('composition', movie).at(0)
  return composition && keepUpWithScenes(composition, store)
}

export function requireMainComposition(movie: StoredRecord, store: Store): StoredRecord {
  const composition = findMainComposition(movie, store)
  if (!composition) throw notFound('composition')
  return composition
}
