/*
 * Lays the wiki's navigation beside or above the page that is read. The shell localizes both lists
 * once and passes them to one of two forms: a lasting sidebar on wide windows, or a bar with a
 * search and a button that opens the same sidebar in a drawer. The address decides what counts as
 * current in both. Closing runs the other way: the drawer and the links in it call back to the
 * bar, which holds the open state.
 */
import { Menu, X } from 'lucide-react'
import { type ReactNode, useMemo, useRef } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { Portal } from '@/frontend/components/ui/portal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { useColumnScrollMemory } from '@/frontend/lib/navigation/scroll-memory'
import { cn } from '@/frontend/lib/styling/cn'
import type { WikiArticleEntry } from '@/frontend/lib/wiki/wiki-article-table'
import type { WikiSection } from '@/frontend/lib/wiki/wiki-catalogue'
import { localizeWikiArticle, localizeWikiSection } from '@/frontend/lib/wiki/wiki-texts'
import { WikiSearch } from './wiki-search'
import { currentWikiSlug, WikiSidebar } from './wiki-sidebar'

interface WikiShellProps {
  /**
   * Expected as the catalogue gives them, since the shell localizes them itself.
   */
  sections: readonly WikiSection[]
  articles: readonly WikiArticleEntry[]
  /** The page that is read. */
  children: ReactNode
}

/** The frame around every page of the wiki, with the way to all others. */
export function WikiShell({ children, ...lists }: WikiShellProps) {
  const { language } = useLanguage()
  // The same width as Tailwind's default lg breakpoint, which the classes below use, so the
  // sidebar appears just when the layout turns into a row.
  const isWide = useIsAtLeast(1024)
  // Sits on the content inside the scrolling column, not on the column that has the overflow.
  const page = useRef<HTMLDivElement>(null)
  useColumnScrollMemory(page)
  // The rest object is new at every render, so the dependencies name its two arrays. The memo
  // holds only while the caller passes the same arrays again.
  const shown = useMemo(
    () => ({
      sections: lists.sections.map((section) => localizeWikiSection(language, section)),
      articles: lists.articles.map((article) => localizeWikiArticle(language, article)),
    }),
    [lists.sections, lists.articles, language],
  )
  return (
    <div lang={language} className="flex min-h-0 grow flex-col lg:flex-row lg:gap-8">
      {isWide ? (
        <aside className="w-72 shrink-0 overflow-y-auto overscroll-contain p-1 pb-6">
          <WikiSidebar {...shown} />
        </aside>
      ) : (
        <BrowseBar {...shown} />
      )}
      <div className="min-w-0 grow lg:overflow-y-auto lg:[scrollbar-gutter:stable]">
        <div ref={page}>{children}</div>
      </div>
    </div>
  )
}

type Lists = Omit<WikiShellProps, 'children'>

/**
 * Below the md width the bar is fixed and takes no room in the page, so the empty h-14 block after
 * it keeps the content from starting underneath. From md up the bar is part of the flow and the
 * block is hidden. The drawer is mounted only while it is open.
 */
function BrowseBar(lists: Lists) {
  const copy = useStudioCopy()
  const path = usePathname()
  const [isOpen, setOpen] = useStateOf(path, false)
  const slug = currentWikiSlug(path)
  // Names the place for the button's accessible label. The home address has no slug and is checked
  // first. An article is looked up by slug, and one that isn't in the list, for instance because
  // the person's lists leave it out, falls back to the general text.
  const current =
    path === '/studio/wiki'
      ? copy('Wiki Home')
      : (lists.articles.find((article) => article.slug === slug)?.title ?? copy('Browse wiki'))
  return (
    <>
      {/* It moves with the header, which hides while somebody reads on. */}
      <div
        className={cn(
          'z-30 flex items-start gap-2 bg-page py-2 max-md:fixed max-md:inset-x-0 max-md:px-3',
          'max-md:top-[max(0px,var(--page-top)-0.25rem)] max-md:transition-[top] max-md:duration-200 motion-reduce:transition-none',
        )}
      >
        <StudioButton
          aria-haspopup="dialog"
          aria-label={copy('Browse wiki sections. Current: {0}', current)}
          onClick={() => setOpen(() => true)}
          className="h-8"
        >
          <Menu aria-hidden />
          {copy('Browse')}
        </StudioButton>
        <WikiSearch
          compact
          resultsFloat
          articles={lists.articles}
          resultLimit={5}
          inputId="wiki-mobile-search"
          className="min-w-0 grow"
        />
      </div>
      <div className="h-14 shrink-0 md:hidden" />
      {isOpen && <NavigationDrawer {...lists} onClose={() => setOpen(() => false)} />}
    </>
  )
}

/**
 * A panel at the bottom of the window, over a backdrop. The button that fills the backdrop closes
 * it on a press outside; it is left out of the tab order because the header has a close button for
 * the keyboard. The panel is positioned and comes later, so it lies above that button. Chosen
 * links call onClose as well, which closes the drawer even when the link leads to the page already
 * open.
 */
function NavigationDrawer({ onClose, ...lists }: Lists & { onClose: () => void }) {
  const copy = useStudioCopy()
  // True from the start, since this component exists only while the drawer is open. The returned
  // props belong on the backdrop and the panel, and titleId on the heading.
  const { dialog, backdrop, titleId } = useModalSurface(true, onClose, { closeOnEscape: false })
  return (
    <Portal>
      <div {...backdrop} className={cn('fixed inset-0 flex items-end bg-black/60', menuZIndex.overlay)}>
        <button
          type="button"
          tabIndex={-1}
          aria-label={copy('Close wiki navigation')}
          onClick={onClose}
          className="absolute inset-0 cursor-default"
        />
        <div
          {...dialog}
          className="relative flex max-h-[85dvh] w-full flex-col rounded-t-sheet bg-surface-1 text-ink shadow-floating outline-none"
        >
          <header className="flex items-center justify-between gap-4 border-b border-hairline px-5 py-3">
            <div>
              <h2 id={titleId} className="text-ui-15">
                {copy('Wiki navigation')}
              </h2>
              <p className="text-ui-12 text-ink-2">{copy('Jump to any article')}</p>
            </div>
            <StudioButton variant="ghost" iconOnly aria-label={copy('Close')} onClick={onClose}>
              <X aria-hidden />
            </StudioButton>
          </header>
          <div className="min-h-0 overflow-y-auto overscroll-contain p-4 pb-[max(1rem,env(safe-area-inset-bottom))]">
            <WikiSidebar variant="drawer" onNavigate={onClose} {...lists} />
          </div>
        </div>
      </div>
    </Portal>
  )
}
