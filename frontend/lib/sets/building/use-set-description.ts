import { useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { type SetBuildScope, wordsOfSet } from './set-job'

/** How somebody describes a set. Their words wait in the window until a picture is drawn of them. */
export function useSetDescription(scope: SetBuildScope, initial?: string) {
  const place = wordsOfSet(scope, 'description')
  const [written, write] = useState(
    () => initial || (unsavedForm(place) as { words: string } | undefined)?.words || '',
  )
  return {
    prompt: written,
    setPrompt: (words: string) => {
      if (words) keepDraft(place, { words })
      else forgetUnsavedForm(place)
      write(words)
    },
    /** A picture is being drawn. The words stay where they are, for another try. */
    spendPrompt: () => forgetUnsavedForm(place),
  }
}
