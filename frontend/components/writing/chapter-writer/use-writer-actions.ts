/*
 * Builds the list of launcher actions for the open chapter and publishes it on each render.
 * Actions that can't be done at the moment are left out of the list rather than shown as disabled.
 * The callbacks come from the caller, and this code only adds ids, labels and categories.
 */
import type { OutlineRow } from '@/frontend/lib/books/chapters/chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  usePublishWorkspaceActions,
  type WorkspaceAction,
} from '@/frontend/lib/ravo/workspace-selection/workspace-actions'

interface WriterActions {
  previous: OutlineRow | null
  next: OutlineRow | null
  goTo: (row: OutlineRow) => void
  hasDetails: boolean
  toggleDetails: () => void
  /** Missing while a proposal waits. */
  writeWithRavo?: () => void
  checkContinuity: () => void
}

/** Offers in the launcher what can be done with the chapter. */
export function useWriterActions(props: WriterActions) {
  const { previous, next, goTo, hasDetails, toggleDetails, writeWithRavo } = props
  const copy = useStudioCopy()
  // Gives a list of one or none, so that it can be spread into the actions. At the first chapter
  // previous is null, the result is empty and no entry appears.
  const goToAction = (id: string, label: string, row: OutlineRow | null): WorkspaceAction[] =>
    row ? [{ id, label, category: 'Go to', description: row.title, run: () => goTo(row) }] : []

  // The ids stay the same while labels change: the details entry is "chapter.details" whether it
  // offers to hide or to show them.
  usePublishWorkspaceActions([
    ...(writeWithRavo
      ? [
          {
            id: 'chapter.write-with-ravo',
            label: copy('Write with Ravo'),
            category: 'Run',
            description: copy('Draft text; it waits for your decision'),
            run: writeWithRavo,
          },
        ]
      : []),
    {
      id: 'chapter.check-continuity',
      label: copy('Check this chapter against the book'),
      category: 'Run',
      description: copy('Ravo reads it and points at the sentences'),
      run: props.checkContinuity,
    },
    {
      id: 'chapter.details',
      label: copy(hasDetails ? 'Hide chapter details' : 'Show chapter details'),
      category: 'Find',
      description: copy('Versions, context and approval'),
      run: toggleDetails,
    },
    ...goToAction('chapter.previous', copy('Go to the previous chapter'), previous),
    ...goToAction('chapter.next', copy('Go to the next chapter'), next),
  ])
}
