/*
 * Shows one feedback ticket in full and lets an admin change its status, priority and notes, or
 * delete it. What is shown is the ticket overlaid with a draft of the edits: each control writes
 * its one field into the draft through edit, and saving sends the ticket and the draft together.
 * The draft comes from useTicketDraft, while the armed state of the delete button lives in the
 * component itself. Deleting takes two separate presses, and both requests report their outcome in
 * a toast.
 */
import { Trash2 } from 'lucide-react'
import { type MouseEvent, useId, useState } from 'react'
import { Textarea } from '@/frontend/components/ui/textarea'
import { toast } from '@/frontend/components/ui/toast'
import {
  type FeedbackTicketChange,
  useDeleteFeedbackTicket,
  useUpdateFeedbackTicket,
} from '@/frontend/lib/account/admin/admin-feedback'
import { formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import {
  feedbackPriorities,
  feedbackStatuses,
  ticketLabels,
} from '@/frontend/lib/account/admin/feedback-labels'
import type { FeedbackTicket } from '@/frontend/lib/account/feedback'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminFieldLabel } from './admin-field'
import { AdminPillButton } from './admin-pill-button'
import { AdminSelect } from './admin-select'
import { SubmissionDetails } from './submission-details'
import { useTicketDraft } from './use-ticket-draft'

export function FeedbackTicketEditor({ ticket }: { ticket: FeedbackTicket }) {
  const copy = useStudioCopy()
  const ids = useId()
  const update = useUpdateFeedbackTicket()
  const remove = useDeleteFeedbackTicket()
  // Set by the first press on delete and never cleared here, so after a failed deletion one more
  // press tries again.
  const [isArmed, setIsArmed] = useState(false)
  const { draft, edit, forget } = useTicketDraft(ticket)
  // The default covers undefined only. It gives the textarea a string to show when the ticket has
  // no notes field.
  const { status, priority, admin_notes = '' } = ticket
  // The draft is spread last so that it wins. With only a priority in the draft, status and notes
  // still follow the ticket, and so pick up any newer values it arrives with.
  const fields: FeedbackTicketChange = { status, priority, admin_notes, ...draft }

  // Sends the draft alone, not the merged fields, so untouched fields aren't passed off as edits.
  // A failure skips forget, which leaves what was typed in place for another try.
  async function save() {
    try {
      await update.mutateAsync({ ticket, draft })
      // This is the same draft object that was sent, caught when the button was clicked. Edits
      // made during the wait belong to a later draft, which is why forget is told what to drop.
      forget(draft)
      toast.success(copy('Feedback ticket updated.'), { id: ticket.id })
    } catch (error) {
      toast.error(copy(humanizeError(error, 'Unable to update feedback ticket.')), { id: ticket.id })
    }
  }

  // detail is the browser's count of clicks in quick succession. The first click of a double-click
  // has 1 and arms the button, the second has 2 and ends here. A press from the keyboard has 0, so
  // it can both arm and confirm.
  async function press({ detail: clicks }: MouseEvent) {
    // A double-click confirms nothing.
    if (clicks > 1) return
    if (!isArmed) {
      setIsArmed(true)
      return
    }
    try {
      await remove.mutateAsync(ticket.id)
      // Without an argument, unlike after a save: there is no ticket left for a partial draft to
      // belong to.
      forget()
      toast.success(copy('Feedback ticket deleted.'))
    } catch (error) {
      toast.error(copy(humanizeError(error, 'Unable to delete feedback ticket.')))
    }
  }

  return (
    <article className="flex flex-col gap-5 text-ui-13">
      <header className="flex flex-col gap-1 wrap-anywhere text-ink-2">
        <p className="text-ui-12">{ticketLabels(ticket)}</p>
        <h3 className="text-ui-15 text-ink">{ticket.title}</h3>
        <p className="text-ui-12">
          {ticket.user_email} · {formatAdminDateTime(ticket.created_at)}
        </p>
      </header>
      <p className="wrap-anywhere whitespace-pre-wrap">{ticket.message}</p>
      <div className="grid gap-3 sm:grid-cols-2">
        <AdminSelect
          id={`${ids}status`}
          label={copy('Status')}
          value={fields.status}
          options={feedbackStatuses}
          onChange={(status) => edit({ status })}
        />
        <AdminSelect
          id={`${ids}priority`}
          label={copy('Priority')}
          value={fields.priority}
          options={feedbackPriorities}
          onChange={(priority) => edit({ priority })}
        />
      </div>
      <div className="flex flex-col gap-1.5">
        <AdminFieldLabel htmlFor={`${ids}notes`}>{copy('Internal notes')}</AdminFieldLabel>
        <Textarea
          id={`${ids}notes`}
          placeholder={copy('Admin-only notes')}
          value={fields.admin_notes}
          onChange={(event) => edit({ admin_notes: event.target.value })}
          className="min-h-28"
        />
      </div>
      <div className="flex flex-wrap gap-3">
        <AdminPillButton disabled={update.isPending || remove.isPending} onClick={() => void save()}>
          {update.isPending ? copy('Saving...') : copy('Save ticket')}
        </AdminPillButton>
        <AdminPillButton variant="danger" disabled={remove.isPending} onClick={(event) => void press(event)}>
          <Trash2 aria-hidden />
          {remove.isPending ? copy('Deleting...') : isArmed ? copy('Confirm delete') : copy('Delete ticket')}
        </AdminPillButton>
      </div>
      {isArmed && (
        <p role="status" className="rounded-control bg-fault/12 px-3 py-2 text-fault">
          {copy('This hides the ticket from user and admin lists. Click Confirm delete to continue.')}
        </p>
      )}
      <SubmissionDetails ticket={ticket} />
    </article>
  )
}
