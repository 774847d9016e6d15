/*
 * Shows the message of the latest edit from the editor store and has it cleared after a while.
 */
import { useEffect } from 'react'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const shownFor = 2400

/** What the last edit has done, in a few words. */
export function EditFeedbackNote() {
  const copy = useStudioCopy()
  const feedback = useCutEditorStore((editor) => editor.editFeedback)
  const clearEditFeedback = useCutEditorStore((editor) => editor.clearEditFeedback)
  // A new message stops the timer of the one before and gets its full 2.4 s. The id says which
  // message is to be cleared.
  useEffect(() => {
    if (!feedback) return undefined
    const timer = setTimeout(() => clearEditFeedback(feedback.id), shownFor)
    return () => clearTimeout(timer)
  }, [feedback, clearEditFeedback])
  const { message = '' } = feedback ?? {}
  // Takes out the first number only: "3 clips deleted" is looked up as "{0} clips deleted" with 3
  // as its value.
  const [count = ''] = /\d+/.exec(message) ?? []
  return (
    <p
      role="status"
      className="peer pointer-events-none fixed bottom-6 left-1/2 z-30 -translate-x-1/2 rounded-full bg-ink px-4 py-2 text-ui-13 text-page empty:hidden"
    >
      {/* Catalogues know no numbers. */}
      {copy(count ? message.replace(count, '{0}') : message, count)}
    </p>
  )
}
