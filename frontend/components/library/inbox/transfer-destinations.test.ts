/*
 * Runs one mixed list of places through the transfer rules, first by media type and then by
 * filter. The expectations are plain name arrays compared with toEqual, so a wrong order fails
 * just as a missing or extra place does.
 */
import { expect, test } from 'vitest'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import {
  destinationTypeLabel,
  matchesTransferFilter,
  type TransferFilter,
  transferDestinations,
} from './transfer-destinations'

const place = (type: MediaDestination['type'], name: string) => ({
  type,
  name,
  id: name,
  media: { id: name },
})
const places = [
  place('universe', 'Tide'),
  place('movie', 'Storm'),
  place('book', 'Logbook'),
  place('character', 'Mira'),
  place('place', 'Ämter'),
  place('item', 'Zither'),
  place('item', 'Bell'),
  place('scene', 'Dusk'),
]

// Universe, movie, book and scene keep their order in the list, while characters, places and items
// follow sorted by name. Ämter comes before Bell because the sort is by locale; by character codes
// it would come last.
test.each([
  ['image', ['Tide', 'Storm', 'Logbook', 'Dusk', 'Ämter', 'Bell', 'Mira', 'Zither']],
  ['audio', ['Tide', 'Storm', 'Logbook', 'Dusk', 'Mira']],
  ['splat_3d', ['Ämter', 'Bell', 'Mira', 'Zither']],
])('%s can go to %j', (mediaType, names) => {
  expect(transferDestinations(places, mediaType).map(({ name }) => name)).toEqual(names)
})

// ' Gallery' is trimmed and lowercased, then found in the labels "Movie gallery" and "Book
// gallery", not in the names.
test.each<[TransferFilter, string[]]>([
  [{ type: 'all', search: ' Gallery' }, ['Storm', 'Logbook']],
  [{ type: 'item', search: 'b' }, ['Bell']],
  [{ type: 'project', search: '' }, ['Storm']],
])('%j leaves %j', (filter, names) => {
  const left = transferDestinations(places, 'image').filter((destination) =>
    matchesTransferFilter(destination, filter, destinationTypeLabel),
  )
  expect(left.map(({ name }) => name)).toEqual(names)
})
