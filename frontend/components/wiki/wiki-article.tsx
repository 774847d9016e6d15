/*
 * Lays out one wiki article with its head, body, related articles, links to its neighbours and, on
 * wide screens, a table of contents. The body is taken from what came with the article where the
 * language allows, then from the translation endpoint, and at last from the English text. The
 * table of contents reads the same body that is shown, so the two stay in step. Titles and
 * descriptions take another path, through the local text helpers.
 */
import { ArrowLeft, ArrowRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import {
  useWikiTranslation,
  type WikiArticleContent,
  type WikiNeighbour,
} from '@/frontend/lib/wiki/wiki-articles'
import { findWikiSection } from '@/frontend/lib/wiki/wiki-catalogue'
import { localizeWikiArticle, translateWikiText } from '@/frontend/lib/wiki/wiki-texts'
import { CardLink } from './card-link'
import { ContentHierarchySchematic } from './content-hierarchy-graph'
import { WikiArticleBody } from './wiki-article-body'
import { WikiTableOfContents } from './wiki-table-of-contents'

export interface WikiArticleProps extends WikiArticleContent {
  /** Answers with the text in languages that the article didn't come in. */
  translationEndpoint?: string
}

export function WikiArticle({
  article,
  frenchArticle,
  adjacent = {},
  related = [],
  translationEndpoint = '/api/wiki',
}: WikiArticleProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  // Only English and French can come with the article. The result is undefined for other
  // languages, and also for French when no French article was given.
  const delivered = language === 'en' ? article.body : language === 'fr' ? frenchArticle?.body : undefined
  const request = { slug: article.slug, language, endpoint: translationEndpoint }
  // Hooks have to run at every render, so the call can't stand in a condition. The second argument
  // tells it instead whether a translation is needed.
  const translation = useWikiTranslation(request, delivered === undefined)
  // Stays undefined while a translation is missing, which is what the note and the lang attribute
  // below go by.
  const translated = delivered ?? translation.data?.body
  // There is a text to show in any case. If French is chosen, no French article came and the
  // request brings nothing, the English body appears with the note above it and is marked as
  // English.
  const body = translated ?? article.body
  // While a translation loads, body already holds the English text. The article and the table of
  // contents therefore both wait, or English headings would be listed beside the loading message.
  // The footer keeps its first cell even without a previous article, so that the link to the next
  // one stays in the right column.
  return (
    <div className="mx-auto grid w-full max-w-[70rem] gap-12 pb-10 xl:grid-cols-[minmax(0,48rem)_12rem]">
      <article data-onboarding-target={onboardingTargets.wikiArticle} className="min-w-0">
        <ArticleHead article={article} />
        {article.slug === 'content-hierarchy' && (
          <div className="mt-6">
            <ContentHierarchySchematic />
          </div>
        )}
        <div data-onboarding-target={onboardingTargets.wikiArticleBody} className="mt-6">
          {translation.isLoading ? (
            <p role="status" className="text-ink-2">
              {copy('Loading translated article…')}
            </p>
          ) : (
            <>
              {translated === undefined && (
                <p role="status" className="text-ink-2">
                  {copy('This article is shown in English.')}
                </p>
              )}
              <div lang={translated === undefined ? 'en' : language}>
                <WikiArticleBody slug={article.slug} body={body} />
              </div>
            </>
          )}
        </div>
        {related.length > 0 && <RelatedArticles articles={related} />}
        <footer className="mt-10 grid grid-cols-2 gap-4 border-t border-hairline pt-5 text-ui-13">
          <div>
            {adjacent.previous && (
              <Neighbour
                label={copy('Previous')}
                article={adjacent.previous}
                before={<ArrowLeft aria-hidden />}
              />
            )}
          </div>
          {adjacent.next && (
            <div className="text-right">
              <Neighbour label={copy('Next')} article={adjacent.next} after={<ArrowRight aria-hidden />} />
            </div>
          )}
        </footer>
      </article>
      <div className="max-xl:hidden">{!translation.isLoading && <WikiTableOfContents body={body} />}</div>
    </div>
  )
}

/**
 * Needs only the article's metadata and front matter, so it is complete while the body is still
 * being translated.
 */
function ArticleHead({ article: { meta, frontmatter } }: Pick<WikiArticleContent, 'article'>) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const { title, description, tags } = localizeWikiArticle(language, meta)
  // If no section is found, the line above the title is left out.
  const section = findWikiSection(meta.section ?? '')
  // Can be something other than a string, hence the typeof check below. React can't render a Date
  // object, for one, and would throw.
  const reviewedAt = frontmatter?.reviewedAt
  return (
    <header>
      {section && (
        <p className="text-ui-12 font-medium text-ink-2">{translateWikiText(language, section.label)}</p>
      )}
      <h1 className="mt-1 text-ui-32">{title}</h1>
      <p className="mt-3 text-ui-18 text-pretty text-ink-2">{description}</p>
      {tags && tags.length > 0 && (
        <ul className="mt-4 flex flex-wrap gap-1.5">
          {tags.map((tag, index) => (
            <li key={index}>
              <Badge variant="secondary">{tag}</Badge>
            </li>
          ))}
        </ul>
      )}
      {typeof reviewedAt === 'string' && (
        <p className="mt-4 text-ui-12 text-ink-2">
          {copy('Documentation reviewed')} {reviewedAt} {copy('· Web and Mac')}
        </p>
      )}
    </header>
  )
}

/**
 * The caller leaves this out when there are no related articles; an empty list would still draw
 * the heading.
 */
function RelatedArticles({ articles }: { articles: readonly WikiNeighbour[] }) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  return (
    <section className="mt-12">
      <h2 className="mb-4 text-ui-18">{copy('Related Articles')}</h2>
      <ul className="grid gap-3 sm:grid-cols-2">
        {articles.map((related) => {
          // Done at render, so the cards follow a change of language with the same props.
          const { slug, title, description } = localizeWikiArticle(language, related)
          return (
            <li key={slug}>
              <CardLink slug={slug} title={title} lines="line-clamp-2">
                {description}
              </CardLink>
            </li>
          )
        })}
      </ul>
    </section>
  )
}

interface NeighbourProps {
  label: string
  article: WikiNeighbour
  /**
   * An icon to the left of the text, as `after` is one to the right. The previous article uses the
   * first and the next article the second, so each arrow points outwards.
   */
  before?: ReactNode
  after?: ReactNode
}

/**
 * Only the title is shown, so it is translated by itself, without localising the whole article.
 * The link is the hover group, so pointing at the arrow or the label underlines the title too.
 */
function Neighbour({ label, article, before, after }: NeighbourProps) {
  const { language } = useLanguage()
  return (
    <Link
      href={`/studio/wiki/${article.slug}`}
      className="group inline-flex items-center gap-2 [&_svg]:size-4 [&_svg]:shrink-0 [&_svg]:text-ink-2"
    >
      {before}
      <span>
        <span className="block text-ui-12 text-ink-2">{label}</span>
        <span className="font-medium group-hover:underline">
          {translateWikiText(language, article.title)}
        </span>
      </span>
      {after}
    </Link>
  )
}
