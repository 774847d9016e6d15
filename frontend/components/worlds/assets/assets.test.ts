/*
 * Checks the sorting and filtering of assets on four small entities, reading each result as a
 * string of ids.
 */
import { expect, test } from 'vitest'
import type { ListedEntity } from '@/frontend/components/worlds/shelves/listed-entity'
import { type AssetFilter, type AssetSort, collectAssets, filterAssets, sortAssets } from './assets'

/**
 * Ids 1 and 2 fall into one universe, 3 and 4 into the other.
 */
const entity = (id: string, name: string, created_at: string, updated_at?: string) =>
  ({ id, name, created_at, updated_at, universe_id: id < '3' ? 'vell' : 'ash' }) as ListedEntity

/**
 * The date "soon" cannot be parsed, which covers broken data.
 */
const assets = collectAssets({
  character: [entity('1', 'Émile', '2025-01-01', '2026-05-09'), entity('2', 'Zoe', '2026-05-01')],
  place: [entity('3', 'Émile', '2026-05-07')],
  item: [entity('4', 'ember', 'soon')],
})
const ids = (list: typeof assets) => list.map(({ entity }) => entity.id).join('')

// Entity 1 leads the recent order by its update in May 2026, although it was created first. The
// unreadable date counts as the oldest.
test.each<[AssetSort, string]>([
  ['recent', '1324'],
  ['oldest', '4231'],
  // Of two with one name, the later comes first both ways.
  ['az', '4132'],
  ['za', '2134'],
])('%s', (sort, order) => {
  expect(ids(sortAssets(assets, sort))).toBe(order)
})

// A query also matches the type, and "em" finds "ember" but not "Émile", so accents count.
test.each<[Partial<AssetFilter>, string]>([
  [{ query: ' PLACE ' }, '3'],
  [{ query: 'em' }, '4'],
  [{ universe: 'vell', type: 'character' }, '12'],
  [{ universe: 'ash', type: 'character' }, ''],
])('%j leaves %j', (filter, left) => {
  expect(ids(filterAssets(assets, { query: '', universe: 'all', type: 'all', ...filter }))).toBe(left)
})
