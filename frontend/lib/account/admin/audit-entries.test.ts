/*
 * Checks the line an audit entry reads as, and the name given to its person. The helper writes
 * plain values as the JSON texts of a stored entry, so each case runs through parsing, lookup and
 * formatting.
 */
import { expect, test } from 'vitest'
import { auditTargetLabel, describeAuditLog } from './audit-entries'

const log = { id: '1', target_user_id: '', actor_email: '', reason: '', created_at: '' }
const entry = (action: string, before: unknown, after: unknown, request: unknown = {}) => ({
  ...log,
  action,
  before_json: JSON.stringify(before),
  after_json: JSON.stringify(after),
  request_json: JSON.stringify(request),
})

// Balances appear both at the top level and within `user`. The last two cases hold null, a number,
// a plain text and broken JSON: none of these throws, and what can't be found reads as "none".
test.each([
  [
    entry('adjust_credits', { user: { credit_balance: 5 } }, { credit_balance: 15 }),
    'Credits $5.00 -> $15.00',
  ],
  [
    entry('refund_purchase', { credit_balance: 9 }, { purchase: { status: 'refunded' } }, { amount: 4 }),
    'Refunded $4.00; balance $9.00 -> none; purchase refunded',
  ],
  [
    entry('override_storage_plan', {}, { storage_plan: 'pro', storage_subscription_status: 'active' }),
    'Storage none / none -> pro / active',
  ],
  [entry('recheck_stage_job', null, 7, 'text'), 'recheck stage job'],
  [{ ...entry('adjust_credits', {}, {}), before_json: '{', after_json: '' }, 'Credits none -> none'],
])('the entry %j reads “%s”', (log, description) => {
  expect(describeAuditLog(log)).toBe(description)
})

test('an entry names its person as well as it can', () => {
  const named = entry('disable_user', {}, { user: { email: 'ben@example.com' } })
  expect(auditTargetLabel(named)).toBe('ben@example.com')
  expect(auditTargetLabel(entry('disable_user', [], null))).toBe('Unknown user')
})
