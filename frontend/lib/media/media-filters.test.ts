/*
 * Checks which names the shared filters keep, and in what order tags are collected. The empty case
 * shows what the defaults do alone: they drop archived media.
 */
import { expect, test } from 'vitest'
import {
  applyMediaFilters,
  collectMediaTags,
  DEFAULT_MEDIA_FILTERS,
  type MediaFilters,
} from './media-filters'

/**
 * 'unknown' has no marks at all, yet has to pass as a draft. 'Forest' and 'forest' differ in case
 * to show that tags match regardless of it.
 */
const marks = {
  unknown: undefined,
  draft: { status: 'draft', tags: ['Forest'] },
  approved: { status: 'approved', favorite: true, tags: ['night', 'forest'] },
  archived: { status: 'archived', favorite: true, tags: ['night'] },
}
type Name = keyof typeof marks
const names = Object.keys(marks) as Name[]
const marksOf = (name: Name) => marks[name]

test.each<[Partial<MediaFilters>, Name[]]>([
  [{}, ['unknown', 'draft', 'approved']],
  [{ status: 'draft' }, ['unknown', 'draft']],
  [{ status: 'approved' }, ['approved']],
  [{ favoritesOnly: true }, ['approved']],
  [{ tags: ['forest'] }, ['draft', 'approved']],
  [{ tags: ['forest', 'night'] }, ['approved']],
])('%j keeps %j', (filters, kept) => {
  expect(applyMediaFilters(names, { ...DEFAULT_MEDIA_FILTERS, ...filters }, marksOf)).toEqual(kept)
})

test('the tags of a list come by how often they are used, then as they were met', () => {
  // 'b' is met twice and leads; 'a' and 'c' are met once each and keep their order.
  const lists = [['a', 'b'], ['b'], null, ['c']]
  expect(collectMediaTags(lists, (tags) => ({ tags }))).toEqual(['b', 'a', 'c'])
})
