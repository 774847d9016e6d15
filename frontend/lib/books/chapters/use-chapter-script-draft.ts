import type { ScriptDraftOptions } from '@/frontend/lib/writing/scripts/script-draft'
import { useScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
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
  options: Pick<ScriptDraftOptions, 'retries' | 'follows' | 'isSame'>,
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
    saveDraft: ({ content, baseId }) => saveDraft({ ...chapter, content, baseRevisionId: baseId }),
    saveVersion: (content, baseId) => createRevision({ ...chapter, content, sourceRevisionId: baseId }),
    approve: (revisionId) => promote({ ...chapter, revisionId }),
  })
  return { ...draft, script: reading.data, isUnread: reading.isError, readAgain: reading.refetch }
}
