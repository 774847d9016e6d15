/*
 * Shows the editor's current problem as an alert, or nothing while there is none; the error is
 * made readable first, with a general sentence as fallback, and then translated.
 */
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useLayoutEditor } from './layout-editor'

/** Why the layout could not be saved or photographed. */
export function LayoutProblem({ className }: { className: string }) {
  const copy = useStudioCopy()
  const { problem } = useLayoutEditor()
  if (problem === undefined) return null
  return (
    <p role="alert" className={className}>
      {copy(humanizeError(problem, text('Could not update this layout.')))}
    </p>
  )
}
