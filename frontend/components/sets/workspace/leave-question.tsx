/*
 * Turns a yes-or-no question into a promise. The hook's ask stores what is being left together
 * with a function that settles the promise. The dialog reads that entry and calls the function
 * with true or false, which clears the entry and lets the waiting caller go on. Whoever calls the
 * hook must therefore also render the dialog with asked, or the promise stays open.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** What somebody is about to do although something would be lost. */
type Leave = 'close' | 'references' | 'version'

interface Asked {
  leave: Leave
  answer: (isAgreed: boolean) => void
}

/** Asks whether something may be lost, and waits for the answer. */
export function useLeaveQuestion() {
  const [asked, setAsked] = useState<Asked>()
  const ask = (leave: Leave) =>
    new Promise<boolean>((resolve) => {
      const answer = (isAgreed: boolean) => {
        // Clearing the entry closes the dialog, whichever answer was given.
        setAsked(undefined)
        resolve(isAgreed)
      }
      setAsked({ leave, answer })
    })
  return { ask, asked }
}

const descriptions: Record<Leave, string> = {
  close: text('Closing discards unsaved layout, staging, camera edits and captured videos.'),
  references: text('Returning to references discards your unsaved layout edits.'),
  version: text(
    'Opening another version discards unsaved staging, camera edits and captured videos for this set.',
  ),
}

export function LeaveQuestion({ asked, isOnlyLayout }: { asked?: Asked; isOnlyLayout: boolean }) {
  const copy = useStudioCopy()
  if (!asked) return null
  const { leave, answer } = asked
  // Used for close and references; a version has a title of its own below, whatever isOnlyLayout
  // says.
  const unsaved = isOnlyLayout
    ? text('Discard unsaved layout changes?')
    : text('Discard unsaved workspace changes?')
  return (
    <ConfirmationModal
      isOpen
      variant="warning"
      title={copy(leave === 'version' ? 'Leave this set with unsaved changes?' : unsaved)}
      description={copy(descriptions[leave])}
      confirmText={copy(leave === 'version' ? 'Discard and open' : 'Discard changes')}
      onConfirm={() => answer(true)}
      onClose={() => answer(false)}
    />
  )
}
