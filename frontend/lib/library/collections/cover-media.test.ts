/*
 * Checks which media a collection's cover takes, and in what order.
 */
import { expect, test } from 'vitest'
import { coverMedia, type CoverMedium } from './cover-media'

test('a cover shows pictures before films, and nothing that has no still', () => {
  const types = ['audio', 'video', 'image', 'video', 'model_3d', 'image'] as const
  // The address is the position in `types`, so the expected list shows what was picked.
  const media = types.map((type, index): CoverMedium => ({ type, canonical_url: `/${index}` }))
  // Both pictures come first; the film "/3" falls to the limit of three.
  expect(coverMedia(media).map(({ canonical_url }) => canonical_url)).toEqual(['/2', '/5', '/1'])
})
