/*
 * Checks how the links of an asset are grouped by entity and labelled.
 */
import { expect, test } from 'vitest'
import { assetUses } from './asset-uses'
import type { MediaAssetLink } from './media-asset'

// Both entities have the id 'm', so the type must be part of the key. 'constructor' must come back
// as itself, not as something inherited by the table of labels.
test('an entity that uses an asset several times stands there once', () => {
  const mira = { entity_type: 'character', entity_id: 'm', entity_name: 'Mira' } as const
  const links: MediaAssetLink[] = [
    { ...mira, link_kind: 'owned' },
    { ...mira, entity_type: 'place', link_kind: 'constructor' as MediaAssetLink['link_kind'] },
    { ...mira, link_kind: 'profile', profile_usage: 'image' },
  ]
  expect(assetUses(links).map(({ entity_type, labels }) => [entity_type, labels])).toEqual([
    ['character', ['Profile picture', 'In gallery']],
    ['place', ['constructor']],
  ])
})
