/*
 * Makes one query for each chapter, under the key from `chapterScriptKey`, and hands them all to
 * `useScripts`, disabled as long as the universe or the project has no id.
 */
import { useScripts } from '@/frontend/lib/writing/scripts/use-scripts'
import { chapterScriptKey, fetchChapterScript } from './use-chapter-script'

/** The scripts of a book's chapters. */
export const useChapterScripts = (
  universeId: string,
  projectId: string,
  chapterIds: readonly string[],
  /** Reads all of them anew. */
  fresh = false,
) =>
  useScripts(
    chapterIds.map((chapterId) => ({
      ownerId: chapterId,
      queryKey: chapterScriptKey(universeId, projectId, chapterId),
      queryFn: () => fetchChapterScript(universeId, projectId, chapterId),
    })),
    { enabled: universeId !== '' && projectId !== '', fresh },
  )
