import { keepPreviousData, type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import {
  feedbackQueryString,
  type FeedbackPriority,
  type FeedbackStatus,
  type FeedbackTicket,
  type FeedbackTicketList,
  type FeedbackType,
} from '../feedback'
import { useAdminRead, useAdminSession } from './admin-session'

export interface AdminFeedbackFilters {
  query?: string
  status?: FeedbackStatus | 'all'
  type?: FeedbackType | 'all'
  priority?: FeedbackPriority | 'all'
  page?: number
  pageSize?: number
}

export interface FeedbackTicketChange {
  status: FeedbackStatus
  priority: FeedbackPriority
  admin_notes: string
}

/** The fields that somebody has changed. All others follow the ticket. */
export type TicketDraft = Partial<FeedbackTicketChange>

const path = '/api/admin/feedback'
const everyonesTickets = ['admin', 'feedback']
const ownTickets = ['feedback']

/** Everyone's tickets. */
export function useAdminFeedback(filters: AdminFeedbackFilters) {
  const { query, status, type, priority, page, pageSize } = filters
  const address = path + feedbackQueryString({ query, status, type, priority, page, pageSize })
  const read = useAdminRead<FeedbackTicketList>([...everyonesTickets, filters], address)
  // The open ticket stays while a search is typed.
  return useQuery({ ...read, placeholderData: keepPreviousData })
}

/** The ticket as it is now: the list may have been open for long. */
async function readTicketNow(ticket: FeedbackTicket): Promise<FeedbackTicket> {
  const address = path + feedbackQueryString({ query: ticket.title, pageSize: 100 })
  const { tickets } = await fetchWithTimeout<FeedbackTicketList>(address, {}, 10_000)
  return tickets.find(({ id }) => id === ticket.id) ?? ticket
}

/** What a save sends: what was changed here, and all else as it is now. Notes of two administrators are both kept. */
export function ticketChange(
  shown: FeedbackTicket,
  now: FeedbackTicket,
  draft: TicketDraft,
): FeedbackTicketChange {
  const { status, priority, admin_notes: notes = '' } = now
  const change = { status, priority, admin_notes: notes, ...draft }
  const isOverwritten = notes !== (shown.admin_notes ?? '') && !change.admin_notes.includes(notes)
  return isOverwritten
    ? { ...change, admin_notes: [notes, change.admin_notes].filter(Boolean).join('\n\n') }
    : change
}

export function useUpdateFeedbackTicket() {
  const requireSignedIn = useAdminSession()
  return useMutation({
    async mutationFn({ ticket, draft }: { ticket: FeedbackTicket; draft: TicketDraft }) {
      requireSignedIn()
      const body = ticketChange(ticket, await readTicketNow(ticket), draft)
      await fetchWithTimeout(`${path}/${ticket.id}`, { method: 'PATCH', body }, 10_000)
    },
    onSuccess: (_nothing, _change, _shown, { client }) => readTicketsAgain(client),
  })
}

export function useDeleteFeedbackTicket() {
  const requireSignedIn = useAdminSession()
  return useMutation({
    async mutationFn(ticketId: string) {
      requireSignedIn()
      await fetchWithTimeout(`${path}/${ticketId}`, { method: 'DELETE' }, 10_000)
    },
    onSuccess(_nothing, ticketId, _shown, { client }) {
      for (const queryKey of [everyonesTickets, ownTickets]) {
        client.setQueriesData<FeedbackTicketList>(
          { queryKey },
          (list) => list && withoutTicket(list, ticketId),
        )
      }
      return readTicketsAgain(client)
    },
  })
}

/** The list as the service would give it after the ticket is gone. Counts cover more than the tickets at hand. */
export function withoutTicket(list: FeedbackTicketList, ticketId: string): FeedbackTicketList {
  const removed = list.tickets.find(({ id }) => id === ticketId)
  if (!removed) return list
  const { new_count: open } = list
  return {
    ...list,
    tickets: list.tickets.filter((ticket) => ticket !== removed),
    total_count: Math.max(0, list.total_count - 1),
    ...(open !== undefined && { new_count: removed.status === 'open' ? Math.max(0, open - 1) : open }),
  }
}

/** Ends when administrators see the tickets as they are now. */
function readTicketsAgain(client: QueryClient) {
  void client.invalidateQueries({ queryKey: ownTickets })
  return client.invalidateQueries({ queryKey: everyonesTickets })
}
