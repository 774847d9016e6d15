/*
 * Takes in people's messages as tickets and gives each person a paged list of their own. Creating
 * goes through the family's general route, with `before.create` checking the type and filling in
 * what the sender may not decide. The list has a route of its own, because it adds paging and a
 * total and leaves out the administrators' notes.
 */
import type { FeedbackTicket } from '@/frontend/lib/account/feedback'
import { Refusal } from '../records/refusal'
import { sentWholeNumber } from '../records/sent-values'
import type { Family } from '../requests/family'
import { shownRecord } from '../requests/family'

const types = ['issue', 'suggestion', 'feature_request', 'confusion', 'billing', 'other']
const largestPage = 100

/** What people report and wish. They see their own tickets, the latest first. */
export const feedback: Family<FeedbackTicket> = {
  kind: 'feedbackTicket',
  path: '/feedback',
  offers: ['create'],
  defaults: { type: 'other', title: '', message: '', context: { pathname: '', search: '', referrer: '' } },
  required: { title: 'Sum up your message in a few words.', message: 'Write your message first.' },
  before: {
    create(fields, { user }) {
      if (!types.includes(fields.type as string)) throw new Refusal(400, 'Choose what your message is about.')
      // The sent fields come first, so the values below win: a ticket sent with the status
      // "closed" is still stored as "open".
      return {
        ...fields,
        // Only administrators change these.
        status: 'open',
        priority: 'medium',
        admin_notes: '',
        user_id: user.id,
        user_email: user.email,
        user_name: user.name,
      }
    },
  },
  routes: [
    {
      method: 'GET',
      path: '/feedback',
      run({ store, query }) {
        const tickets = store.all('feedbackTicket').reverse()
        const size = sentWholeNumber(query.pageSize, 20, largestPage)
        // Pages count from 1: page 3 at 20 a page starts at index 40 and shows the 41st to 60th
        // ticket. A page past the end is empty, while `total_count` still counts all tickets.
        const start = (sentWholeNumber(query.page, 1) - 1) * size
        return {
          tickets: tickets.slice(start, start + size).map((ticket) => {
            // Takes the notes out of what is sent, so the person who wrote the ticket does not see
            // them.
            const { admin_notes: _notes, ...shown } = shownRecord(ticket)
            return shown
          }),
          total_count: tickets.length,
        }
      },
    },
  ],
}
