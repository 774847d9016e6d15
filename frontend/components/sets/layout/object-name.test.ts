/*
 * Checks that the names objects begin with are shown translated, and other names as they were
 * written.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import { shownObjectName } from './object-name'

const spanish = createTranslator({ Shelf: 'Estantería', 'Back wall': 'Pared del fondo' }, 'es')

// 'Shelf' lacks a number, 'Room' is not a shape, and words after the number break the pattern, so
// these three stay unchanged although 'Shelf' has a translation.
test.each([
  ['Shelf 5', 'Estantería 5'],
  ['Back wall', 'Pared del fondo'],
  ['Shelf', 'Shelf'],
  ['Room 5', 'Room 5'],
  ['Shelf 5 of letters', 'Shelf 5 of letters'],
])('%s reads %s', (name, shown) => {
  expect(shownObjectName(name, spanish)).toBe(shown)
})
