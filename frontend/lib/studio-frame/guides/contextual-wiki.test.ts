/*
 * Pins which wiki article explains a Studio page, and which stored addresses the wiki may lead
 * back to.
 */
import { expect, test } from 'vitest'
import { contextualWikiHref, sanitizeWikiReturnPath } from './contextual-wiki'

const universe = '/studio/universes/u'

// Covers rows that compete: `new` beats an id, a named tab beats `focus`, and a tab without an
// article of its own falls back to the page's. A page that no row fits leads to the wiki's front
// page.
test.each([
  ['/studio/support', '/studio/wiki'],
  ['/studio/wiki/scenes/', '/studio/wiki/scenes'],
  ['/studio/universes/new', '/studio/wiki/lore-params'],
  [`${universe}?tab=character`, '/studio/wiki/characters'],
  [`${universe}?tab=threed`, '/studio/wiki/universes'],
  [`${universe}/places/p?tab=threed`, '/studio/wiki/scene-workspace'],
  [`${universe}/characters/c?tab=threed`, '/studio/wiki/entity-media-galleries'],
  [`${universe}/movies/m?tab=audios`, '/studio/wiki/entity-media-galleries'],
  [`${universe}/movies/m?tab=reader`, '/studio/wiki/movies'],
  [`${universe}/movies/m/scenes/s?focus=stage`, '/studio/wiki/stage-composer'],
  [`${universe}/movies/m/scenes/s?focus=stage&tab=script`, '/studio/wiki/scenes'],
  [`${universe}/books/b/production/r`, '/studio/wiki/production-factory'],
  [`${universe}/books/b/production/r/more`, '/studio/wiki'],
])('%s is explained at %s', (address, article) => {
  // The host is only there because `URL` can't parse a bare path.
  const { pathname, searchParams } = new URL(address, 'https://studio.example')
  expect(contextualWikiHref(pathname, searchParams)).toBe(article)
})

// An accepted address keeps its query and fragment; whatever is refused becomes `/studio`.
test.each([
  ['/studio/universes/u?tab=media#top', '/studio/universes/u?tab=media#top'],
  ['/studio/', '/studio/'],
  ['/studio/wikis', '/studio/wikis'],
  ['/studio/wiki/scenes?x=1', '/studio'],
  ['/studios', '/studio'],
  ['//elsewhere.example/studio/', '/studio'],
  ['?next=/studio/', '/studio'],
  [null, '/studio'],
])('from the wiki, %s leads back to %s', (stored, address) => {
  expect(sanitizeWikiReturnPath(stored)).toBe(address)
})
