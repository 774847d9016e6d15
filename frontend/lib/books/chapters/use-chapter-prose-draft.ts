/*
 * Turns the draft of a chapter's script into what a prose editor needs: the text with its setters,
 * one state of saving, and the revisions. Reading, writing and conflicts are left to
 * `useChapterScriptDraft`; its flags are renamed and combined here, and `saveStateOf` reduces them
 * to one word.
 */
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { sameText } from '@/frontend/lib/values/same-text'
import { useChapterScriptDraft } from './use-chapter-script-draft'

/**
 * One shared list, so that a chapter without a script hands out the same array at every render,
 * and memos or effects that depend on it don't run again.
 */
const none: ScriptRevision[] = []

export type ChapterProseDraft = ReturnType<typeof useChapterProseDraft>

/** The text of a chapter while somebody writes it. */
export function useChapterProseDraft(
  universeId: string,
  projectId: string,
  chapterId: string,
  tellFailure: () => void,
) {
  const draft = useChapterScriptDraft({ universeId, projectId, chapterId }, { isSame: sameText, tellFailure })
  const { script = null, isUnread } = draft
  const revisions = script?.revisions ?? none
  const approvedRevision = script?.approved_revision ?? null
  const { isOpen, text, isUnsaved, isSaving, hasFailed, hasSaved, hasConflict, choose } = draft
  // A draft stored in an earlier session counts too, so the state can be 'saved' before anything
  // was saved here.
  const isStored = hasSaved || Boolean(script?.draft)
  return {
    script,
    isOpen,
    isLoading: !isOpen && !isUnread,
    isError: !isOpen && isUnread,
    refetch: draft.readAgain,
    content: text,
    setContent: draft.write,
    /** Puts in a text that wasn't typed. False when what is there couldn't be saved first. */
    replaceContent: draft.replace,
    isDirty: isUnsaved,
    saveState: saveStateOf({
      hasFailed: hasFailed.draft,
      isSaving: isSaving || (isUnsaved && !hasConflict),
      isStored: isStored && !hasConflict,
    }),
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
    hasConflict,
    choose,
  }
}

interface Saving {
  hasFailed?: boolean
  /** Also while somebody types: the text is on its way. */
  isSaving: boolean
  isStored: boolean
}

/**
 * The order decides: a failure wins over a save under way, and that over what is stored. Unsaved
 * text in a conflict, with no save running, passes false for both flags and comes out as 'idle'.
 */
function saveStateOf({ hasFailed, isSaving, isStored }: Saving) {
  if (hasFailed) return 'error'
  if (isSaving) return 'saving'
  return isStored ? 'saved' : 'idle'
}
