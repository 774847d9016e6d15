/*
 * Times the inbox's filter, search and tile functions over 20,000 made-up items in memory, with no
 * drawing or network. The items are built once at load and shared by every measurement. The works
 * run one after another through usualTime, and each result is printed by way of within with a
 * limit of 30.
 */
import {
  countInboxItemsByType,
  filterInboxItems,
  findInboxItems,
} from '@/frontend/lib/library/inbox/inbox-filters'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { placeTiles, tileRatio } from '@/frontend/lib/media/tile-wall'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const manyItems = 20_000
const runs = 25
const types = ['image', 'video', 'audio', 'model_3d'] as const

/**
 * Type, tag and size repeat with different periods, so the items vary without chance. Item 5, for
 * example, is a video of 1300 by 600.
 */
const items = Array.from({ length: manyItems }, (_, number): MediaAsset => ({
  id: String(number),
  type: types[number % types.length] ?? 'image',
  canonical_url: `/images/ada/picture%20${number}.png`,
  favorite: false,
  status: 'draft',
  role: 'concept',
  source: 'uploaded',
  tags: [`tag ${number % 50}`],
  width: 800 + (number % 7) * 100,
  height: 600 + (number % 5) * 130,
}))

/** What a click on a filter costs, or a letter in the search, before the first row is drawn. */
export async function inbox(): Promise<void> {
  // Made outside the timed work, so "Next letter" measures a ready search, while "First letter of
  // a search" has to make its own on each run.
  const search = findInboxItems(items)
  const works: [string, () => unknown][] = [
    ['Count by type', () => countInboxItemsByType(items)],
    ['Filter', () => filterInboxItems(items, { type: 'image', sort: 'newest' })],
    ['Sort', () => filterInboxItems(items, { type: 'all', sort: 'oldest' })],
    ['First letter of a search', () => findInboxItems(items)('9')],
    ['Next letter', () => search('99')],
    [
      'Place on a board',
      () => placeTiles(items, (item, width) => width / tileRatio(item), { columns: 5, width: 210, gap: 12 }),
    ],
  ]
  for (const [name, work] of works) {
    const time = await usualTime(runs, work)
    console.log(`${name}, ${manyItems.toLocaleString('en')} items, in ms: ${within(30, time, 1)}`)
  }
}
