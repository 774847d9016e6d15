/*
 * Holds a title as a draft apart from the workflow until it is applied; undefined means that
 * nobody is writing, while an empty text is still a draft.
 */
import { useState } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

export type Naming = ReturnType<typeof useNaming>

/** The workflow's name while somebody writes it. */
export function useNaming(workflow: OpenWorkflow, shownTitle: string) {
  const [draft, setDraft] = useState<string>()
  const actions = useSteadyFunctions({
    start: () => setDraft(shownTitle),
    write: (text: string) => setDraft(text),
    cancel: () => setDraft(undefined),
    apply: () => {
      // Trimming serves the comparison alone: ' Plan ' against 'Plan' renames nothing, but any
      // other draft is passed on untrimmed.
      if (draft !== undefined && draft.trim() !== shownTitle) workflow.rename(draft)
      setDraft(undefined)
    },
  })
  return { draft, ...actions }
}
