/*
 * Checks how an entity's files are gathered for a tab, when an entity is offered for a wanted
 * type, and how a 3D file becomes an asset without a library record. The three tests share one
 * small record.
 */
import { expect, test } from 'vitest'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { assetOfFile, entityHasMediaOfType, entityMediaUrlsForTab } from './entity-media'

const entry = { id: 'e', kind: 'splat', url: '/splats/a.spz', source: 'upload', created_at: '' } as const
/**
 * The padded profile address returns unpadded in the gallery, beside a blank one, so trimming,
 * dropping repeats and dropping blanks are tested together.
 */
const media = {
  id: 'mira',
  profile_image: ' /images/a.png ',
  gallery_images: ['/images/b.png', '/images/a.png', ' '],
  gallery_3d: [entry],
}

test('an entity’s files are listed once, the profile first', () => {
  expect(entityMediaUrlsForTab(media, 'image')).toEqual(['/images/a.png', '/images/b.png'])
})

// The movie is offered for audio although this record has none, as its type skips the look at the
// files.
test.each<[MediaDestination['type'], MediaAssetType | undefined, boolean]>([
  ['character', 'image', true],
  ['character', 'audio', false],
  ['character', 'model_3d', true],
  ['movie', 'audio', true],
  ['item', undefined, true],
])('a %s is offered to those who want %s: %s', (type, wanted, isOffered) => {
  expect(entityHasMediaOfType({ type, id: 'mira', name: 'Mira', media }, wanted)).toBe(isOffered)
})

// A wanted model accepts the splat because both types belong to the 3D tab.
test.each<[MediaAssetType | undefined, string | undefined]>([
  [undefined, 'splat_3d'],
  ['model_3d', 'splat_3d'],
  ['image', undefined],
])('a 3D file that the library doesn’t know can still be taken where %s is wanted', (wanted, type) => {
  expect(assetOfFile(entry.url, undefined, { media, universeId: 'u', wanted })?.type).toBe(type)
})
