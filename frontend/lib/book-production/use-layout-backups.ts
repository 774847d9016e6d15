import { useCallback, useEffect, useState } from 'react'
import type { Chapter } from '../chapters/chapter'
import { fetchChapter } from '../chapters/chapter-requests'
import type { Project } from '../entities/entity-records'
import { layoutUndoKey, readLayoutBackups, settleLostLayout } from './layout-backups'

/** The former layouts of a book's chapters, as the window keeps them. */
export function useLayoutBackups({ universe_id: universeId, id }: Project, chapters: readonly Chapter[]) {
  const key = layoutUndoKey(chapters[0]?.user_id ?? '', id)
  const [stored, setStored] = useState(() => ({ key, backups: readLayoutBackups(key) }))
  const reread = useCallback(() => setStored({ key, backups: readLayoutBackups(key) }), [key])
  if (stored.key !== key) reread()

  /** Finds out what has become of a chapter when the answer to its last build was lost. */
  const settle = useCallback(
    () =>
      settleLostLayout(key, (chapterId) => fetchChapter({ universeId, projectId: id, chapterId })).then(
        reread,
      ),
    [key, universeId, id, reread],
  )
  useEffect(() => {
    // Without an answer, the next build asks again.
    settle().catch(() => undefined)
  }, [settle])

  const backups = stored.backups.filter((backup) => chapters.some((chapter) => chapter.id === backup.id))
  return { key, backups, reread, settle }
}
