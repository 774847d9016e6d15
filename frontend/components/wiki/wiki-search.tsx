/*
 * Keeps what a person types and lists the matching articles as links. The articles are put into
 * the person's language first and searched after that, so a query is held against the words that
 * are shown. The query is state of this component, so two searches on one page don't share it. The
 * parent decides through props how many results appear, whether they float, and what else happens
 * when one is chosen.
 */
import { Search } from 'lucide-react'
import { useMemo, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import type { WikiArticleEntry } from '@/frontend/lib/wiki/wiki-article-table'
import { searchWikiArticles } from '@/frontend/lib/wiki/wiki-search'
import { localizeWikiArticle } from '@/frontend/lib/wiki/wiki-texts'

interface WikiSearchProps {
  articles: readonly WikiArticleEntry[]
  className?: string
  /** For where there is little room. */
  compact?: boolean
  /**
   * Cuts the list after the search, so the first results in the order of the search stay.
   */
  resultLimit?: number
  /**
   * Searches with a blank query too, so there is a list, or the message that nothing matches,
   * before anybody types.
   */
  showResultsWhenEmpty?: boolean
  /** The results lie over what follows. */
  resultsFloat?: boolean
  /**
   * Ties the label to its field and so must be unique on the page. The default depends on compact
   * alone: two compact searches shown together need ids of their own.
   */
  inputId?: string
  /** A result was chosen. */
  onNavigate?: () => void
}

/**
 * Shared by the list and the message. It is placed against the relative outer element, and since
 * it takes no room there itself, top-full lies right below the field.
 */
const floatingClass =
  'absolute inset-x-0 top-full z-10 mt-1 rounded-surface border border-hairline bg-popover p-1 shadow-floating'

/** Finds articles by what their titles, descriptions and tags say in the person’s language. */
export function WikiSearch({
  articles,
  className,
  compact = false,
  resultLimit = 8,
  showResultsWhenEmpty = false,
  resultsFloat = false,
  inputId = compact ? 'wiki-sidebar-search' : 'wiki-index-search',
  onNavigate,
}: WikiSearchProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const [query, setQuery] = useState('')
  // Typing redraws the component at every key, but the articles are localized again only when the
  // list or the language changes.
  const shown = useMemo(
    () => articles.map((article) => localizeWikiArticle(language, article)),
    [articles, language],
  )
  // Spaces alone count as nothing typed: with the default props, "  " shows neither a list nor the
  // message. A query without matches leaves this true and the results empty, which brings up the
  // message.
  const hasResults = showResultsWhenEmpty || query.trim() !== ''
  const results = hasResults ? searchWikiArticles(shown, query).slice(0, resultLimit) : []
  return (
    <div className={cn('relative', className)}>
      <div className="relative">
        <label htmlFor={inputId} className="sr-only">
          {copy('Search wiki')}
        </label>
        <Search
          aria-hidden
          className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
        />
        <Input
          id={inputId}
          type="text"
          inputMode="search"
          autoComplete="off"
          placeholder={copy(compact ? 'Search wiki' : 'Search articles, workflows, tags')}
          value={query}
          onChange={({ target }) => setQuery(target.value)}
          className={cn('pl-9', compact && 'h-8 text-ui-12')}
        />
      </div>
      {hasResults && results.length === 0 && (
        <p role="status" className={cn('px-3 py-3 text-ui-13 text-ink-2', resultsFloat && floatingClass)}>
          {copy('No matching articles.')}
        </p>
      )}
      {results.length > 0 && (
        <ul className={cn('mt-2 flex flex-col gap-0.5', resultsFloat && floatingClass)}>
          {results.map(({ slug, title, description }) => (
            <li key={slug}>
              <Link
                href={`/studio/wiki/${slug}`}
                onClick={onNavigate}
                className="block rounded-control px-3 py-2 transition-colors duration-150 hover:bg-ink/6 motion-reduce:transition-none"
              >
                <span className="block text-ui-13 font-medium">{title}</span>
                <span className="line-clamp-2 text-ui-12 text-ink-2">{description}</span>
              </Link>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
