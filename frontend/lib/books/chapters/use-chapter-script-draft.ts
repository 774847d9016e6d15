import { type ScriptDraftHook, useScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import type { ChapterAddress } from './chapter-requests'
import {
  chapterScriptKey,
  useChapterScript,
  useCreateChapterScriptRevision,
  usePromoteChapterScriptRevision,
  useSaveChapterScriptDraft,
} from './use-chapter-script'

/** What somebody writes for a chapter, be it prose or panels. */
export function useChapterScriptDraft(
  chapter: ChapterAddress,
  options: Pick<ScriptDraftHook, 'retries' | 'isSame' | 'tellFailure'>,
) {
  const { universeId, projectId, chapterId } = chapter
  const reading = useChapterScript(universeId, projectId, chapterId)
  const { mutateAsync: saveDraft } = useSaveChapterScriptDraft()
  const { mutateAsync: createRevision } = useCreateChapterScriptRevision()
  const { mutateAsync: promote } = usePromoteChapterScriptRevision()
  const draft = useScriptDraft({
    ...options,
    scriptKey: chapterScriptKey(universeId, projectId, chapterId),
    reading,
    delay: 900,
    saveDraft: ({ content, baseId, seen }) =>
      saveDraft({ ...chapter, content, baseRevisionId: baseId, seen }),
    saveVersion: (content, baseId) => createRevision({ ...chapter, content, sourceRevisionId: baseId }),
    approve: (revisionId) => promote({ ...chapter, revisionId }),
  })
  return { ...draft, script: reading.data, isUnread: reading.isError, readAgain: reading.refetch }
}
