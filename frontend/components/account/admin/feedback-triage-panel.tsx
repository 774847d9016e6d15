/*
 * Holds the filters and the open ticket's id, and puts the list beside the editor. Filters feed
 * the query, whose tickets decide what is open.
 */
import { useState } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { type AdminFeedbackFilters, useAdminFeedback } from '@/frontend/lib/account/admin/admin-feedback'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { FeedbackTicketEditor } from './feedback-ticket-editor'
import { FeedbackTicketList } from './feedback-ticket-list'

/** What people wrote to us, one ticket of it open. */
export function FeedbackTriagePanel() {
  const copy = useStudioCopy()
  const [filters, setFilters] = useState<AdminFeedbackFilters>({
    query: '',
    status: 'all',
    type: 'all',
    priority: 'all',
  })
  // A change of any filter asks for other tickets, at most 50 at a time.
  const query = useAdminFeedback({ ...filters, pageSize: 50 })
  const [selectedId, setSelectedId] = useState<string>()

  const tickets = query.data?.tickets ?? []
  // If the selected ticket is gone from the results, the first one opens; with no tickets it is
  // undefined. The id is then corrected during render, which settles because both ids agree on the
  // next pass.
  const ticket = tickets.find(({ id }) => id === selectedId) ?? tickets[0]
  // It stays open when newer ones come before it.
  if (ticket?.id !== selectedId) setSelectedId(ticket?.id)

  return (
    <div className="grid items-start gap-6 md:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]">
      <FeedbackTicketList
        query={query}
        filters={filters}
        onFilter={(change) => setFilters((now) => ({ ...now, ...change }))}
        selectedId={ticket?.id}
        onSelect={setSelectedId}
      />
      <Card className="p-5">
        {ticket ? (
          <FeedbackTicketEditor key={ticket.id} ticket={ticket} />
        ) : (
          <p className="py-12 text-center text-ui-13 text-ink-2">{copy('Select a ticket to review it.')}</p>
        )}
      </Card>
    </div>
  )
}
