/*
 * Checks the address helpers as pairs of result and expected text, then which return target wins,
 * and last how long a chain of ways back may get.
 */
import { expect, test } from 'vitest'
import {
  overviewTabHref,
  resolveProjectBackHref,
  resolveUniverseBackHref,
  tabHrefWithParams,
  withBackTab,
  withBackTabAndProject,
  withBackTo,
  withBackToGraph,
  withoutRelationalGraph,
} from './back-links'

const u1 = '/studio/universes/u1'

// The helpers run while the table is built, so a test's title is the finished address. An unknown
// tab such as chat leaves the address alone, and so does a target outside the Studio, which
// `/studios` is in spite of its beginning.
test.each([
  [withBackTab(`${u1}#lore`, 'characters'), `${u1}?backTab=characters#lore`],
  [withBackTab(u1, 'chat'), u1],
  [withBackTab(`${u1}?backTab=items&x=1`, 'places'), `${u1}?backTab=places&x=1`],
  [withBackTabAndProject(`${u1}#a?b`, 'movies', 'p1'), `${u1}?backTab=movies&backProject=p1#a?b`],
  [withBackTo('/x', '/studio/a'), '/x?backTo=%2Fstudio%2Fa'],
  [withBackTo('/x', 'https://elsewhere.example/studio/'), '/x'],
  [withBackTo('/x', '/studios'), '/x'],
  [
    withBackToGraph('/x', '/studio/a?tab=graph'),
    '/x?backTo=%2Fstudio%2Fa%3Ftab%3Dgraph%26relationalGraph%3D1',
  ],
  [withoutRelationalGraph('/x?relationalGraph=1#f'), '/x#f'],
  [overviewTabHref('/x', 'relationalGraph=1&tab=graph&q=a'), '/x?tab=overview&q=a'],
  [tabHrefWithParams('/x', 'images', { tab: 'x', q: null, tag: ['a', 'b'] }), '/x?tab=images&tag=a&tag=b'],
])('%s', (address, expected) => {
  expect(address).toBe(expected)
})

// A Studio backTo wins over backTab. A project without a known tab doesn't count, so the chat case
// ends at the list.
test.each([
  ['backTab=movies&backProject=p1', `${u1}/movies/p1?tab=movies`],
  ['backTab=movies', `${u1}?tab=movies`],
  ['backTab=chat&backProject=p1', '/list'],
  ['backTab=movies&backTo=/studio/home', '/studio/home'],
  ['backTo=//elsewhere.example', '/list'],
])('coming from %s leads back to %s', (query, expected) => {
  const options = { universeSegment: 'u1', listFallbackPath: '/list' }
  expect(resolveUniverseBackHref(new URLSearchParams(query), options)).toBe(expected)
})

test('a project leads back to its own tab', () => {
  const options = { projectBasePath: '/p', fallbackPath: '/list' }
  expect(resolveProjectBackHref(new URLSearchParams('backTab=scenes'), options)).toBe('/p?tab=scenes')
  expect(resolveProjectBackHref(new URLSearchParams(), options)).toBe('/list')
})

test('the way back keeps its last steps only', () => {
  const pages = Array.from({ length: 40 }, (_, step) => `/studio/universes/u1/characters/c${step}`)
  // Each page gets the whole chain before it as its way back. Every level is encoded again inside
  // the next, so 40 unshortened steps would make an enormous address.
  const last = pages.reduce((from, page) => withBackTo(page, from))
  const steps = []
  // Unfolds one level a turn. The base only lets URL accept a bare path.
  for (let page: string | null = last; page; page = new URL(page, 'https://x').searchParams.get('backTo')) {
    steps.push(page.replace(/\?.*/, '').slice(-3))
  }
  // The page itself and the three steps kept behind it.
  expect(steps).toEqual(['c39', 'c38', 'c37', 'c36'])
})
