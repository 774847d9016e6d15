import { useCallback, useEffect, useMemo, useSyncExternalStore } from 'react'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { Chapter } from '../chapters/chapter'
import { fetchChapter } from '../chapters/chapter-requests'
import {
  followLayoutBackups,
  lastBackups,
  layoutUndoKey,
  parseLayoutBackups,
  settleLostLayout,
  storedLayoutBackups,
} from './layout-backups'

/** The former layouts of a book's chapters, as the window keeps them. */
export function useLayoutBackups(
  { universe_id: universeId, id }: Project,
  chapters: readonly Chapter[],
  isBuilding: boolean,
) {
  const key = layoutUndoKey(chapters[0]?.user_id ?? '', id)
  const stored = useSyncExternalStore(followLayoutBackups, () => storedLayoutBackups(key))
  const backups = useMemo(() => parseLayoutBackups(stored), [stored])

  /** Finds out what has become of a chapter when the answer to its last build was lost. */
  const settle = useCallback(
    () => settleLostLayout(key, (chapterId) => fetchChapter({ universeId, projectId: id, chapterId })),
    [key, universeId, id],
  )
  useEffect(() => {
    // Without an answer, the next build asks again.
    if (!isBuilding) settle().catch(() => undefined)
  }, [settle, isBuilding])

  return {
    key,
    backups: lastBackups(backups).filter((backup) => chapters.some((chapter) => chapter.id === backup.id)),
    settle,
  }
}
