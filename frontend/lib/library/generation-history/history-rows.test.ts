/*
 * Checks when credit purchases stand among generations, and how both kinds merge into one list by
 * time. The table puts the same filters to the page rule and to the filter rule, which part in the
 * last case.
 */
import { expect, test } from 'vitest'
import { filtersIncludePurchases, historyRows, pageShowsPurchases } from './history-rows'

test.each([
  { typeFilter: '', statusFilter: '', pages: [true, false], isIncluded: true },
  { typeFilter: '', statusFilter: 'completed', pages: [true, false], isIncluded: true },
  { typeFilter: '', statusFilter: 'failed', pages: [false, false], isIncluded: false },
  { typeFilter: 'image_generation', statusFilter: '', pages: [false, false], isIncluded: false },
  { typeFilter: 'credit_purchase', statusFilter: 'failed', pages: [true, true], isIncluded: false },
])('purchases with %o', ({ pages, isIncluded, ...filters }) => {
  const all = { timeFilter: 'all', ...filters } as const
  expect([1, 2].map((page) => pageShowsPurchases(all, page))).toEqual(pages)
  expect(filtersIncludePurchases(all)).toBe(isIncluded)
})

const at = (id: string, created_at: string) => ({ id, created_at }) as never

// `late` at 12:00+02:00 is 10:00Z, the same moment as `bought`, so parsed times must be compared,
// not strings. The tie holds because generations are put in first and the sort is stable.
test('the latest comes first, and of the same moment a generation before a purchase', () => {
  const rows = historyRows(
    [at('late', '2026-03-05T12:00:00+02:00'), at('early', '2026-03-04T10:00:00Z')],
    [at('bought', '2026-03-05T10:00:00.000Z'), at('latest', '2026-03-05T11:00:00Z')],
  )
  expect(rows.map(({ id }) => id)).toEqual(['latest', 'late', 'bought', 'early'])
})
