/*
 * Checks how `ticketChange` merges a draft into a ticket that somebody else may have saved since
 * it was shown.
 */
import { expect, test } from 'vitest'
import type { FeedbackTicket } from '../feedback'
import { ticketChange } from './admin-feedback'

const shown = { status: 'open', priority: 'low', admin_notes: 'Known' } as FeedbackTicket
const changedMeanwhile = { ...shown, status: 'planned', admin_notes: 'Known, and costly' } as FeedbackTicket

// The second draft lacks the newer notes, so both texts are sent, the newer first.
test.each([
  [{ priority: 'high' }, { status: 'planned', priority: 'high', admin_notes: 'Known, and costly' }],
  [
    { status: 'closed', admin_notes: 'Known. Asked Ben.' },
    { status: 'closed', priority: 'low', admin_notes: 'Known, and costly\n\nKnown. Asked Ben.' },
  ],
] as const)('a save of %j undoes nothing that another administrator did', (draft, sent) => {
  expect(ticketChange(shown, changedMeanwhile, draft)).toEqual(sent)
})

// Nothing changed meanwhile, so even an empty draft counts and clears the notes.
test('notes that nobody else has touched are replaced', () => {
  expect(ticketChange(shown, shown, { admin_notes: '' }).admin_notes).toBe('')
})
