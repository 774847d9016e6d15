/*
 * Keeps the ids of dismissed revisions in local storage, listed by chapter. Each change reads the
 * whole record, replaces the list of one chapter and writes everything back, then an event tells
 * the listeners in this window. Readers get one set across all chapters.
 */
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { isRecord } from '@/frontend/lib/values/json-record'

export const dismissedProposalsKey = 'tembrel:book-dismissed-proposals'
const mostForChapter = 50

/** Tells this window's lists that a proposal was dismissed or brought back. */
export const dismissedProposalsEvent = 'tembrel:book-proposals'

/**
 * Only undefined falls back to the storage; null counts as nothing stored and gives an empty
 * record.
 */
function readAll(stored = readLocalStorage(dismissedProposalsKey)): Record<string, string[]> {
  let all: unknown
  try {
    all = JSON.parse(stored ?? '{}')
  } catch {
    return {}
  }
  if (!isRecord(all)) return {}
  return Object.fromEntries(
    Object.entries(all).map(([chapterId, ids]) => [
      chapterId,
      Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [],
    ]),
  )
}

function changeIds(chapterId: string, change: (ids: string[]) => string[]) {
  const all = readAll()
  const next = JSON.stringify({ ...all, [chapterId]: change(all[chapterId] ?? []) })
  writeLocalStorage(dismissedProposalsKey, next)
  // Reading back shows whether the write took hold; if it didn't, no event is sent.
  if (readLocalStorage(dismissedProposalsKey) === next) dispatchEvent(new Event(dismissedProposalsEvent))
}

/** The versions of the assistant that people on this device have decided against. */
export function readDismissedProposalIds(stored?: string | null): Set<string> {
  return new Set(Object.values(readAll(stored)).flat())
}

export function dismissProposal(chapterId: string, revisionId: string) {
  // The newest id goes last, so a 51st pushes out the oldest.
  changeIds(chapterId, (ids) =>
    ids.includes(revisionId) ? ids : [...ids, revisionId].slice(-mostForChapter),
  )
}

export function restoreDismissedProposal(chapterId: string, revisionId: string) {
  changeIds(chapterId, (ids) => ids.filter((id) => id !== revisionId))
}
