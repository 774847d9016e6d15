/*
 * Checks that stored references are renewed from today's entities by id, and that adding one twice
 * changes nothing.
 */
import { expect, test } from 'vitest'
import { addReference, refreshContextReferences } from './context-references'

const context = {
  characters: [
    { id: 'mara', name: 'Mara', profile_image: '/old.jpg' },
    { id: 'gone', name: 'Deleted', profile_image: '/gone.jpg' },
  ],
  places: [{ id: 'mill', name: 'Mill', profile_image: '/mill.jpg' }],
  items: [],
}

test('references take the names and pictures of today, and keep those of what was deleted', () => {
  // The first picture that isn't empty counts, in the order reference, profile, gallery; here that
  // is '/new.jpg'.
  const mara = {
    id: 'mara',
    name: 'Mara Vale',
    reference_image: '',
    profile_image: '',
    gallery_images: ['', '/new.jpg'],
  }
  // The mill comes without pictures and keeps its stored one.
  expect(refreshContextReferences(context, [mara], [{ id: 'mill', name: 'The Old Mill' }], [])).toEqual({
    characters: [{ id: 'mara', name: 'Mara Vale', profile_image: '/new.jpg' }, context.characters[1]],
    places: [{ id: 'mill', name: 'The Old Mill', profile_image: '/mill.jpg' }],
    items: [],
  })
})

test('nothing is referred to twice', () => {
  // Compares identity: the same object comes back, not an equal copy.
  expect(addReference(context, 'places', { id: 'mill', name: 'Mill' })).toBe(context)
})
