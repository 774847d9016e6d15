/*
 * Checks the real article table through the catalogue's functions: what is hidden, in which order
 * articles come, and whether their links hold. The counts are exact, so adding or removing an
 * article means changing them here.
 */
import { expect, test } from 'vitest'
import { wikiArticleCatalog } from './wiki-article-table'
import {
  featuredWikiArticles,
  findWikiSection,
  listWikiArticles,
  listWikiSections,
  wikiArticlesInSection,
} from './wiki-catalogue'

/**
 * Without an argument this passes `includeAdmin: undefined`, which takes the default, so
 * `counts()` must equal `counts(true)`.
 */
const counts = (includeAdmin?: boolean) => [
  listWikiArticles({ includeAdmin }).length,
  listWikiSections({ includeAdmin }).length,
]

const slugs = (section: string) => wikiArticlesInSection(section).map(({ slug }) => slug)

test('what is for administrators is hidden from everybody else', () => {
  expect([counts(), counts(true), counts(false)]).toEqual([
    [67, 15],
    [67, 15],
    [64, 14],
  ])
  expect(wikiArticlesInSection('admin', { includeAdmin: false })).toEqual([])
  // Finding a section by its id takes no visibility, so `admin` is found even where its articles
  // are hidden.
  expect(findWikiSection('admin')?.label).toBe('Admin')
})

test('articles stand in reading order', () => {
  expect(slugs('video-production').slice(-3)).toEqual(['composition', 'final-cuts', 'social-publishing'])
  expect(featuredWikiArticles({ includeAdmin: false }).map(({ slug }) => slug)).toEqual([
    'overview',
    'credits-storage',
    'universes',
    'characters',
    'books',
    'movies',
    'storyboard-sequences',
    'stage-composer',
  ])
})

test('an article leads on to others that its readers may see', () => {
  const bySlug = new Map(wikiArticleCatalog.map((article) => [article.slug, article]))
  // A slug used twice would collapse into one entry and make the map smaller than the 67 articles.
  expect(bySlug.size).toBe(67)
  const lost = wikiArticleCatalog.filter(
    ({ slug, section, adminOnly, relatedSlugs }) =>
      !findWikiSection(section) ||
      relatedSlugs.some((other) => {
        // Fails for a slug that doesn't exist, an article that names itself, and an open article
        // that leads to one for administrators.
        const related = bySlug.get(other)
        return !related || other === slug || (related.adminOnly && !adminOnly)
      }),
  )
  expect(lost).toEqual([])
})
