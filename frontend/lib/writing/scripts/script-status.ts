import { text } from '@/frontend/lib/language/text'
import type { ScriptRevisionStatus } from '@/frontend/lib/records/script-records'
import type { ScriptDraftState } from './script-draft'

const labels: Partial<Record<ScriptRevisionStatus, string>> = {
  in_review: text('In review'),
  needs_changes: text('Needs changes'),
  approved: text('Approved'),
  superseded: text('Superseded'),
}

export function scriptStatusLabel(status: ScriptRevisionStatus): string {
  return labels[status] ?? text('Draft')
}

/** Whether a writer's words are safe. */
export type WriterSaveStatus = 'error' | 'saving' | 'unsaved' | 'loading' | 'saved'

export const saveStatusLabels: Record<WriterSaveStatus, string> = {
  error: text('Could not save'),
  saving: text('Saving…'),
  unsaved: text('Unsaved changes'),
  loading: text('Loading…'),
  saved: text('Saved'),
}

/** Whether the text is safe. A version that couldn't be saved is no loss: the draft holds it. */
export function scriptSaveStatus(script: ScriptDraftState & { isUnsaved: boolean }): WriterSaveStatus {
  if (script.hasFailed.draft) return 'error'
  if (script.isSaving || script.isSavingVersion || script.isApproving) return 'saving'
  if (script.isUnsaved) return 'unsaved'
  return script.isOpen ? 'saved' : 'loading'
}

/** Of several things that are saved apart, the one that a person should know of first. */
export function mostUrgent(...statuses: WriterSaveStatus[]): WriterSaveStatus {
  const order = Object.keys(saveStatusLabels) as WriterSaveStatus[]
  return order.find((status) => statuses.includes(status)) ?? 'saved'
}
