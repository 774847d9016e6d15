/*
 * Checks how inbox items are filtered, counted, named and searched. The first tests share four
 * items, standing in the newest-first order that the filter expects.
 */
import { expect, test } from 'vitest'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import {
  countInboxItemsByType,
  filterInboxItems,
  findInboxItems,
  inboxFileName,
  type InboxFilters,
  inboxLockedType,
} from './inbox-filters'

const items = ['model_3d', 'image', 'splat_3d', 'document'].map((type) => ({ type }) as MediaAsset)

test.each<[InboxFilters, string[]]>([
  [{ type: '3d', sort: 'newest' }, ['model_3d', 'splat_3d']],
  [{ type: '3d', sort: 'oldest' }, ['splat_3d', 'model_3d']],
  [{ type: 'all', sort: 'newest' }, ['model_3d', 'image', 'splat_3d', 'document']],
])('%j shows %j', (filters, shown) => {
  expect(filterInboxItems(items, filters).map(({ type }) => type)).toEqual(shown)
})

// The document raises `all` to 4 without a count of its own. A picker without a type leaves the
// filter free.
test('models and splats are counted as one kind, and unknown files only among all', () => {
  expect(countInboxItemsByType(items)).toEqual({ all: 4, image: 1, video: 0, audio: 0, '3d': 2 })
  expect([undefined, 'splat_3d'].map(inboxLockedType)).toEqual([undefined, '3d'])
})

// Empty pieces are passed over, so a closing slash does no harm. `100%.png` can't be decoded, so
// its raw last piece is the name.
test.each([
  ['/inbox/u/clip%20final.mp4?v=2', 'clip final.mp4'],
  ['https://media.example/inbox/a.png/', 'a.png'],
  ['/inbox/100%.png', '100%.png'],
  ['', 'Inbox file'],
])('%j is called %j', (address, name) => {
  expect(inboxFileName(address)).toBe(name)
})

test('items are found by the words of their file, type and tags', () => {
  const find = findInboxItems([
    { type: 'model_3d', canonical_url: '/models/u/Oak%20Lamp.glb', tags: null },
    { type: 'image', canonical_url: '/images/u/a.png', name: 'Harbour at dawn.PNG', tags: ['Splat paint'] },
    { type: 'splat_3d', canonical_url: '/splats/u/b.spz', tags: [] },
  ])
  // The search is trimmed and lower-cased, and `model_3d` is searched as `model 3d`. `splat` finds
  // the image by its tag and the splat by its type.
  const found = [' OAK l', '3d', 'splat', 'a.pngsplat', 'at dawn'].map((search) =>
    find(search).map(({ type }) => type),
  )
  expect(found).toEqual([['model_3d'], ['model_3d', 'splat_3d'], ['image', 'splat_3d'], [], ['image']])
})
