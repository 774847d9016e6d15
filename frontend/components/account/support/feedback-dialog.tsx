import { CircleCheck } from 'lucide-react'
import { useState } from 'react'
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
    <div className="flex flex-col items-center gap-2 pt-4 text-center">
      <CircleCheck aria-hidden className="size-8 text-entity-place" />
      <h3 className="mt-2 text-ui-15 font-semibold">{copy('Feedback sent')}</h3>
      <p className="text-ui-13 text-pretty text-ink-2">
        {copy('Thanks. It’s saved in your feedback history and ready for review.')}
      </p>
      <div className="mt-6 flex flex-wrap justify-center gap-2">
        <StudioButton variant="ghost" onClick={onWriteAnother}>
          {copy('Send another')}
        </StudioButton>
        <StudioButton variant="primary" autoFocus onClick={onClose}>
          {copy('Close')}
        </StudioButton>
      </div>
    </div>
  )
}
