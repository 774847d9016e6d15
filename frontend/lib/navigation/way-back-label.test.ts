/*
 * Checks that a tab in the address goes before the list in its path, and that other pages have no
 * label.
 */
import { expect, test } from 'vitest'
import { wayBackLabel } from './way-back-label'

test.each([
  ['/studio', 'Home'],
  ['/studio/movies', 'Movies'],
  ['/studio/universes/u/movies/m?tab=overview', 'Overview'],
  ['/studio/universes/u/movies/m?tab=edition', 'Cuts'],
  ['/studio/universes/u/characters/c', undefined],
])('the way back to %s names %s', (address, label) => {
  expect(wayBackLabel(address)).toBe(label)
})
