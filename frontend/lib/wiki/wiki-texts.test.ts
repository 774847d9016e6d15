/*
 * Holds each translation table against the English texts that the wiki really uses, in both
 * directions: a text without a translation fails, and so does a leftover key that no text matches
 * any more. The expected texts are gathered from sections, articles, figures and tags when the
 * module loads, so a new article asks for its translations at once.
 */
import { expect, test } from 'vitest'
import { languageNames, type LanguageCode } from '../language/languages'
import { wikiFigures } from './screenshots'
import { wikiArticleCatalog } from './wiki-article-table'
import { listWikiArticles, wikiSections } from './wiki-catalogue'
import { localizeWikiArticle, translateWikiText, wikiTextTranslations } from './wiki-texts'

const tags = (articles: readonly { tags: readonly string[] }[]) => articles.flatMap((article) => article.tags)
const newest = new Set(listWikiArticles().slice(4, 10))

/** In French, these stay as they are. */
const englishInFrench = new Set(tags([...newest]))
// A tag that an article outside the slice also carries loses its exemption, so French must
// translate it like any other text.
for (const tag of tags(wikiArticleCatalog.filter((article) => !newest.has(article))))
  englishInFrench.delete(tag)

const texts = new Set([
  ...wikiSections.flatMap(({ label, description }) => [label, description]),
  ...wikiArticleCatalog.flatMap(({ title, description }) => [title, description]),
  ...wikiFigures.flatMap(([, , ...figure]) => figure),
  ...tags(wikiArticleCatalog),
])

const languages = Object.keys(languageNames).filter((code) => code !== 'en') as LanguageCode[]

test.each(languages)('the wiki’s own texts are whole in “%s”', (language) => {
  const table = wikiTextTranslations[language]
  // An empty translation counts as missing too, since the test is for a truthy value.
  const missing = [...texts].filter(
    (english) => !table.get(english) && !(language === 'fr' && englishInFrench.has(english)),
  )
  expect({ missing, unused: [...table.keys()].filter((english) => !texts.has(english)) }).toEqual({
    missing: [],
    unused: [],
  })
})

test('an article keeps all but its words, and English keeps the article', () => {
  const [article] = listWikiArticles()
  // `toBe` asks for the very same object, not an equal copy.
  expect(article && localizeWikiArticle('en', article)).toBe(article)
  const german = article && localizeWikiArticle('de', article)
  expect(german).toMatchObject({ slug: 'overview', order: 1, featured: true })
  expect(german?.tags).toHaveLength(3)
  expect(translateWikiText('de', 'never written')).toBe('never written')
})
