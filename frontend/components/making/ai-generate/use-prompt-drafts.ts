/*
 * Keeps one prompt draft per studio and returns the current studio's draft with setters bound to
 * that studio. Typing goes through `typed`, text from elsewhere through `suggested`.
 */
import { useState } from 'react'
import {
  emptyDraft,
  type PromptDraft,
  suggested,
  typed,
} from '@/frontend/lib/making/generations/prompt-draft'
import type { StudioName } from './studio-choice'

export type PromptDrafts = Partial<Record<StudioName, PromptDraft>>

/** Every studio has its own words: whoever comes back finds them as they were. */
export function usePromptDrafts(studio: StudioName, firstText: string, waiting?: PromptDrafts) {
  // Read at mount only. Waiting drafts are spread last, so for the same studio they win over
  // `firstText`.
  const [drafts, setDrafts] = useState<PromptDrafts>(() => ({
    [studio]: suggested(emptyDraft, firstText),
    ...waiting,
  }))
  const draft = drafts[studio] ?? emptyDraft
  // Edits the latest state, so two edits before a render build on each other.
  const change = (edit: (draft: PromptDraft, text: string) => PromptDraft) => (text: string) =>
    setDrafts((current) => ({ ...current, [studio]: edit(current[studio] ?? emptyDraft, text) }))

  return {
    drafts,
    template: draft.text,
    quickPromptTemplate: draft.quickText,
    setTemplateAction: change(typed),
    setQuickPromptTemplate: change((current, quickText) => ({ ...current, quickText })),
    onTemplateUpdate: change(suggested),
    onResetTemplateState: () => change(() => emptyDraft)(''),
  }
}
