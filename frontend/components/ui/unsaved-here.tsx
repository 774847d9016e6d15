import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useMarkUnsaved } from '@/frontend/lib/autosave/unsaved-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useHoldPage } from '@/frontend/lib/navigation/hold-page'
import { ConfirmationModal } from './confirmation-dialog'

interface Loss {
  title: string
  description: string
}

interface Slip {
  loss?: Loss
  /** Waits for an answer. It ends with the loss, as once all was saved. */
  leaving?: () => void
}

interface Slips {
  setSlip: (slip: Slip) => void
  /** Leaves at once, or once the person has agreed to lose what is unsaved. */
  leave: (leaving: () => void) => void
}

const SlipsContext = createContext<Slips>({ setSlip: () => {}, leave: (leaving) => leaving() })

/**
 * While it is there, Escape, a press beside the dialog around it or a step back asks first: all are easily made by
 * mistake. So does the window before it closes.
 */
export function UnsavedHere(unsaved: Partial<Loss>) {
  const copy = useStudioCopy()
  const { title = copy('Close without saving?'), description = copy('Your changes will be lost.') } = unsaved
  const { setSlip } = useContext(SlipsContext)
  useMarkUnsaved(true)
  useEffect(() => {
    setSlip({ loss: { title, description } })
    return () => setSlip({})
  }, [setSlip, title, description])
  return null
}

/** For a view inside of a dialog that Escape leaves first. */
export const useLeaveBySlip = () => useContext(SlipsContext).leave

/** Lets what a dialog shows tell that it would be lost. `withQuestion` goes around that. */
export function useSlips() {
  const copy = useStudioCopy()
  const [{ loss, leaving }, setSlip] = useState<Slip>({})
  const leave = (next: () => void) => (loss ? setSlip({ loss, leaving: next }) : next())
  useHoldPage(loss !== undefined, leave)
  const endQuestion = () => setSlip((now) => ({ loss: now.loss }))
  const withQuestion = (children: ReactNode) => (
    <SlipsContext value={{ setSlip, leave }}>
      {children}
      {loss && leaving && (
        <ConfirmationModal
          isOpen
          {...loss}
          confirmText={copy('Close')}
          onConfirm={() => {
            // What comes next may have other work to lose.
            endQuestion()
            leaving()
          }}
          onClose={endQuestion}
        />
      )}
    </SlipsContext>
  )
  return { leave, withQuestion }
}
