import { useEffect, useLayoutEffect, useState } from 'react'
import { isNotFound } from '../api/request-error'
import { isFailing, markFailing } from './failing-work'
import { markUnsaved, saveAtTheEnd, useSaveOnLeaving } from './unsaved-work'

interface Work {
  /** Saves now. True when nothing is left to save. */
  flush: () => Promise<boolean>
  isDirty: () => boolean
  /** Why the last save failed. */
  readFailure: () => unknown
  subscribe: (listener: () => void) => () => void
  /** Nothing more is sent. */
  discard: () => void
}

type TellFailure = (failure: unknown) => void

interface OpenWork {
  work: Work
  viewers: number
  tellFailure?: TellFailure
  nextTry?: ReturnType<typeof setTimeout>
}

/** What screens show of people's work, and what was left before its last words were stored. */
const opened = new Map<string, OpenWork>()
const betweenTries = 30_000

export const findOpenWork = (key: string): Work | undefined => opened.get(key)?.work
export const openWorkKeys = (): readonly string[] => [...opened.keys()]

// What couldn't be saved when its page was left gets a last try.
saveAtTheEnd(() =>
  Promise.allSettled(
    [...opened.values()].filter(({ viewers }) => viewers === 0).map(({ work }) => work.flush()),
  ),
)

function openWork<Kind extends Work>(key: string, begin: () => Kind): Kind {
  const known = findOpenWork(key)
  if (known) return known as Kind
  const work = begin()
  work.subscribe(() => {
    markUnsaved(work, work.isDirty())
    // Whoever types on after a failure hasn't been saved any more than before.
    markFailing(work, work.isDirty() && (isFailing(work) || Boolean(work.readFailure())))
  })
  opened.set(key, { work, viewers: 0 })
  return work
}

/**
 * The work on one document, for the screen that shows it. It outlives the screen until its last words are stored, so
 * that whoever comes back goes on from there. `tellFailure` is called once when the last save fails after the screen
 * was left.
 */
export function useOpenWork<Kind extends Work>(
  key: string,
  begin: () => Kind,
  tellFailure?: TellFailure,
): Kind {
  const [last, setLast] = useState(() => ({ key, work: openWork(key, begin) }))
  const shown = last.key === key ? last : { key, work: openWork(key, begin) }
  if (shown !== last) setLast(shown)
  const { work } = shown

  useLayoutEffect(() => {
    const entry = opened.get(key)
    if (entry) entry.tellFailure = tellFailure
  })
  useEffect(() => {
    const entry = opened.get(key) ?? { work, viewers: 0 }
    opened.set(key, entry)
    entry.viewers++
    return () => {
      entry.viewers--
      void close(key, entry)
    }
  }, [key, work])
  useSaveOnLeaving(work)
  return work
}

/**
 * For what is ready when its screen may be long gone. The document is opened anew if need be, and stays open until the
 * change is stored.
 */
export async function joinOpenWork<Kind extends Work, Result>(
  key: string,
  begin: () => Kind,
  change: (work: Kind) => Promise<Result>,
): Promise<Result> {
  const work = openWork(key, begin)
  const entry = opened.get(key) ?? { work, viewers: 0 }
  entry.viewers++
  try {
    return await change(work)
  } finally {
    entry.viewers--
    if (entry.viewers === 0) void close(key, entry)
  }
}

/** Nobody sees any more whether the last words were saved, so this goes on until they are. */
async function close(key: string, entry: OpenWork) {
  clearTimeout(entry.nextTry)
  const isSaved = await entry.work.flush()
  if (entry.viewers > 0) return
  const failure = entry.work.readFailure()
  // What was never sent can't be stored, such as an empty title, and nobody can come back to what was deleted.
  const isLeft = !isSaved && failure !== undefined && !isNotFound(failure)
  if (isLeft) entry.tellFailure?.(failure)
  entry.tellFailure = undefined
  if (!isLeft) forget(key, entry)
  else entry.nextTry = setTimeout(() => void close(key, entry), betweenTries)
}

function forget(key: string, { work }: OpenWork) {
  opened.delete(key)
  markUnsaved(work, false)
  markFailing(work, false)
}
