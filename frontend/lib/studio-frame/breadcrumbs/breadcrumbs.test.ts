/*
 * Exercises the breadcrumb tree together with the links and sibling lists built on it. Most checks
 * are on pure functions; the last test replaces the global `fetch` to see whether a request is
 * made and what a refusal does.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { breadcrumbCreateLink, projectChildPath } from './breadcrumb-links'
import { normalizeBreadcrumbList, fetchBreadcrumbSiblings } from './breadcrumb-siblings'
import { type BreadcrumbKind, breadcrumbTreeConfig, breadcrumbTreeKey } from './breadcrumb-tree'

// Removes the fake `fetch`, so it can't leak into another test.
afterEach(() => vi.unstubAllGlobals())

const film = { universes: 'u', movies: 'm' }

// Each row gives a kind, its ancestors and the bare address. Undefined marks a missing or
// unsuitable ancestor, such as storyboards under a book.
test.each<[BreadcrumbKind, object, string | undefined]>([
  ['universes', {}, '/universes'],
  ['characters', film, '/universes/u/characters'],
  ['characters', {}, undefined],
  ['scenes', film, '/universes/u/movies/m/scenes'],
  ['cuts', { universes: 'u', books: 'b' }, '/universes/u/books/b/cuts'],
  ['chapters', { universes: 'u' }, undefined],
  ['storyboards', { universes: 'u', books: 'b', scenes: 's' }, undefined],
  ['storyboards', { ...film, scenes: 's' }, '/universes/u/movies/m/scenes/s/storyboards'],
])('%s under %o lie at %s', (kind, ancestors, address) => {
  const { listPath, buildHref } = breadcrumbTreeConfig(kind)
  // `&&` lets undefined through, so one row covers both prefixes and the case without an address.
  expect(listPath(ancestors)).toBe(address && `/api${address}`)
  expect(buildHref(ancestors, 'x')).toBe(address && `/studio${address}/x`)
})

test('choosing a book leaves the movie, and choosing a universe leaves everything', () => {
  // The Cut's id survives the change, since only the movie and the book exclude each other.
  expect(breadcrumbTreeConfig('books').setAncestor({ ...film, cuts: 'c' }, 'b')).toEqual({
    universes: 'u',
    books: 'b',
    cuts: 'c',
  })
  expect(breadcrumbTreeConfig('universes').setAncestor(film, 'v')).toEqual({ universes: 'v' })
  // The kind appears twice: once from the prefix and once from the scenes' own key.
  expect(breadcrumbTreeKey('scenes', film)).toEqual([
    'breadcrumb-tree',
    'scenes',
    'scenes',
    'universeId:u',
    'projectId:m',
  ])
  expect(projectChildPath(film, 'scenes')).toBe('/studio/universes/u/movies/m/scenes')
  expect(breadcrumbCreateLink('movies', film)).toEqual({
    label: 'Create movie',
    href: '/studio/universes/u/movies/new',
  })
  // The two cases fail for different reasons: `movies` lacks a universe, while `scenes` has an
  // address but no create label. The second is only reached if the first is undefined.
  expect(breadcrumbCreateLink('movies', {}) ?? breadcrumbCreateLink('scenes', film)).toBeUndefined()
})

test('siblings are found wherever the answer holds them; what has no place comes last', () => {
  // Its blank title forces the fallback to `name`, and without an order it must sort last.
  const last = { id: 'last', title: '  ', name: 'By name' }
  const first = { id: 'first', title: 'Opening', order: 0 }
  const scenes = [
    { id: 'last', label: 'By name' },
    { id: 'first', label: 'Opening', order: 0 },
  ].toReversed()
  // The record with an empty id and the null are dropped without an error.
  expect(normalizeBreadcrumbList('scenes', [last, first, { id: '' }, null])).toEqual(scenes)
  expect(normalizeBreadcrumbList('scenes', { scenes: [last, first] })).toEqual(scenes)
  expect(normalizeBreadcrumbList('storyboards', { data: { items: [{ id: 's' }] } })).toEqual([
    { id: 's', label: 's' },
  ])
  // Characters have no wrapping member, so a list inside an object isn't found.
  expect(normalizeBreadcrumbList('characters', { characters: [last] })).toEqual([])
})

test('a refused list is a failure, and a list without an address is not asked for', async () => {
  const service = vi.fn<typeof fetch>(async () => new Response('no', { status: 404 }))
  vi.stubGlobal('fetch', service)
  // Only the universe is known, so there is no path to ask.
  expect(await fetchBreadcrumbSiblings('storyboards', { universes: 'u' })).toEqual([])
  expect(service).not.toHaveBeenCalled()
  await expect(fetchBreadcrumbSiblings('scenes', film)).rejects.toThrow('no')
})
