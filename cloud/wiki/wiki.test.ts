/*
 * Holds the help against the Studio: whatever an article sets in bold, links to or marks as a
 * screenshot must exist. The articles are found by reading this folder, so a new Markdown file is
 * tested without being named here. A second test then asks a started service for articles, to
 * check what is sent with one and what is refused.
 */
import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { loadCatalogue } from '@/frontend/lib/language/studio-catalogues'
import { englishMessages } from '@/frontend/lib/language/studio-messages'
import { screenshotsForArticle } from '@/frontend/lib/wiki/screenshots'
import { wikiArticleCatalog } from '@/frontend/lib/wiki/wiki-article-table'
import { startTestCloud } from '../test-cloud'
import { readWikiArticle } from './wiki'

const slugs = readdirSync(new URL('.', import.meta.url))
  .filter((name) => name.endsWith('.md'))
  .map((name) => name.slice(0, -3))

/** All that a control can be called. The catalogue holds whatever the Studio says. */
const controls = new Set([
  ...Object.keys(await loadCatalogue('de')),
  ...Object.values(englishMessages).flatMap((texts) => Object.values<string>(texts)),
])

/** "Approve {0}" and "{0} views": what is filled in is a control's name itself, or a number. */
const patterns = [...controls]
  .filter((text) => /\{\d\}/.test(text) && /[a-z]{3}/i.test(text))
  .map((text) => new RegExp(`^${text.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{\d\}/g, '(.+)')}$`))
/**
 * What fills a gap must be a whole control name or a number. By “Approve {0}”, “Approve 12”
 * passes, and “Approve Shot” only if “Shot” is a control too. A text like “{0} / {1}” has no three
 * letters in a row and makes no pattern, or “3 / 4” would count as a control.
 */
const isPart = (part: string) => controls.has(part) || /^\d+$/.test(part)
const isControl = (name: string) =>
  controls.has(name) || patterns.some((pattern) => pattern.exec(name)?.slice(1).every(isPart))

/**
 * Gives the first group of each match. The pattern needs its `g` flag, without which `matchAll`
 * throws.
 */
const each = (text: string, pattern: RegExp) => Array.from(text.matchAll(pattern), ([, found = '']) => found)

test.each(slugs)('the article “%s” names what is there', (slug) => {
  // A file with another first line has no `reviewedAt`, which fails the check of the date below.
  const { reviewedAt, body = '' } = readWikiArticle(slug) ?? {}
  const known = new Set(wikiArticleCatalog.map((article) => article.slug))
  const figures = new Set(screenshotsForArticle(slug).map(({ id }) => id))
  expect(known).toContain(slug)
  expect(reviewedAt).toMatch(/^\d{4}-\d\d-\d\d$/)
  // Only wrong names are left in the lists, so one failure shows all those of an article together.
  expect({
    controls: each(body, /\*\*(.+?)\*\*/g).filter((name) => !isControl(name)),
    links: each(body, /\]\(\/studio\/wiki\/([^)]*)\)/g).filter((other) => !known.has(other)),
    figures: each(body, /^<!-- screenshot: (.*) -->/gm).filter((id) => !figures.has(id)),
  }).toEqual({ controls: [], links: [], figures: [] })
})

test('an article comes with its neighbours, and nothing else is read', async () => {
  const cloud = await startTestCloud()
  const read = await cloud.signIn()
  expect((await read('GET', '/desktop/wiki/overview')).body).toMatchObject({
    article: { slug: 'overview', meta: { section: 'getting-started', title: 'Studio Wiki Overview' } },
    adjacent: { next: { slug: 'studio-home' } },
    related: [{ slug: 'studio-home' }, { slug: 'content-hierarchy' }],
  })
  // The last one stands for `../wiki/overview`, which would lead back to a real file. A slug has
  // to be in the catalogue before a file is opened.
  for (const lost of ['overview?language=de', 'nowhere', '..%2Fwiki%2Foverview']) {
    expect((await read('GET', `/desktop/wiki/${lost}`)).status).toBe(404)
  }
  await cloud.close()
})
