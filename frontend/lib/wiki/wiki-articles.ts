import { useQuery } from '@tanstack/react-query'

/** A help article as the service sends it: the English text, and the French one where there is one. */
export interface WikiArticleContent {
  article: { slug: string; meta: { title: string; description: string }; body: string }
  frenchArticle?: { body: string }
}

/** Null when there is no such article for this user. */
export function useWikiArticle(slug: string, userId: string) {
  return useQuery({
    queryKey: ['desktop-wiki', userId, slug],
    queryFn: async ({ signal }) => {
      const response = await fetch(`/api/desktop/wiki/${encodeURIComponent(slug)}`, { signal })
      if (response.status === 404) return null
      if (!response.ok) throw new Error('The article couldn’t be loaded.')
      return (await response.json()) as WikiArticleContent
    },
  })
}

/** The article's text in a language that it didn't come in; null when there is no translation. */
export function useWikiTranslation(
  { slug, language, endpoint }: { slug: string; language: string; endpoint: string },
  enabled: boolean,
) {
  return useQuery({
    queryKey: ['wiki-translation', slug, language, endpoint],
    queryFn: async ({ signal }) => {
      const response = await fetch(`${endpoint}/${encodeURIComponent(slug)}?language=${language}`, { signal })
      return response.ok ? ((await response.json()) as { body?: string }) : null
    },
    enabled,
    staleTime: 300_000,
  })
}
