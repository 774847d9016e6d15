/*
 * Checks which status wins when several facts about an invitation hold at once.
 */
import { expect, test } from 'vitest'
import { inviteStatusText } from './invite-status'

/**
 * A fixed moment, with one expiry a day before it and one a day after, keeps the results
 * independent of the clock.
 */
const now = Date.parse('2027-03-02T12:00:00Z')
const [past, later] = ['2027-03-01T12:00:00Z', '2027-03-03T12:00:00Z']

test.each([
  [{ delivery: 'failed', accepted_at: past, expires_at: past }, 'Invitation accepted'],
  [{ delivery: 'sent', revoked_at: past, expires_at: past }, 'Invitation revoked'],
  [{ delivery: 'queued', expires_at: past }, 'Invitation expired'],
  [{ delivery: 'queued', expires_at: later }, 'Invitation queued'],
  [{ delivery: 'delivered', expires_at: later }, 'Invitation sent'],
])('%j reads “%s”', (invite, status) => {
  expect(inviteStatusText({ id: '1', email: 'ben@example.com', ...invite }, now)).toBe(status)
})
