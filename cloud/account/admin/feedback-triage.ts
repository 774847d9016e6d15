/*
 * Lets administrators search, change and delete the feedback tickets of everyone. Tickets lie in
 * the stores of the people who wrote them, so a list gathers them from store after store, and a
 * change first finds out whose store to open. Filtering, counting and paging happen in memory, on
 * the gathered list.
 */
import type { Database } from '@/cloud/records/database'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentWholeNumber } from '@/cloud/records/sent-values'
import { Store, type StoredRecord } from '@/cloud/records/store'
import { type Call, shownRecord } from '@/cloud/requests/family'
import { feedbackPriorities, feedbackStatuses } from '@/frontend/lib/account/admin/feedback-labels'
import type { FeedbackTicket, FeedbackTicketList } from '@/frontend/lib/account/feedback'

const longestNotes = 20_000

const kind = 'feedbackTicket'
const searched = ['title', 'message', 'user_email', 'user_name', 'admin_notes'] as const

/** Everyone's tickets, the latest first. */
export function listEveryonesFeedback({ database, query }: Call): FeedbackTicketList {
  const words = (query.query ?? '').trim().toLowerCase()
  // A filter that is missing or 'all' lets every ticket through. The search text is looked for as
  // a whole, not word by word, and one matching field is enough.
  const isWanted = (ticket: FeedbackTicket) =>
    (['status', 'type', 'priority'] as const).every(
      (field) => !query[field] || query[field] === 'all' || ticket[field] === query[field],
    ) && searched.some((field) => (ticket[field] ?? '').toLowerCase().includes(words))
  const tickets = everyonesTickets(database).filter(isWanted)
  const size = sentWholeNumber(query.pageSize, 20, 100)
  const start = (sentWholeNumber(query.page, 1) - 1) * size
  // Both counts cover everything that matched, not just the page shown.
  return {
    tickets: tickets.slice(start, start + size),
    total_count: tickets.length,
    new_count: tickets.filter(({ status }) => status === 'open').length,
  }
}

/**
 * Replaces all three fields at once: status and priority must be sent each time, and notes left
 * out overwrite the ones held. Everything is checked before the ticket is looked up.
 */
export function changeTicket(call: Call): FeedbackTicket {
  const { status, priority, admin_notes: notes = '' } = call.body
  if (!Object.keys(feedbackStatuses).some((known) => known === status))
    throw new Refusal(400, 'Choose a status.')
  if (!Object.keys(feedbackPriorities).some((known) => known === priority))
    throw new Refusal(400, 'Choose a priority.')
  if (typeof notes !== 'string' || notes.length > longestNotes) {
    throw new Refusal(400, 'Notes are texts of at most 20,000 characters.')
  }
  const { store, ticket } = requireTicket(call)
  return shownTicket(store.change(ticket, { status, priority, admin_notes: notes }))
}

export function deleteTicket(call: Call): void {
  const { store, ticket } = requireTicket(call)
  store.remove(ticket)
}

/**
 * Hands back the owner's store along with the ticket, since changing or removing it has to go
 * through that same store.
 */
function requireTicket({ database, params }: Call): { store: Store; ticket: StoredRecord } {
  const id = params.ticket ?? ''
  // The kind is part of the question, so the id of some other record isn't taken for a ticket.
  const owner = database.sql('SELECT user_id FROM records WHERE id = ? AND kind = ?').get(id, kind)
  const store = new Store(database, (owner?.user_id as string | undefined) ?? '')
  const ticket = store.find(kind, id)
  if (!ticket) throw notFound('ticket')
  return { store, ticket }
}

/**
 * Reads the tickets of all accounts on each call. They arrive person by person, so they have to be
 * sorted once more across people before pages can be cut.
 */
function everyonesTickets(database: Database): FeedbackTicket[] {
  return database
    .sql('SELECT id FROM users')
    .all()
    .flatMap(({ id }) => new Store(database, id as string).all(kind))
    .map(shownTicket)
    .sort((a, b) => b.created_at.localeCompare(a.created_at))
}

const shownTicket = (ticket: StoredRecord) => shownRecord(ticket) as unknown as FeedbackTicket
