import { findOpenWork } from '@/frontend/lib/autosave/open-work'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'

/** Under which the edits of a Cut are kept until they are stored. */
export const cutWorkKey = (cutId: string) => `cut/${cutId}`

/** For a Cut that was deleted: nothing more is sent for it. */
export function forgetCutEdits(cutId: string): void {
  findOpenWork(cutWorkKey(cutId))?.discard()
  forgetWordsOf(cutId)
}
