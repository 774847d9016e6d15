/*
 * Checks how stored references to characters, places and items resolve to entities of a scene, and
 * how their pictures then fill an image model's slots. The last test runs slot filling before the
 * choice of model, because that choice depends on the filled slots.
 */
import { expect, test } from 'vitest'
import { getDefaultImageGenerationSettings } from '../generation-settings/image-settings'
import {
  getEntityReferenceImages,
  resolveEntityReferenceCandidates,
  toggleEntityReference,
} from './entity-references'
import { applyFrameDirection, applyShotReferenceImages, type ReferenceImage } from './frame-references'

/**
 * Shaped like UUIDs, so that a slug such as `milo-` plus the id can be cut back to the id.
 */
const [tove, milo] = ['1', '2'].map((digit) => `${digit.repeat(8)}-0000-4000-8000-000000000000`) as [
  string,
  string,
]
const scene = {
  characters: [
    { id: tove, name: 'Tove' },
    { id: milo, name: 'Milo' },
    { id: 'gone', name: 'Agnes', is_deleted: true },
  ],
  places: [{ id: 'row', name: 'Lantern Row' }],
}

// Undefined gives the scene's entities without the deleted Agnes, while null and an empty list
// give none. The fourth row keeps the stored order, not the scene's; the last finds nothing
// because the type is part of the key.
test.each([
  [undefined, ['Tove', 'Milo', 'Lantern Row']],
  [null, []],
  [[], []],
  [
    [{ entityType: 'Place', id: 'row' }, { entity_type: 'character', entity_id: `milo-${milo}` }, 'old', {}],
    ['Lantern Row', 'Milo'],
  ],
  [[{ entity_type: 'item', entity_id: tove }], []],
])('a shot that stores %j shows %j', (stored, names) => {
  const shown = resolveEntityReferenceCandidates(scene, stored)
  expect(shown.map(({ entity }) => entity.name)).toEqual(names)
})

test('an entity is found under any name, and taken out or put in', () => {
  const stored = [{ entity_type: 'character', entity_id: `tove-${tove}` }]
  expect(toggleEntityReference(stored, 'character', tove)).toEqual([])
  const both = toggleEntityReference(stored, 'character', `milo-${milo}`)
  expect(both.map(({ entity_id }) => entity_id)).toEqual([tove, milo])
})

test('a second picture stands in only when it is another one', () => {
  const entity = {
    id: 'a',
    name: 'A',
    reference_image: ' /api/images/a.png ',
    profile_image: '/images/a.png',
  }
  // Both addresses normalise to the same picture, so no fallback is returned.
  expect(getEntityReferenceImages(entity)).toEqual({ imageUrl: '/api/images/a.png' })
  expect(getEntityReferenceImages({ ...entity, profile_image: '/images/b.png' })).toEqual({
    imageUrl: '/api/images/a.png',
    fallbackImageUrl: '/images/b.png',
  })
})

const picture = (entityType: ReferenceImage['entityType'], imageUrl: string) => ({
  entityType,
  entityName: '',
  imageUrl,
})

test('a frame takes as many pictures as its model, and the model that reads them', () => {
  const settings = getDefaultImageGenerationSettings()
  const people = ['/1', '/2', '/2 ', '/3', '/4'].map((url) => picture('character', url))
  const references = [...people, picture('item', '/lamp'), picture('place', '/row')]
  // Four slots: the place takes one, `/2 ` merges with `/2`, and three characters use up the rest,
  // so the lamp is dropped.
  const small = applyShotReferenceImages(settings, references, { model: 'another' })
  expect(small).toMatchObject({
    flux2EditBackgroundImageUrl: '/row',
    flux2EditCharacterImageUrls: ['/1', '/2', '/3'],
    flux2EditItemImageUrls: [],
  })
  // Here the place, four distinct characters and the lamp all fit, which takes six slots.
  const frame = applyFrameDirection(applyShotReferenceImages(settings, references))
  expect(frame).toMatchObject({ model: 'google/nano-banana-3/edit', flux2EditItemImageUrls: ['/lamp'] })
  // One blank picture still makes a non-empty list, so the old slots are overwritten with empty
  // ones and the model falls back to the one without `/edit`.
  const emptied = applyFrameDirection(applyShotReferenceImages(frame, [picture('character', ' ')]))
  expect(emptied).toMatchObject({ model: 'google/nano-banana-3', flux2EditCharacterImageUrls: [] })
})
