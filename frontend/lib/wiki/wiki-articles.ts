import { useQuery } from '@tanstack/react-query'
import { apiPath } from '../api/api-client'
import { findRecord, readIfAllowed, saidIn } from '../api/record-request'

/** What leads from one article to another. */
export interface WikiNeighbour {
  slug: string
  title: string
  description: string
  tags?: readonly string[]
}

/** A help article as the service sends it: the English text, and the French one where there is one. */
export interface WikiArticleContent {
  article: {
    slug: string
    meta: { title: string; description: string; section?: string; tags?: readonly string[] }
    body: string
    frontmatter?: { reviewedAt?: unknown }
  }
  frenchArticle?: { body: string }
  adjacent?: { previous?: WikiNeighbour; next?: WikiNeighbour }
  related?: readonly WikiNeighbour[]
}

/** Null when there is no such article for this user. */
export function useWikiArticle(slug: string, userId: string) {
  return useQuery({
    queryKey: ['desktop-wiki', userId, slug],
    queryFn: ({ signal }) =>
      findRecord<WikiArticleContent>(
        apiPath`/api/desktop/wiki/${slug}`,
        saidIn([], 'The article couldn’t be loaded.'),
        signal,
      ),
  })
}

/** The article's text in a language that it didn't come in; null when there is no translation. */
export function useWikiTranslation(
  { slug, language, endpoint }: { slug: string; language: string; endpoint: string },
  enabled: boolean,
) {
  return useQuery({
    queryKey: ['wiki-translation', slug, language, endpoint],
    queryFn: ({ signal }) =>
      readIfAllowed<{ body?: string }>(endpoint + apiPath`/${slug}?language=${language}`, signal),
    enabled,
    staleTime: 300_000,
  })
}
