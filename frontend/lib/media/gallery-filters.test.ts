/*
 * Runs the gallery's filters over four small marked items and compares which names remain, and in
 * what order. A second test checks which settings count as hiding media. Each case lays its own
 * settings over the defaults.
 */
import { expect, test } from 'vitest'
import {
  applyGalleryFilters,
  DEFAULT_MEDIA_GALLERY_FILTERS,
  hasActiveGalleryFilters,
  type MediaGalleryFilters,
} from './gallery-filters'

/**
 * The order of insertion stands for the service's, the oldest first. Missing marks in 'plain' and
 * empty or null ones in 'blank' have to count alike.
 */
const media = new Map<string, object>([
  ['plain', {}],
  ['loved', { favorite: true, role: 'final', status: 'approved', tags: ['Dusk', 'coat'] }],
  ['old', { status: 'archived', favorite: true }],
  ['blank', { status: '', role: null, tags: null }],
])

const withFilters = (filters: Partial<MediaGalleryFilters>) => ({
  ...DEFAULT_MEDIA_GALLERY_FILTERS,
  ...filters,
})

// With favorites first, 'plain' stays before 'blank': both score 0, and the sort keeps equals as
// they came.
test.each<[string, Partial<MediaGalleryFilters>, string[]]>([
  ['the newest first', {}, ['blank', 'loved', 'plain']],
  ['the oldest first', { sort: 'oldest' }, ['plain', 'loved', 'blank']],
  ['favorites first', { sort: 'favorites_first' }, ['loved', 'plain', 'blank']],
  ['what says nothing of itself as a draft', { status: 'draft' }, ['blank', 'plain']],
  ['and as a concept', { role: 'concept' }, ['blank', 'plain']],
  ['archived media alone', { showArchived: true }, ['old']],
  ['favorites that aren’t archived', { favoritesOnly: true }, ['loved']],
  ['what carries every tag', { tags: ['coat', 'dusk'] }, ['loved']],
  ['nothing that lacks one', { tags: ['coat', 'rain'] }, []],
])('a gallery shows %s', (_name, filters, shown) => {
  const marksOf = (url: string) => media.get(url)
  expect(applyGalleryFilters([...media.keys()], withFilters(filters), marksOf)).toEqual(shown)
})

test('only what can hide media is a filter', () => {
  const filters = [{ sort: 'oldest' as const }, { showArchived: true }, { tags: ['coat'] }]
  expect(filters.map((filter) => hasActiveGalleryFilters(withFilters(filter)))).toEqual([false, true, true])
})
