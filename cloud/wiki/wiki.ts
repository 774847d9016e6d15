import { existsSync, readFileSync } from 'node:fs'
import { listWikiArticles } from '@/frontend/lib/wiki/wiki-catalogue'
import { Refusal } from '../records/refusal'
import type { Call, RouteGroup } from '../requests/family'

/** The help. Titles and order stand in the catalogue; the text of each article in a file beside this one. */
export const wiki: RouteGroup = {
  routes: [{ method: 'GET', path: '/desktop/wiki/:slug', run: sendArticle }],
}

function sendArticle({ params, query, user }: Call) {
  const articles = listWikiArticles({ includeAdmin: user.isAdmin })
  const place = articles.findIndex(({ slug }) => slug === params.slug)
  const article = articles[place]
  const written = article && readWikiArticle(article.slug)
  // Nobody has translated them yet.
  if (!article || !written || query.language) throw new Refusal(404, 'Article not found.')
  const { slug, section, title, description, tags, relatedSlugs } = article
  return {
    article: {
      slug,
      meta: { section, title, description, tags },
      body: written.body,
      frontmatter: { reviewedAt: written.reviewedAt },
    },
    adjacent: { previous: articles[place - 1], next: articles[place + 1] },
    related: relatedSlugs.flatMap((related) => articles.find((other) => other.slug === related) ?? []),
  }
}

/** An article’s file begins with the day on which somebody last did what it says. */
export function readWikiArticle(slug: string) {
  const file = new URL(`./${slug}.md`, import.meta.url)
  if (!existsSync(file)) return undefined
  const [, reviewedAt, body = ''] = /^Reviewed: (\S+)\n\n([^]*)$/.exec(readFileSync(file, 'utf8')) ?? []
  return { reviewedAt, body }
}
