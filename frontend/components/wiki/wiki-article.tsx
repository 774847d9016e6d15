import type { ComponentProps } from 'react'
import Markdown from 'react-markdown'
import remarkGfm from 'remark-gfm'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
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
          <div lang={translated === undefined ? 'en' : language} className={bodyClasses}>
            <Markdown remarkPlugins={[remarkGfm]} components={{ a: ArticleLink }} skipHtml>
              {translated ?? article.body}
            </Markdown>
          </div>
        </>
      )}
    </article>
  )
}

function ArticleLink({ href = '', children }: ComponentProps<'a'>) {
  return <Link href={href}>{children}</Link>
}

const bodyClasses = [
  'mt-8 space-y-4 text-ui-15 leading-[1.65] text-pretty',
  '[&_h2]:pt-4 [&_h2]:text-ui-18 [&_h3]:pt-2 [&_h3]:text-ui-15',
  '[&_ol]:list-decimal [&_ol]:pl-5 [&_ul]:list-disc [&_ul]:pl-5 [&_li]:my-1.5',
  '[&_a]:underline [&_a]:underline-offset-3 [&_code]:font-mono [&_code]:text-ui-13',
  '[&_td]:border-t [&_td]:border-hairline [&_td]:py-2 [&_td]:pr-6 [&_th]:pr-6 [&_th]:pb-2 [&_th]:text-left',
].join(' ')
