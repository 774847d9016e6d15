/*
 * Fills a real query client with each shape of cached data, changes one asset, and compares every
 * entry with what it held before.
 */
import { QueryClient } from '@tanstack/react-query'
import { expect, test } from 'vitest'
import { showChangedAsset } from './show-changed-asset'

test('a changed asset is shown in every list that holds it, and nowhere else', () => {
  const client = new QueryClient()
  const [gate, sea] = ['gate', 'sea'].map((id) => ({ id, canonical_url: `/images/${id}.png`, tags: [] }))
  const lists: [string[], unknown][] = [
    [['entityMediaAssets', 'place', 'p'], { pages: [{ assets: [sea] }, { assets: [gate, sea] }] }],
    [['universeMediaAssets', 'u'], { pages: [{ assets: [gate] }] }],
    [['media-summaries', 'x'], { '/images/gate.png': gate }],
    [['recentMediaArchiveCheck', 'u'], { resolved: { '/images/gate.png': gate } }],
    [['collections', 'detail', 'c'], { collection: { id: 'gate', name: 'Doors' }, members: [gate] }],
    [['inbox'], [sea, gate]],
  ]
  // One key belongs to a watched family but lacks the asset; the other holds a matching id outside
  // the families.
  const others: [string[], unknown][] = [
    [['inbox', 'other'], [sea]],
    [['places', 'u'], [{ id: 'gate', name: 'The gate' }]],
  ]
  for (const [key, data] of [...lists, ...others]) client.setQueryData(key, data)

  showChangedAsset(client, { id: 'gate', tags: ['old'] })
  for (const [key, data] of lists) {
    const shown = JSON.stringify(client.getQueryData(key))
    // Comparing text works because spreading the changes over the asset keeps the order of its
    // keys.
    const held = JSON.stringify(data).replaceAll(
      JSON.stringify(gate),
      JSON.stringify({ ...gate, tags: ['old'] }),
    )
    expect(shown).toBe(held)
  }
  // `toBe` demands the very same object, since a mere copy would make its viewers draw again.
  for (const [key, data] of others) expect(client.getQueryData(key)).toBe(data)
})
