/*
 * Ties the draft of a chapter's text to the requests that read, save, version and approve it, and
 * shapes the result for a screen. The script query supplies what the service holds, and the draft
 * calls back into three mutations, each given the chapter's address. No state is kept here: the
 * flags are derived on each render from the draft and the script last read.
 */
import type { ChapterAddress } from '../chapters/chapter-requests'
import { sameText } from '../writing/same-text'
import type { ScriptRevision } from './script-records'
import {
  chapterScriptKey,
  useChapterScript,
  useCreateChapterScriptRevision,
  usePromoteChapterScriptRevision,
  useSaveChapterScriptDraft,
} from './use-chapter-script'
import { useScriptDraft } from './use-script-draft'

/**
 * One shared array, so `revisions` stays the same object between renders while there is no script.
 */
const none: ScriptRevision[] = []

export type ChapterProseDraft = ReturnType<typeof useChapterProseDraft>

/** The text of a chapter while somebody writes it. */
export function useChapterProseDraft(universeId: string, projectId: string, chapterId: string) {
  const chapter: ChapterAddress = { universeId, projectId, chapterId }
  const reading = useChapterScript(universeId, projectId, chapterId)
  const { mutateAsync: saveDraft } = useSaveChapterScriptDraft()
  const { mutateAsync: createRevision } = useCreateChapterScriptRevision()
  const { mutateAsync: promote } = usePromoteChapterScriptRevision()
  const draft = useScriptDraft({
    scriptKey: chapterScriptKey(universeId, projectId, chapterId),
    reading,
    delay: 900,
    isSame: sameText,
    saveDraft: ({ content, baseId }) => saveDraft({ ...chapter, content, baseRevisionId: baseId }),
    saveVersion: (content, baseId) => createRevision({ ...chapter, content, sourceRevisionId: baseId }),
    approve: (revisionId) => promote({ ...chapter, revisionId }),
  })

  const script = reading.data ?? null
  const revisions = script?.revisions ?? none
  const approvedRevision = script?.approved_revision ?? null
  const { isOpen, text, isUnsaved, isSaving, hasFailed, hasSaved } = draft
  // A draft found on the service counts as stored, even if nothing was saved in this session.
  const isStored = hasSaved || Boolean(script?.draft)
  // Once the draft is open, a failed read no longer sets `isError`, so the text isn't replaced by
  // an error state.
  return {
    script,
    isLoading: !isOpen && !reading.isError,
    isError: !isOpen && reading.isError,
    refetch: reading.refetch,
    content: text,
    setContent: draft.write,
    /** Puts in a text that wasn't typed. False when what is there couldn't be saved first. */
    replaceContent: draft.replace,
    isDirty: isUnsaved,
    saveState: saveStateOf({ hasFailed: hasFailed.draft, isSaving: isSaving || isUnsaved, isStored }),
    savedInSession: hasSaved,
    saveNow: draft.flush,
    revisions,
    selectedRevision: revisions.find(({ id }) => id === draft.baseId) ?? null,
    approvedRevision,
    approved: approvedRevision !== null && sameText(approvedRevision.content, text),
    saveVersion: draft.saveVersion,
    approve: draft.approve,
    adoptRevision: draft.buildOn,
    isSavingVersion: draft.isSavingVersion,
    isApproving: draft.isApproving,
    hasFailed,
  }
}

interface Saving {
  hasFailed?: boolean
  /** Also while somebody types: the text is on its way. */
  isSaving: boolean
  isStored: boolean
}

/**
 * The order of the checks decides. After a failed save the text is still unsaved, so both flags
 * are true, and the failure has to win to be seen: 'error', not 'saving'.
 */
function saveStateOf({ hasFailed, isSaving, isStored }: Saving) {
  if (hasFailed) return 'error'
  if (isSaving) return 'saving'
  return isStored ? 'saved' : 'idle'
}
