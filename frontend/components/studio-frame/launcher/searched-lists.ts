import { type LauncherKind, launcherSectionLabels } from './launcher-index'

interface Reading {
  isLoading: boolean
  error: unknown
  refetch: () => Promise<unknown>
}

/** A list that the launcher searches. */
export interface SearchedList extends Reading {
  kind: LauncherKind
  rows: readonly unknown[] | undefined
}

export function searchedList(
  kind: LauncherKind,
  rows: readonly unknown[] | undefined,
  { isLoading, error, refetch }: Reading,
): SearchedList {
  return { kind, rows, isLoading, error, refetch }
}

export interface FailedLists {
  /** Their English titles. */
  titles: string[]
  retry: () => void
}

/** The lists of which nothing could be read. One that only couldn't be refreshed still serves. */
export function failedLists(lists: readonly SearchedList[]): FailedLists | undefined {
  const failed = lists.filter(({ error, rows = [] }) => error && rows.length === 0)
  if (failed.length === 0) return undefined
  return {
    titles: failed.map(({ kind }) => launcherSectionLabels[kind]),
    retry: () => {
      for (const { refetch } of failed) void refetch()
    },
  }
}
