/** The words of one studio's prompt, and whose they are. */
export interface PromptDraft {
  text: string
  /** A further text that is sent below the prompt. */
  quickText: string
  /** The last text that the Studio put in by itself. */
  suggested: string
  isOwn: boolean
}

export const emptyDraft: PromptDraft = { text: '', quickText: '', suggested: '', isOwn: false }

/** What somebody types. */
export const typed = (draft: PromptDraft, text: string): PromptDraft => ({
  ...draft,
  text,
  isOwn: draft.isOwn || text !== draft.suggested,
})

/** What the Studio proposes: it never replaces a person's own words. */
export const suggested = (draft: PromptDraft, text: string): PromptDraft =>
  draft.isOwn || text === draft.suggested ? draft : { ...draft, text, suggested: text }
