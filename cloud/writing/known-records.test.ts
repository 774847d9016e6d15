/*
 * Looks names up among two thousand records in less than half a second, and expects the hits in
 * the order of the text: a first name alone suffices.
 */
import { expect, test } from 'vitest'
import { namesIn } from './known-records'

test('a large world holds nobody up', () => {
  const names = ['Will', 'The Lamp', ...Array.from({ length: 2000 }, (_, number) => `Name${number} Holt`)]
  const records = names.map((name) => ({ id: name, kind: 'character', name }))
  const begin = performance.now()
  const found = namesIn('Will asks: will Name1200 find the lamp?', records)
  expect(performance.now() - begin).toBeLessThan(500)
  expect(found.map(({ records: [record] }) => record?.name)).toEqual(['Will', 'Name1200 Holt', 'The Lamp'])
})
