/*
 * Keeps a short list of the last opened records as JSON in local storage and lets components
 * follow it. Recording and forgetting read the list, write a new one and then send an event in
 * this window. The hook reads the stored text again on that event, or on a storage event from
 * another window. Entries are checked at every reading, so damaged text gives an empty list.
 */
import { useMemo, useSyncExternalStore } from 'react'
import { writeLocalStorage, readLocalStorage } from '@/frontend/lib/values/device-storage'
import { isRecord } from '@/frontend/lib/values/json-record'

export type RecentWorkKind = 'universe' | 'movie' | 'book' | 'scene' | 'character' | 'place' | 'item'

export interface RecentWorkEntry {
  kind: RecentWorkKind
  id: string
  label: string
  href: string
  /** When it was last open, in milliseconds since 1970. */
  ts: number
}

export const recentWorkChangedEvent = 'tembrel:recent-work-changed'

const storageKey = 'tembrel-recent-work'
const longestList = 8

/** The latest first. */
export function readRecentWork(): RecentWorkEntry[] {
  return parseEntries(readLocalStorage(storageKey))
}

/**
 * Sends no event. Whoever calls it does so afterwards, so that listeners find the new text.
 */
export function writeRecentWork(entries: readonly RecentWorkEntry[]) {
  writeLocalStorage(storageKey, JSON.stringify(entries))
}

export function recordRecentWork({ kind, id, label, href }: Omit<RecentWorkEntry, 'ts'>) {
  if (typeof window === 'undefined') return
  // Kind and id together make an entry the same: a book and a movie with one id both stay.
  const others = readRecentWork().filter((entry) => entry.kind !== kind || entry.id !== id)
  writeRecentWork([{ kind, id, label, href, ts: Date.now() }, ...others].slice(0, longestList))
  window.dispatchEvent(new Event(recentWorkChangedEvent))
}

/** For a record that is gone, with all that lay in it: their addresses name it. */
export function forgetRecentWork(id: string) {
  const entries = readRecentWork()
  const left = entries.filter((entry) => entry.id !== id && !entry.href.includes(id))
  // Nothing was removed, so nothing is written and no listener is woken.
  if (left.length === entries.length) return
  writeRecentWork(left)
  window.dispatchEvent(new Event(recentWorkChangedEvent))
}

export function useRecentWork(): RecentWorkEntry[] {
  // The snapshot is the raw text, since equal texts compare as the same. A freshly parsed list
  // would look changed at every check and render without end.
  const stored = useSyncExternalStore(followChanges, () => readLocalStorage(storageKey))
  return useMemo(() => parseEntries(stored), [stored])
}

function followChanges(onChange: () => void) {
  // Other windows tell by a storage event, this one by its own.
  window.addEventListener(recentWorkChangedEvent, onChange)
  // Comes for other keys as well; the text is then unchanged and nothing renders.
  window.addEventListener('storage', onChange)
  return () => {
    window.removeEventListener(recentWorkChangedEvent, onChange)
    window.removeEventListener('storage', onChange)
  }
}

function parseEntries(stored: string | null): RecentWorkEntry[] {
  try {
    const entries: unknown = JSON.parse(stored ?? '')
    // An incomplete entry is dropped by itself and the rest stay.
    return Array.isArray(entries) ? entries.filter(isEntry) : []
  } catch {
    return []
  }
}

function isEntry(value: unknown): value is RecentWorkEntry {
  return isRecord(value) && [value.kind, value.id, value.label, value.href].every(isText)
}

const isText = (value: unknown) => typeof value === 'string'
