import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ConfirmationModal } from './confirmation-dialog'

interface Loss {
  title: string
  description: string
}

interface Slips {
  setLoss: (loss: Loss | undefined) => void
  /** Leaves at once, or once the person has agreed to lose what is unsaved. */
  leave: (leaving: () => void) => void
}

const SlipsContext = createContext<Slips>({ setLoss: () => {}, leave: (leaving) => leaving() })

/** While it is there, Escape or a press beside the dialog around it asks first: both are easily made by mistake. */
export function UnsavedHere(unsaved: Partial<Loss>) {
  const copy = useStudioCopy()
  const { title = copy('Close without saving?'), description = copy('Your changes will be lost.') } = unsaved
  const { setLoss } = useContext(SlipsContext)
  useEffect(() => {
    setLoss({ title, description })
    return () => setLoss(undefined)
  }, [setLoss, title, description])
  return null
}

/** For a view inside of a dialog that Escape leaves first. */
export const useLeaveBySlip = () => useContext(SlipsContext).leave

/** Lets what a dialog shows tell that it would be lost. `withQuestion` goes around that. */
export function useSlips() {
  const copy = useStudioCopy()
  const [loss, setLoss] = useState<Loss>()
  const [leaving, setLeaving] = useState<() => void>()
  const leave = (next: () => void) => (loss ? setLeaving(() => next) : next())
  const withQuestion = (children: ReactNode) => (
    <SlipsContext value={{ setLoss, leave }}>
      {children}
      {loss && leaving && (
        <ConfirmationModal
          isOpen
          {...loss}
          confirmText={copy('Close')}
          onConfirm={() => {
            // What comes next may have other work to lose.
            setLeaving(undefined)
            leaving()
          }}
          onClose={() => setLeaving(undefined)}
        />
      )}
    </SlipsContext>
  )
  return { leave, withQuestion }
}
