/*
 * Runs the search over the real catalogue and compares slugs, so rewording an article or its
 * keywords can break a case here just as a change to the search can.
 */
import { expect, test } from 'vitest'
import { listWikiArticles } from './wiki-catalogue'
import { searchWikiArticles } from './wiki-search'
import { localizeWikiArticle } from './wiki-texts'

const articles = listWikiArticles()
const find = (query: string) => searchWikiArticles(articles, query).map(({ slug }) => slug)

test.each([
  ['right click', 'conversations'],
  ['dmg', 'mac-studio'],
  ['refund', 'ai-generations-history'],
  ['  BUBBLES speech ', 'chapters'],
  ['manga pdf', 'tutorial-manga'],
])('“%s” finds the article “%s”', (query, slug) => {
  expect(find(query)).toContain(slug)
})

test('nothing typed lists everything, and what nobody wrote finds nothing', () => {
  expect(find('   ')).toHaveLength(articles.length)
  expect(find('zeppelin manga')).toEqual([])
})

test('accents don’t count in French, and marks do in Japanese', () => {
  const french = articles.map((article) => localizeWikiArticle('fr', article))
  const inFrench = (query: string) => searchWikiArticles(french, query).map(({ slug }) => slug)
  expect(inFrench('scène')).toEqual(inFrench('scene'))
  expect(inFrench('scène')).toContain('scenes')
  // Each article gets this title, which differs from the query only by the marks on its first and
  // last letters. If those were stripped as accents are, all articles would be found.
  const japanese = articles.map((article) => ({ ...article, title: 'ガイド' }))
  expect(searchWikiArticles(japanese, 'カイト')).toEqual([])
})
