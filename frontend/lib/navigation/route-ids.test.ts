/*
 * Checks that the first id in a segment comes back as written, and a segment without one comes
 * back whole.
 */
import { expect, test } from 'vitest'
import { getIdFromSlug } from './route-ids'

test('finds the id behind a readable name', () => {
  const ids = ['0B8F7A52-6f0e-4c3b-9d61-2f1f6a2a7c11', '11111111-2222-3333-4444-555555555555']
  expect(getIdFromSlug(`the-old-mill-${ids[0]}-${ids[1]}`)).toBe(ids[0])
  expect(getIdFromSlug('the-old-mill')).toBe('the-old-mill')
  expect(getIdFromSlug(undefined)).toBe('')
})
