/*
 * Checks which paths and tab names give a last breadcrumb, and what label and link it has. A row
 * of two values expects no breadcrumb at all.
 */
import { expect, test } from 'vitest'
import { tabCrumb } from './tab-crumb'

const universe = '/studio/universes/u'

test.each([
  [universe, 'character', 'Characters', `${universe}?tab=characters`],
  [universe, null],
  ['/studio/universes/new', 'characters'],
  [`${universe}/movies/m`, 'edition', 'Cuts', `${universe}/movies/m?tab=edition`],
  [`${universe}/movies/m/edit`, 'edition'],
  [`${universe}/places/p`, 'productions', 'Movies', `${universe}/places/p?tab=movies`],
  [`${universe}/constructor/p`, 'media'],
  [`${universe}/movies/m/scenes/s`, 'overview'],
  [`${universe}/movies/m/scenes/s`, 'stage', 'Stage', `${universe}/movies/m/scenes/s?tab=stage`],
  [`${universe}/books/b/scenes/s`, 'stage'],
])('%s with the tab %s', (path, tab, label?: string, href?: string) => {
  // A row without a label makes the right side undefined, which is also what `tabCrumb` returns
  // for no breadcrumb.
  expect(tabCrumb(path, tab)).toEqual(label && { label, href })
})
