import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useWikiTranslation, type WikiArticleContent } from '@/frontend/lib/wiki/wiki-articles'

export interface WikiArticleProps extends WikiArticleContent {
  /** Answers with the text in languages that the article didn't come in. */
  translationEndpoint: string
}

export function WikiArticle({ article, frenchArticle, translationEndpoint }: WikiArticleProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const delivered = language === 'en' ? article.body : language === 'fr' ? frenchArticle?.body : undefined
  const request = { slug: article.slug, language, endpoint: translationEndpoint }
  const translation = useWikiTranslation(request, delivered === undefined)
  const translated = delivered ?? translation.data?.body

  return (
    <article className="mx-auto w-full max-w-[640px] py-8">
      <h1 className="text-ui-32">{copy(article.meta.title)}</h1>
      <p className="mt-3 text-ui-18 text-pretty text-ink-2">{copy(article.meta.description)}</p>
      {translation.isLoading ? (
        <p role="status" className="mt-8 text-ink-2">
          {copy('Loading translated article…')}
        </p>
      ) : (
        <>
          {translated === undefined && (
            <p role="status" className="mt-8 text-ink-2">
              {copy('This article is shown in English.')}
            </p>
          )}
          <div lang={translated === undefined ? 'en' : language} className="mt-8">
            <MarkdownRenderer isArticle content={translated ?? article.body} showMetadata={false} />
          </div>
        </>
      )}
    </article>
  )
}
