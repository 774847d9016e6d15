/*
 * Keeps the ids of dismissed proposals in local storage, as one JSON record of lists by chapter. A
 * change reads the whole record, replaces one chapter's list, writes everything back and then
 * announces it by an event, while readers get the ids of all chapters as one set.
 */
import { isRecord } from '../api/json-record'
import { readLocalStorage, writeLocalStorage } from '../session/device-storage'

const storageKey = 'tembrel:book-dismissed-proposals'
const mostForChapter = 50

/** Tells this window's lists that a proposal was dismissed or brought back. */
export const dismissedProposalsEvent = 'tembrel:book-proposals'

function readAll(): Record<string, string[]> {
  let stored: unknown
  try {
    stored = JSON.parse(readLocalStorage(storageKey) ?? '{}')
  } catch {
    // Text that can't be parsed counts as nothing dismissed, and the next change writes over it.
    return {}
  }
  if (!isRecord(stored)) return {}
  return Object.fromEntries(
    Object.entries(stored).map(([chapterId, ids]) => [
      chapterId,
      Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [],
    ]),
  )
}

function changeIds(chapterId: string, change: (ids: string[]) => string[]) {
  const all = readAll()
  const next = JSON.stringify({ ...all, [chapterId]: change(all[chapterId] ?? []) })
  writeLocalStorage(storageKey, next)
  // Reading it back shows whether the write took hold; if it didn't, no list is told.
  if (readLocalStorage(storageKey) === next) dispatchEvent(new Event(dismissedProposalsEvent))
}

/** The versions of the assistant that people on this device have decided against. */
export const readDismissedProposalIds = (): Set<string> => new Set(Object.values(readAll()).flat())

export function dismissProposal(chapterId: string, revisionId: string) {
  // With 50 ids stored, a new one pushes out the oldest. An id that is already there keeps its
  // place.
  changeIds(chapterId, (ids) =>
    ids.includes(revisionId) ? ids : [...ids, revisionId].slice(-mostForChapter),
  )
}

export function restoreDismissedProposal(chapterId: string, revisionId: string) {
  changeIds(chapterId, (ids) => ids.filter((id) => id !== revisionId))
}
