/*
 * Lists the wiki's sections with their articles as links, and marks the one that the address
 * names. The address gives the slug, the slug gives the article, and the article gives its
 * section, which is open unless somebody has toggled it. The sidebar holds those toggles and
 * passes each section only its own articles and its open state; a section reports presses back.
 * The same component serves as the lasting sidebar and as the content of the drawer.
 */
import { ChevronRight, House } from 'lucide-react'
import { type RefCallback, useId, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link, usePathname } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import type { WikiArticleEntry } from '@/frontend/lib/wiki/wiki-article-table'
import type { WikiSection } from '@/frontend/lib/wiki/wiki-catalogue'
import { SectionIcon } from './section-marks'
import { WikiSearch } from './wiki-search'

interface WikiSidebarProps {
  sections: readonly WikiSection[]
  articles: readonly WikiArticleEntry[]
  /** A link was chosen. */
  onNavigate?: () => void
  /**
   * The drawer leaves out the search, because the bar that opens it has one.
   */
  variant?: 'sidebar' | 'drawer'
}

/**
 * Shared by links and section headings, so that their rows line up. The colours are added
 * separately.
 */
const rowClass =
  'flex w-full items-center gap-2 rounded-control px-2.5 py-1.5 text-left text-ui-13 transition-colors duration-150 motion-reduce:transition-none'
/**
 * For links only: section headings mark themselves by text colour and have no filled background.
 */
const rowLook = (isCurrent: boolean) =>
  cn(rowClass, isCurrent ? 'bg-ink/10 font-medium text-ink' : 'text-ink-2 hover:bg-ink/6 hover:text-ink')

/** The slug in the address of an article. */
export const currentWikiSlug = (path: string) => /^\/studio\/wiki\/([^/]+)/.exec(path)?.[1]

/** All articles by their sections. The one that is open has its section open. */
export function WikiSidebar({ sections, articles, onNavigate, variant = 'sidebar' }: WikiSidebarProps) {
  const copy = useStudioCopy()
  const path = usePathname()
  // Undefined on the home page, as the pattern needs something after "/studio/wiki/". It stops at
  // the next slash: "/studio/wiki/a/b" gives "a".
  const slug = currentWikiSlug(path)
  // Undefined when no listed article has the slug. No section is then current, and those never
  // toggled are closed.
  const currentSection = articles.find((article) => article.slug === slug)?.section
  // Holds only sections somebody has pressed; the others follow the open article. If the open
  // article is in A, A is open without an entry. A press stores false for A, and it stays closed
  // even when another article of A is opened. Each press copies the map, since React redraws only
  // for a new object.
  const [toggled, setToggled] = useState<ReadonlyMap<string, boolean>>(new Map())
  // Compares the whole path, so the home link isn't marked while an article is open.
  const isHome = path === '/studio/wiki'
  return (
    <div data-onboarding-target={onboardingTargets.wikiSidebar} className="flex flex-col gap-3">
      <Link
        href="/studio/wiki"
        aria-current={isHome ? 'page' : undefined}
        onClick={onNavigate}
        className={rowLook(isHome)}
      >
        <House aria-hidden className="size-4" />
        {copy('Wiki Home')}
      </Link>
      {variant === 'sidebar' && (
        <WikiSearch compact articles={articles} resultLimit={6} inputId="wiki-desktop-sidebar-search" />
      )}
      <nav aria-label={copy('Wiki sections')} className="flex flex-col gap-0.5">
        {sections.map((section) => (
          <SectionRows
            key={section.id}
            section={section}
            articles={articles.filter((article) => article.section === section.id)}
            slug={slug}
            isCurrent={section.id === currentSection}
            isOpen={toggled.get(section.id) ?? section.id === currentSection}
            onToggle={(isOpen) => setToggled(new Map(toggled).set(section.id, isOpen))}
            onNavigate={onNavigate}
          />
        ))}
      </nav>
    </div>
  )
}

/** The list is new with every article, and begins at its top. */
const bringIntoView: RefCallback<HTMLElement> = (link) => link?.scrollIntoView?.({ block: 'nearest' })

/**
 * The articles here are those of this one section, already filtered, and their number is shown in
 * the heading.
 */
interface SectionRowsProps extends Pick<WikiSidebarProps, 'articles' | 'onNavigate'> {
  section: WikiSection
  slug?: string
  /** Whether it holds the open article. */
  isCurrent: boolean
  isOpen: boolean
  /**
   * Gets the state that is wanted, not the present one: a press on an open section passes false.
   */
  onToggle: (isOpen: boolean) => void
}

function SectionRows({ section, articles, slug, isCurrent, isOpen, onToggle, onNavigate }: SectionRowsProps) {
  // Links the heading to its list for assistive technology. A closed list is hidden but stays in
  // the document, so aria-controls points to an element in both states.
  const listId = useId()
  return (
    <div>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={listId}
        onClick={() => onToggle(!isOpen)}
        className={cn(
          rowClass,
          'text-ui-11 font-semibold tracking-wide uppercase hover:bg-ink/6',
          isCurrent ? 'text-ink' : 'text-ink-2',
        )}
      >
        <SectionIcon id={section.id} />
        <span className="min-w-0 grow truncate">{section.label}</span>
        <span className="font-normal tabular-nums">{articles.length}</span>
        <ChevronRight
          aria-hidden
          className={cn(
            'size-3.5 shrink-0 transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-90',
          )}
        />
      </button>
      <ul id={listId} hidden={!isOpen} className="mt-0.5 mb-2 ml-4.5 border-l border-hairline pl-2">
        {articles.map((article) => {
          // Also decides who gets the scrolling ref. That callback is one constant function, so
          // React calls it when a link appears or becomes the open one, not at every redraw, and a
          // person's own scrolling is left alone. In a closed section the link has no box, so
          // nothing scrolls.
          const isOpenArticle = article.slug === slug
          return (
            <li key={article.slug}>
              <Link
                ref={isOpenArticle ? bringIntoView : undefined}
                href={`/studio/wiki/${article.slug}`}
                aria-current={isOpenArticle ? 'page' : undefined}
                onClick={onNavigate}
                className={rowLook(isOpenArticle)}
              >
                {article.title}
              </Link>
            </li>
          )
        })}
      </ul>
    </div>
  )
}
