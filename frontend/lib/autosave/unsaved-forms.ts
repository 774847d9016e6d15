import { createTurns } from './in-turn'
import { findOpenWork, openWorkKeys } from './open-work'
import { lastingWork, markUnsaved } from './unsaved-work'

/**
 * What people have typed into forms and the service doesn't hold yet, by record. It outlives its page: whoever comes
 * back before the last save is done, or after it failed, finds every word.
 */
const unsavedForms = new Map<string, object>()

export const unsavedForm = (record: string): object | undefined => unsavedForms.get(record)

const watchers = new Set<() => void>()

/** Calls the watcher whenever any form is kept or forgotten, until the returned function is called. */
export function watchUnsavedForms(watcher: () => void): () => void {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

export function keepUnsavedForm(record: string, fields: object): void {
  const last = unsavedForms.get(record)
  if (last) markUnsaved(last, false)
  unsavedForms.set(record, fields)
  markUnsaved(fields, true)
  for (const watcher of watchers) watcher()
}

const drafts = new Set<string>()

/** Words for what isn't made yet. Only the window has them, so they also outlive its loading anew. */
export function keepDraft(place: string, words: object): void {
  drafts.add(place)
  lastingWork.add(words)
  keepUnsavedForm(place, words)
}

export const keptDrafts = () => [...unsavedForms].filter(([place]) => drafts.has(place))

/** What was typed since `stored` was sent is kept. */
export function forgetUnsavedForm(record: string, stored = unsavedForms.get(record)): void {
  if (!stored || unsavedForms.get(record) !== stored) return
  unsavedForms.delete(record)
  markUnsaved(stored, false)
  for (const watcher of watchers) watcher()
}

/**
 * For a record that was deleted: nobody can come back to what was written or offered for it, and nothing more is sent. The
 * place of words names all records that they go with, such as their universe.
 */
export function forgetWordsOf(id: string): void {
  const isOfRecord = (place: string) => place.split(/[ /:]/).includes(id)
  for (const record of unsavedForms.keys()) if (isOfRecord(record)) forgetUnsavedForm(record)
  for (const key of openWorkKeys()) if (isOfRecord(key)) findOpenWork(key)?.discard()
}

/** Words that were waiting beside a new record wait beside it still, once it has an id. */
export function handOnUnsavedForm(from: string, to: string): boolean {
  const fields = unsavedForm(from)
  if (!fields) return false
  forgetUnsavedForm(from)
  keepDraft(to, fields)
  return true
}

const turns = new Map<string, ReturnType<typeof createTurns>>()

/** Saves a record after whatever is still on its way to it: from a page that was left, older words could arrive last. */
export function saveInTurn<Stored>(record: string, save: () => Promise<Stored>): Promise<Stored> {
  const inTurn = turns.get(record) ?? createTurns()
  turns.set(record, inTurn)
  return inTurn(save)
}
