/*
 * Checks how the typed refund amount becomes the number that is sent, or none at all.
 */
import { expect, test } from 'vitest'
import { type OperationForm, operationRequests } from './operation-requests'

/**
 * Holds only the fields that every refund case shares; each adds its own amount.
 */
const form = { reason: 'Paid twice', allowsNegativeAfterRefund: false } as OperationForm

test.each([
  ['', undefined],
  [' 4.5 ', 4.5],
])('“%s” refunds %s', (refundAmount, amount) => {
  expect(operationRequests.refund({ ...form, refundAmount }).amount).toBe(amount)
})

test.each(['5-', '1,500', 'all'])('“%s” is no amount, and doesn’t refund everything', (refundAmount) => {
  expect(() => operationRequests.refund({ ...form, refundAmount })).toThrow('as a number')
})
