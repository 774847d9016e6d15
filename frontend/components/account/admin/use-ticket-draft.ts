import type { TicketDraft } from '@/frontend/lib/account/admin/admin-feedback'
import { withoutSent } from '@/frontend/lib/account/admin/without-sent'
import type { FeedbackTicket } from '@/frontend/lib/account/feedback'
import { unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'

/** What was changed of a ticket stays until it is saved, whatever page is visited meanwhile. */
export function useTicketDraft({ id, status, priority, admin_notes = '' }: FeedbackTicket) {
  const place = `triage of ${id}`
  const [draft = {}, keep] = useKeptWords<TicketDraft>(place)
  const keepAny = (fields: TicketDraft) => keep(Object.keys(fields).length > 0 ? fields : undefined)
  return {
    draft,
    edit: (change: TicketDraft) =>
      keepAny(withoutSent({ ...draft, ...change }, { status, priority, admin_notes })),
    /** Forgets what was stored, or all. Words that were typed while it was on its way aren't saved yet. */
    forget: (stored?: TicketDraft) => keepAny(stored ? withoutSent(unsavedForm(place) ?? {}, stored) : {}),
  }
}
