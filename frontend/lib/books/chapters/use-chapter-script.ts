/*
 * Applies the general script requests to a chapter: it reads the script, saves drafts and
 * revisions, and promotes a revision. All of these go through `placeOf`, which turns the three ids
 * into the place that the shared requests work with. After a success the cache is brought up to
 * date: a draft is only shown, a promotion refreshes the chapter and the project's list, and a new
 * revision does both.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import {
  fetchScriptAmongOthers,
  promoteRevision,
  saveDraft,
  saveRevision,
  scriptKey,
  type ScriptPlace,
  showDraft,
  showRevision,
} from '@/frontend/lib/writing/scripts/script-requests'
import { useScript } from '@/frontend/lib/writing/scripts/use-script'
import { type ChapterAddress, chapterEndpoint } from './chapter-requests'

interface ChapterScript extends ChapterAddress {
  content: string
  blocks?: unknown[]
}

export function chapterScriptKey(universeId: string, projectId: string, chapterId: string): string[] {
  return scriptKey(placeOf({ universeId, projectId, chapterId }))
}

export function fetchChapterScript(
  universeId: string,
  projectId: string,
  chapterId: string,
): Promise<ScriptBundle> {
  return fetchScriptAmongOthers(placeOf({ universeId, projectId, chapterId }))
}

/**
 * The ids default to empty strings, so a screen can call the hook before it knows its chapter. The
 * reading stays disabled until all three are given, whatever `enabled` says.
 */
export function useChapterScript(universeId = '', projectId = '', chapterId = '', enabled = true) {
  const isNamed = universeId !== '' && projectId !== '' && chapterId !== ''
  return useScript(placeOf({ universeId, projectId, chapterId }), enabled && isNamed)
}

export function useCreateChapterScriptRevision() {
  return useMutation({
    mutationFn: ({
      content,
      blocks,
      sourceRevisionId,
      ...chapter
    }: ChapterScript & { sourceRevisionId?: string }) =>
      saveRevision(
        placeOf(chapter),
        { content, blocks, source_revision_id: sourceRevisionId },
        'Script revision response was invalid',
      ),
    // Shown first, so that the new revision doesn't have to wait for the refetch that `refresh`
    // starts.
    onSuccess(revision, chapter, _shown, { client }) {
      showRevision(client, placeOf(chapter), revision)
      refresh(client, chapter)
    },
  })
}

export function useSaveChapterScriptDraft() {
  return useMutation({
    // Whoever lays out the text waits until no save is running.
    mutationKey: ['chapter-script-draft'],
    mutationFn: ({
      content,
      blocks,
      baseRevisionId,
      seen,
      ...chapter
    }: ChapterScript & {
      baseRevisionId?: string
      /** The time of the stored text on which this one builds. */
      seen?: string
    }) =>
      saveDraft(
        placeOf(chapter),
        { content, blocks, base_revision_id: baseRevisionId, seen },
        'Script draft response was invalid',
      ),
    // No `refresh` here, unlike after a revision: drafts are saved again and again while somebody
    // writes, and each save would invalidate the chapter and the list.
    onSuccess: (draft, chapter, _shown, { client }) => showDraft(client, placeOf(chapter), draft),
  })
}

export function usePromoteChapterScriptRevision() {
  return useMutation({
    mutationFn: ({ revisionId, ...chapter }: ChapterAddress & { revisionId: string }) =>
      promoteRevision(placeOf(chapter), revisionId, 'Script revision promotion response was invalid'),
    onSuccess: (_revision, chapter, _shown, { client }) => refresh(client, chapter),
  })
}

/** Refreshes the chapter with its script, and the lists that tell how far its writing has come. */
function refresh(client: QueryClient, chapter: ChapterAddress): void {
  // Neither call is awaited, so the mutation counts as done before the new data has arrived.
  // Without `exact`, each key also matches the queries whose keys begin with it.
  void client.invalidateQueries({ queryKey: placeOf(chapter).ownerKey })
  void client.invalidateQueries({ queryKey: queryKeys.chapters(chapter.universeId, chapter.projectId) })
}

function placeOf({ universeId, projectId, chapterId }: ChapterAddress): ScriptPlace {
  return {
    owner: 'chapter',
    ownerId: chapterId,
    path: chapterEndpoint(universeId, projectId, chapterId),
    ownerKey: queryKeys.chapter(universeId, projectId, chapterId),
  }
}
