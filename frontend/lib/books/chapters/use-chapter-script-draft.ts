/*
 * Connects the general script draft to one chapter: it supplies the reading, the cache key, and
 * the requests that save a draft, make a version and approve one. When the text is replaced, it
 * works out how the panels moved and sends that move to the pictures and the page links.
 */
import { type ScriptDraftHook, useScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import { useMovePanelLinks } from '../page-editor/use-move-panel-links'
import type { ChapterAddress } from './chapter-requests'
import { replacedPanels } from './replaced-panels'
import {
  chapterScriptKey,
  useChapterScript,
  useCreateChapterScriptRevision,
  usePromoteChapterScriptRevision,
  useSaveChapterScriptDraft,
} from './use-chapter-script'
import { useMovePanelImages } from './use-panel-images'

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
  const panelImages = useMovePanelImages()
  const panelLinks = useMovePanelLinks()
  const draft = useScriptDraft({
    ...options,
    scriptKey: chapterScriptKey(universeId, projectId, chapterId),
    reading,
    delay: 900,
    saveDraft: ({ content, baseId, seen }) =>
      saveDraft({ ...chapter, content, baseRevisionId: baseId, seen }),
    saveVersion: (content, baseId) => createRevision({ ...chapter, content, sourceRevisionId: baseId }),
    approve: (revisionId) => promote({ ...chapter, revisionId }),
    // Both changes get the same `move`, worked out once from the text before and after, so
    // pictures and links can't disagree on where a panel went. `mutate` isn't awaited, so the
    // replacement doesn't wait for either.
    onReplaced(former, text) {
      const move = replacedPanels(former, text)
      // No move means that pictures and links have nothing to follow, so neither request is sent.
      if (!move) return
      panelImages.mutate({ ...chapter, move })
      panelLinks.mutate({ address: chapter, move })
    },
  })
  return {
    ...draft,
    script: reading.data,
    isUnread: reading.isError,
    readAgain: reading.refetch,
    /** Pictures and links to pages, which stay with their panels. */
    panelImages,
    panelLinks,
  }
}
