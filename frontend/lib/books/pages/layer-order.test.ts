/*
 * Checks which layers are drawn, in what order and inside of which others. Each case gives
 * `drawnLayers` a flat list and compares the tree that comes back, written as a line of ids with
 * brackets round what a layer holds.
 */
import { expect, test } from 'vitest'
import type { PageLayer } from '@/frontend/lib/records/page'
import { type DrawnLayer, drawnLayers } from './layer-order'

/**
 * All share the same `zIndex` unless a case sets one, so the place in the list decides.
 */
const layer = (id: string, type: PageLayer['type'], more: object = {}) =>
  ({ id, type, zIndex: 1, visible: true, settings: {}, ...more }) as PageLayer

/** Each layer by its name, followed by what lies in it. */
const written = (drawn: readonly DrawnLayer[]): string =>
  drawn
    .map(({ layer, inside }) => (inside.length > 0 ? `${layer.id}(${written(inside)})` : layer.id))
    .join(' ')

// A missing holder and a missing panel count differently: `orphan` names a parent that isn't there
// and is drawn on the page, while `lost` steps out of a panel that isn't there and vanishes.
test.each([
  [
    'the lower `zIndex` lies below; among equals the first does',
    [layer('a', 'text', { zIndex: 5 }), layer('b', 'text'), layer('c', 'text')],
    'b c a',
  ],
  [
    'panels and bubbles hold what is theirs, and groups only within them',
    [
      layer('panel', 'placeholder'),
      layer('group', 'group', { parentId: 'panel' }),
      layer('text', 'text', { parentId: 'group' }),
      layer('loose', 'group'),
      layer('member', 'text', { parentId: 'loose' }),
    ],
    'panel(group(text)) loose member',
  ],
  [
    'what is hidden takes along all that hangs on it',
    [
      layer('panel', 'placeholder', { visible: false }),
      layer('bubble', 'bubble', { parentId: 'panel' }),
      layer('words', 'text', { parentId: 'bubble' }),
      layer('figure', 'image', { settings: { breakoutPanelId: 'panel' } }),
      layer('lost', 'image', { settings: { breakoutPanelId: 'gone' } }),
      layer('orphan', 'text', { parentId: 'gone' }),
    ],
    'orphan',
  ],
  [
    'a circle of layers is not drawn, nor what lies in it',
    [
      layer('below', 'text', { parentId: 'one' }),
      layer('one', 'group', { parentId: 'other' }),
      layer('other', 'group', { parentId: 'one' }),
      layer('free', 'text'),
    ],
    'free',
  ],
])('%s', (_rule, layers, drawn) => {
  expect(written(drawnLayers(layers))).toBe(drawn)
})
