/*
 * Checks the order of the rows `layerRows` gives for one small page, and what each row says of its
 * layer, with every holder closed and then with both open.
 */
import { expect, test } from 'vitest'
import { layerRows } from './layer-rows'
import { normalizeLayer } from './normalize-chapter-page'

test('layers are listed from above, with what lies in open ones, and bubbles with their words', () => {
  const layers = [
    { id: 'back', type: 'image', zIndex: 1, visible: false },
    { id: 'group', type: 'group', zIndex: 2, visible: false },
    { id: 'low', parentId: 'group', zIndex: 3 },
    { id: 'high', parentId: 'group', zIndex: 5, locked: true },
    { id: 'bubble', type: 'bubble', zIndex: 6 },
    { id: 'words', type: 'text', parentId: 'bubble', zIndex: 7 },
    { id: 'sign', type: 'shape', parentId: 'bubble', zIndex: 8 },
  ].map(normalizeLayer)
  // Puts each row into one string, a dash for every level of depth, so that order, nesting and
  // flags are compared at once.
  const told = (openIds: string[]) =>
    layerRows(layers, openIds).map(({ layer, depth, words, isSeen, canDelete, holdsOthers }) =>
      [
        '-'.repeat(depth) + layer.id,
        words && 'speaks',
        holdsOthers && 'holds',
        !isSeen && 'unseen',
        !canDelete && 'locked',
      ]
        .filter(Boolean)
        .join(' '),
    )
  const bubble = 'bubble speaks holds'
  // The group is closed, yet it counts as locked, because `high` inside it is locked.
  expect(told([])).toEqual([bubble, 'group holds unseen locked', 'back unseen'])
  // `words` gets no row even in the open bubble. `high` and `low` are visible themselves and
  // unseen only through their group.
  expect(told(['group', 'bubble'])).toEqual([
    bubble,
    '-sign',
    'group holds unseen locked',
    '-high unseen locked',
    '-low unseen',
    'back unseen',
  ])
})
