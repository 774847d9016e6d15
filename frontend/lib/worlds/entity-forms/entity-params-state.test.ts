/*
 * Checks the way from a stored record through form state and back to the fields sent for a new
 * one, with blank, partly custom and malformed records.
 */
import { expect, test } from 'vitest'
import type { Character } from '@/frontend/lib/records/entity-records'
import type { FormKind } from './entity-form'
import { paramsFromRecord, toParams } from './entity-params-state'

test.each<[FormKind, object]>([
  [
    'character',
    { role: '', status: '', gender: '', openai_voice: '', traits: [], visual_identity: {}, ai_profile: {} },
  ],
  ['place', { place_type: '', status: '', population: '', traits: [], visual_identity: {} }],
  ['item', { category: '', rarity: '', status: '', traits: [], visual_identity: {} }],
  [
    'movie',
    { format: '', status: 'idea', target_length: '', audience: '', narrative_structure: '', themes: [] },
  ],
  ['universe', { genre: '', setting_type: '', scale: '', themes: [], visual_identity: {}, influences: [] }],
])('a new %s in which nothing was described is made with the empty choices alone', (kind, params) => {
  // Blank texts become undefined and drop out, while options stay as '', lists as [] and records
  // as {}. A movie's status is 'idea' because its field has that initial value.
  expect(toParams(kind, paramsFromRecord(kind, null))).toEqual(params)
})

const ada = {
  role: 'custom',
  custom_role: ' Narrator ',
  archetype: 'rebel',
  canon_status: 'draft',
  traits: ['loyal'],
  visual_identity: { hair: 'grey', scars: 'one' },
}

test('own words go out trimmed, whatever is chosen by now, and unknown looks stay', () => {
  // Only the choice moves from 'custom' to 'lead'; customRole still holds ' Narrator ' and is
  // trimmed on the way out.
  const state = { ...paramsFromRecord('character', ada), role: 'lead' }
  expect(toParams('character', state)).toMatchObject({
    role: 'lead',
    custom_role: 'Narrator',
    visual_identity: { hair: 'grey', scars: 'one' },
  })
})

test('a record of another client is shown as far as it can be', () => {
  const strange = {
    role: null,
    traits: 'loyal',
    age_range: 40,
    species: { name: 'elf' },
    visual_identity: 'tall',
  } as unknown as Character
  const state = paramsFromRecord('character', strange)
  // Single values are coerced where possible: 'loyal' becomes a list of one and 40 a text, but
  // 'tall' can't become a record.
  expect(state).toMatchObject({ traits: ['loyal'], ageRange: '40', visualIdentity: {} })
})
