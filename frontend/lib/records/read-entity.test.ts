/*
 * Checks `readEntity` on one record that mixes odd values with good ones.
 */
import { expect, test } from 'vitest'
import { readEntity } from './read-entity'

test('an odd value of another client reaches no page, and what a page can show stays', () => {
  const stored = {
    id: 'tove',
    genre: ['noir'],
    voice_id: null,
    age_range: 45,
    traits: 'calm',
    visual_identity: 'red hair',
    tone: 'grave',
    shelf: 'movie',
  }
  // The missing name is filled in, and `shelf`, which has no reader, passes through as it was
  // stored.
  expect(readEntity(stored)).toEqual({
    id: 'tove',
    name: '',
    genre: undefined,
    voice_id: undefined,
    age_range: '45',
    traits: ['calm'],
    visual_identity: {},
    tone: 'grave',
    shelf: 'movie',
  })
})
