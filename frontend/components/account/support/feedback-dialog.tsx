/*
 * Shows a dialog in which a person writes a ticket, then a thank-you in its place once the ticket
 * went out. The ticket's state comes from useNewTicket in the outer component and is handed down,
 * while the flag for a sent ticket lives in the inner one. The form reports success through
 * onSent, which swaps the views; 'Send another' swaps them back, and both views close through the
 * caller's onOpenChange.
 */
import { CircleCheck } from 'lucide-react'
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { FeedbackForm } from './feedback-form'
import { type NewTicket, useNewTicket } from './use-new-ticket'

/** Sends a ticket to whoever runs the Studio. */
export function FeedbackDialog({
  isOpen,
  onOpenChange,
}: {
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
}) {
  const copy = useStudioCopy()
  const newTicket = useNewTicket()
  const close = () => onOpenChange(false)
  return (
    <WorkspaceDialog open={isOpen} onClose={close} title={copy('Feedback & support')}>
      <OpenedFeedback newTicket={newTicket} onClose={close} />
    </WorkspaceDialog>
  )
}

/** Begins anew with each opening. Only the words of the ticket stay. */
function OpenedFeedback({ newTicket, onClose }: { newTicket: NewTicket; onClose: () => void }) {
  // Turns true only when the form is empty after a send. If newer words were written meanwhile,
  // the form stays with them.
  const [isSent, setSent] = useState(false)
  return isSent ? (
    <SentFeedback onClose={onClose} onWriteAnother={() => setSent(false)} />
  ) : (
    <FeedbackForm newTicket={newTicket} onClose={onClose} onSent={() => setSent(true)} />
  )
}

function SentFeedback({ onClose, onWriteAnother }: { onClose: () => void; onWriteAnother: () => void }) {
  const copy = useStudioCopy()
  return (
    <>
      <EmptyStateMessage
        icon={<CircleCheck aria-hidden className="text-entity-place" />}
        title={copy('Feedback sent')}
        hint={copy('Thanks. It’s saved in your feedback history and ready for review.')}
      />
      <DialogFooter>
        <StudioButton variant="ghost" onClick={onWriteAnother}>
          {copy('Send another')}
        </StudioButton>
        <StudioButton variant="primary" autoFocus onClick={onClose}>
          {copy('Close')}
        </StudioButton>
      </DialogFooter>
    </>
  )
}
