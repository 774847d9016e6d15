import { hashKey } from '@tanstack/react-query'
import { isNotFound } from '@/frontend/lib/api/request-error'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { Chapter } from '../chapters/chapter'
import { normalizeEach, normalizePage } from '../pages/normalize-chapter-page'

/** The pages that a chapter had before it was built anew. */
export interface LayoutBackup {
  /** Of the chapter. */
  id: string
  title: string
  before: ChapterPage[]
  /** The chapter's `updated_at` right after the build: later, there may be newer work than the backup. */
  version: string
}

/** A chapter that is being written, with the pages it is to have. */
interface PendingLayout extends LayoutBackup {
  after: ChapterPage[]
}

const storagePrefix = 'tembrel:layout-undo:'

/** The backups last as long as the window. */
export const layoutUndoKey = (userId: string, bookId: string) => `${storagePrefix}${userId}:${bookId}`

const pendingKey = (key: string) => `${key}:pending`

export const storedLayoutBackups = (key: string): string => sessionStorage.getItem(key) ?? ''

/** What can't be read counts as none. */
export function parseLayoutBackups(stored: string): LayoutBackup[] {
  const backups = parseJson(stored)
  return Array.isArray(backups) ? backups.filter(isRecord).map(normalizeBackup) : []
}

const followers = new Set<() => void>()

export function followLayoutBackups(onChange: () => void): () => void {
  followers.add(onChange)
  return () => void followers.delete(onChange)
}

function normalizeBackup(stored: Record<string, unknown>): LayoutBackup {
  const { id, title, version, before } = stored
  return {
    id: String(id),
    title: String(title),
    version: String(version),
    before: normalizeEach(before, normalizePage),
  }
}

/**
 * The oldest first. A chapter has up to two, side by side: what it had before it was first built, which no build can make
 * again, and what the last build replaced. They are read anew each time: a build may go on in a tab that was left.
 */
const readBackups = (key: string) => parseLayoutBackups(storedLayoutBackups(key))

/** What the last build of each chapter replaced. */
export const lastBackups = (backups: readonly LayoutBackup[]) =>
  backups.filter(({ id }, index) => backups[index + 1]?.id !== id)

/** Characters that backups leave to unsaved words, which may have to wait in the same storage. */
const spared = ' '.repeat(200_000)

/** Before a chapter is written. Without room for its backup this fails, and the chapter stays as it is. */
export function beginLayout(key: string, layout: PendingLayout): void {
  try {
    sessionStorage.setItem(pendingKey(key), JSON.stringify(layout) + spared)
  } catch (failure) {
    if (!isStorageFull(failure) || !makeRoom(key)) throw failure
    beginLayout(key, layout)
  }
}

/** Gives up one backup: the oldest of another book, or else the earlier of a chapter's two. Whether there was any. */
function makeRoom(key: string): boolean {
  const [oldest] = Object.keys(sessionStorage)
    .filter((other) => other.startsWith(storagePrefix) && other !== key && !other.endsWith(pendingKey('')))
    .flatMap((other) =>
      readBackups(other)
        .slice(0, 1)
        .map((backup) => ({ place: other, backup })),
    )
    .toSorted((one, other) => one.backup.version.localeCompare(other.backup.version))
  const place = oldest?.place ?? key
  const backups = readBackups(place)
  const last = lastBackups(backups)
  const index = oldest ? 0 : backups.findIndex((backup) => !last.includes(backup))
  if (index < 0) return false
  write(place, backups.toSpliced(index, 1))
  return true
}

/** After it was written. What was held for it meanwhile leaves enough room. `replaced` is what the chapter had before. */
export function finishLayout(
  key: string,
  { id, title, before, version: seen }: LayoutBackup,
  version: string,
) {
  const [own, others] = ofChapter(readBackups(key), id)
  // Once somebody has edited the chapter, what it had before that can't come back.
  const first = own.at(-1)?.version === seen ? own.slice(0, 1) : []
  sessionStorage.removeItem(pendingKey(key))
  write(key, [...others, ...first, { id, title, before, version }])
}

/** After a chapter has its last layout back. `version` is its `updated_at` now. */
export function finishRestore(key: string, chapterId: string, version: string): void {
  const [own, others] = ofChapter(readBackups(key), chapterId)
  write(key, [...others, ...own.slice(0, -1).map((backup) => ({ ...backup, version }))])
}

function ofChapter(backups: readonly LayoutBackup[], chapterId: string) {
  const isOwn = ({ id }: LayoutBackup) => id === chapterId
  return [backups.filter(isOwn), backups.filter((backup) => !isOwn(backup))] as const
}

/** The answer to a write may have been lost, though the chapter has its new pages: then they can still be taken back. */
export async function settleLostLayout(key: string, read: (chapterId: string) => Promise<Chapter>) {
  const pending = sessionStorage.getItem(pendingKey(key))
  const stored = parseJson(pending ?? '')
  if (!isRecord(stored)) return
  const backup = normalizeBackup(stored)
  const after = normalizeEach(stored.after, normalizePage)
  const chapter = await read(backup.id).catch((failure: unknown) => {
    if (isNotFound(failure)) return undefined
    throw failure
  })
  if (sessionStorage.getItem(pendingKey(key)) !== pending) return
  if (chapter && samePages(chapter.pages, after)) finishLayout(key, backup, chapter.updated_at)
  // While the chapter is as it was, the new pages may still be on their way.
  else if (chapter?.updated_at !== backup.version) sessionStorage.removeItem(pendingKey(key))
}

/** Whether two layouts are the same. Services give back the fields of a record in an order of their own. */
export const samePages = (one: readonly ChapterPage[], other: readonly ChapterPage[]) =>
  hashKey(one) === hashKey(other)

function write(key: string, value: unknown): void {
  sessionStorage.setItem(key, JSON.stringify(value))
  for (const follower of followers) follower()
}

function parseJson(stored: string): unknown {
  try {
    return JSON.parse(stored)
  } catch {
    return undefined
  }
}

export const isStorageFull = (failure: unknown) =>
  failure instanceof DOMException && failure.name === 'QuotaExceededError'
