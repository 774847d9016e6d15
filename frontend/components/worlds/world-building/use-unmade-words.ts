import { useEffect, useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'

/**
 * Words for a record that isn't made yet. They wait for whoever leaves their page, and so do those that couldn't be
 * made after it was left: behind what somebody has begun there meanwhile.
 */
export function useUnmadeWords<Words extends object>(page: string) {
  const failed = `${page}/failed`
  const [left] = useState(() => (unsavedForm(page) ?? unsavedForm(failed)) as Words | undefined)
  useEffect(() => {
    if (left) forgetUnsavedForm(failed, left)
  }, [failed, left])
  return {
    left,
    keep: (words: Words | undefined) => (words ? keepDraft(page, words) : forgetUnsavedForm(page)),
    keepFailed: (words: Words) => keepDraft(failed, words),
  }
}
