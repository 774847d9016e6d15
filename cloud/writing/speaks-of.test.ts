import { expect, test } from 'vitest'
import { shortName } from './speaks-of'

test.each([
  ['Tove Aldern', 'Tove'],
  ['Frau Ohm', 'Frau Ohm'],
  ['Señora Vidal', 'Señora Vidal'],
  ['Dr Voss', 'Dr Voss'],
  ['Der Wärter', 'Der Wärter'],
])('%s is called %s', (name, called) => {
  expect(shortName({ kind: 'character', name })).toBe(called)
})
