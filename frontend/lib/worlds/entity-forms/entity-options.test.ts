/*
 * Checks label getters with a value the form offers, a custom one with and without the person's
 * text, one the form lacks, and no entity.
 */
import { expect, test } from 'vitest'
import { getCharacterRoleLabel, getPlacePopulationLabel } from './entity-options'

test('a label is the form’s, the person’s own, or what was stored in a readable form', () => {
  expect(getCharacterRoleLabel({ role: 'LEAD' })).toBe('Lead')
  expect(getCharacterRoleLabel({ role: 'custom', custom_role: 'Narrator' })).toBe('Narrator')
  expect(getCharacterRoleLabel({ role: 'custom', custom_role: '' })).toBe('Custom...')
  expect(getPlacePopulationLabel({ population: 'mega_city' })).toBe('Mega City')
  expect(getPlacePopulationLabel(null)).toBe('')
})
