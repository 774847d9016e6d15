import { useEffect } from 'react'
import { isRecord, parseRecord } from '../values/json-record'
import { keepDraft, keptDrafts } from './unsaved-forms'
import { dropUnsavedWork } from './unsaved-work'

const storageKey = 'tembrel:drafts'
let writer: string | undefined

/**
 * Pages keep unsaved words through a sign-out, for whoever wrote them. For anybody else, the window begins anew, and
 * shows nothing until then.
 */
export function useIsOwnWindow(userId: string | undefined): boolean {
  useEffect(() => {
    takeUpDrafts()
    window.addEventListener('pagehide', handOnDrafts)
    return () => window.removeEventListener('pagehide', handOnDrafts)
  }, [])
  useEffect(() => {
    if (!userId) return
    writer ??= userId
    if (writer === userId) return
    window.removeEventListener('pagehide', handOnDrafts)
    dropUnsavedWork()
    // Not on a page of whoever was here before.
    location.replace('/')
  }, [userId])
  return !userId || !writer || writer === userId
}

/** The window loads anew when somebody comes back from a payment, or from connecting an account. */
function handOnDrafts() {
  const drafts = Object.fromEntries(keptDrafts())
  try {
    sessionStorage.setItem(storageKey, JSON.stringify({ writer, drafts }))
  } catch {
    // The window has asked before.
  }
}

function takeUpDrafts() {
  const { writer: last, drafts } = parseRecord(readOnce())
  if (typeof last !== 'string' || !isRecord(drafts)) return
  writer = last
  for (const [place, words] of Object.entries(drafts)) if (isRecord(words)) keepDraft(place, words)
}

function readOnce(): string {
  try {
    const text = sessionStorage.getItem(storageKey) ?? ''
    sessionStorage.removeItem(storageKey)
    return text
  } catch {
    return ''
  }
}
