/*
 * Checks how a universe's pictures are grouped by entity, with the scene of the page first, and
 * how those groups are then found by name or type.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import type { UniverseImageEntry } from '@/frontend/lib/worlds/universes/universe-images'
import { groupUniverseImages, type ImageMode, type OwnScene } from './image-groups'
import { findOwners } from './picker-groups'

/**
 * The blank name calls for a substitute, and only the character has a reference picture. The place
 * repeats one address, which still counts as two items below.
 */
const entries: UniverseImageEntry[] = [
  {
    id: 'character-1',
    type: 'character',
    name: ' ',
    image: 'a',
    referenceImage: 'r',
    galleryImages: ['r', 'a'],
  },
  { id: 'place-2', type: 'place', name: 'The Row', image: 'p', galleryImages: ['p', 'p'] },
  { id: 'scene-3', type: 'scene', name: 'Dusk', image: 's', galleryImages: ['s'] },
]
/**
 * The bare id 3 has to match the entry scene-3, or Dusk would be listed twice.
 */
const ownScene: OwnScene = { sceneGalleryImages: ['s'], sceneName: 'Dusk', excludeSceneIds: ['3'] }

/**
 * The translator has no entries, so the English words come back and can be compared.
 */
const grouped = (mode: ImageMode, scene: OwnScene = {}) =>
  groupUniverseImages(entries, mode, scene, createTranslator({}))

test('the scene of the page stands first, and not twice', () => {
  expect(grouped('all', ownScene).map(({ name, items }) => [name, items.length])).toEqual([
    ['Dusk - Storyboard Panels', 1],
    ['Unnamed Character', 2],
    ['The Row', 2],
  ])
})

// The page's own scene is passed too, yet its pictures don't count as references.
test('reference pictures leave out whoever has none', () => {
  expect(grouped('references', ownScene).map(({ items }) => items.map(({ url }) => url))).toEqual([['r']])
})

/**
 * Translates one type only, to show that a search finds the place by its raw type as well as by
 * its translated word.
 */
const german = (type: string) => (type === 'place' ? 'Ort' : type)

// Case and outer spaces don't matter, and an empty search finds everybody.
test.each([
  ['place', ['The Row']],
  ['ort', ['The Row']],
  [' ROW ', ['The Row']],
  ['', ['Unnamed Character', 'The Row', 'Dusk']],
  ['nobody', []],
])('%o finds %o', (search, names) => {
  expect(findOwners(grouped('all'), search, german).map(({ name }) => name)).toEqual(names)
})
