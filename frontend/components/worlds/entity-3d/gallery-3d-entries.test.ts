/*
 * Checks how the entries of a 3D gallery are numbered, ordered, filtered and named as files. The
 * numbering test and the filter table read the same four entries, so a change to that list shifts
 * the expectations of both.
 */
import { expect, test } from 'vitest'
import { DEFAULT_MEDIA_GALLERY_FILTERS } from '@/frontend/lib/media/gallery-filters'
import type { Marks } from '@/frontend/lib/media/media-filters'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { gallery3DFileName, namedEntries, shownEntries } from './gallery-3d-entries'

/**
 * The address doubles as the id, and its first letter settles the kind. The day has to be a single
 * digit, as a zero is put before it.
 */
const entry = (url: string, day: number): Gallery3dEntry => ({
  id: url,
  kind: url.startsWith('s') ? 'splat' : 'glb',
  url,
  source: 'upload',
  created_at: `2026-05-0${day}T00:00:00Z`,
})
const entries = namedEntries([entry('s2', 3), entry('m1', 1), entry('m2', 4), entry('s1', 2)])

test('models and splats are numbered by age, each kind for itself', () => {
  expect(entries.map(({ entry, number }) => [entry.url, number])).toEqual([
    ['m1', 1],
    ['s1', 1],
    ['s2', 2],
    ['m2', 2],
  ])
})

// In the last case the empty marks of s1 already count as something known; without them the sort
// would be passed over and the newest come first.
test.each([
  ['while nothing is known of them', {}, {}, 'm2 s2 s1 m1'],
  ['without what is archived', { m2: { status: 'archived' } }, {}, 's2 s1 m1'],
  ['with the archived alone', { m2: { status: 'archived' } }, { showArchived: true }, 'm2'],
  ['with the favorites first', { s1: { favorite: true } }, { sort: 'favorites_first' }, 's1 m2 s2 m1'],
  ['from the oldest', { s1: {} }, { sort: 'oldest' }, 'm1 s1 s2 m2'],
] as const)('a gallery shows its entries %s', (_case, marks: Record<string, Marks>, filters, shown) => {
  const found = shownEntries(entries, { ...DEFAULT_MEDIA_GALLERY_FILTERS, ...filters }, (url) => marks[url])
  expect(found.map(({ entry }) => entry.url).join(' ')).toBe(shown)
})

// The second name leaves nothing for a slug, so "3d" takes its place.
test.each([
  ['  Castle Keep!', 'splat', 'castle-keep-splat.spz'],
  ['灯台', 'glb', '3d-glb.glb'],
] as const)('the file of %j is called after it', (name, kind, file) => {
  expect(gallery3DFileName(name, kind)).toBe(file)
})
