/*
 * Shows a whole book in one scrolling column, and reports the page at which the reader comes to
 * rest. The mode picks one of two columns, which both place their pages in the same scroller. Each
 * page carries its place in the book as a data attribute: a new column looks up the remembered
 * page by it, and after scrolling the page in sight is read back from it. The remembered page
 * outlives a change of mode.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import {
  coverFirst,
  type groupChapterPages,
  pairReaderItems,
  readerChapterTitle,
  type ReaderItem,
  type ReaderMode,
} from '@/frontend/lib/books/reading/reader-units'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ScrolledPage } from './scrolled-page'

interface ReaderScrollViewProps {
  readerMode: ReaderMode
  /**
   * Used by the chapter layout only. Its chapters must be the very objects that the items refer
   * to.
   */
  chapters: ReturnType<typeof groupChapterPages>
  items: readonly ReaderItem[]
  /** Where the view begins, as the page's place in the book. */
  openPage: number
  /** Receives the page at which scrolling has come to rest. */
  onRead: (page: number) => void
}

/** The whole book below each other, chapter by chapter or as spreads. */
export function ReaderScrollView({ readerMode, chapters, items, openPage, onRead }: ReaderScrollViewProps) {
  const copy = useStudioCopy()
  // State and not a ref, because the pages can only watch for their turn once they have been drawn
  // again with the element.
  const [scroller, setScroller] = useState<HTMLElement | null>(null)
  // A ref, so that scrolling draws nothing again and showPage reads the latest value although it
  // never changes. A later openPage has no effect while this view stays mounted.
  const page = useRef(openPage)
  /** Where the view has gone to by itself. Until somebody scrolls, the page that was opened counts. */
  const openedAt = useRef<number>(undefined)
  // The keys that scroll work at once.
  useEffect(() => scroller?.focus({ preventScroll: true }), [scroller])
  // The other layout begins at the same page.
  const showPage = useCallback((column: HTMLElement | null) => {
    // Pages not yet drawn already take up their full height, so the place is right at once. Page 0
    // is not scrolled to.
    if (page.current > 0) column?.querySelector(`[data-page="${page.current}"]`)?.scrollIntoView()
    // Read back after scrolling, since the browser may stop short at the end of the column. The
    // parent is the scroller, whose state is still null at the first showing: React attaches the
    // refs of children first.
    openedAt.current = column?.parentElement?.scrollTop
  }, [])
  const tellPage = () => {
    // Coming to rest where the view went by itself is no reading. After the first real move the
    // mark is cleared, so a return to that same spot is reported too.
    if (!scroller || scroller.scrollTop === openedAt.current) return
    openedAt.current = undefined
    const read = pageInSight(scroller)
    // With no page reaching below the middle, the last known one stays.
    if (read === undefined) return
    page.current = read
    onRead(read)
  }
  return (
    <section
      ref={setScroller}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={0}
      aria-label={copy('All pages')}
      onScrollEnd={tellPage}
      className="h-full overflow-y-auto px-2 outline-none"
    >
      {readerMode === 'page' ? (
        <ChapterColumn chapters={chapters} items={items} scroller={scroller} onShow={showPage} />
      ) : (
        <SpreadColumn items={items} scroller={scroller} onShow={showPage} />
      )}
    </section>
  )
}

/** The first page that still reaches into the middle. */
function pageInSight(scroller: Element): number | undefined {
  const { top, height } = scroller.getBoundingClientRect()
  // Found in the order of the document. With the scroller's top at 100 and a height of 800, the
  // middle is at 500: of pages that end at 80, 480 and 1300, the third is taken. Of two equally
  // tall pages side by side, it is the left one.
  const seen = [...scroller.querySelectorAll<HTMLElement>('[data-page]')].find(
    (page) => page.getBoundingClientRect().bottom > top + height / 2,
  )
  // Counted from 0. When nothing was found, undefined is passed on rather than turned into NaN.
  return seen && Number(seen.dataset.page)
}

type Column<Shown extends keyof ReaderScrollViewProps> = Pick<ReaderScrollViewProps, Shown> & {
  scroller: Element | null
  /**
   * Used as a ref, so it also receives null when the column goes. It must stay the same function:
   * React would call a new one again after drawing, and the view would jump back.
   */
  onShow: (column: HTMLElement | null) => void
}

/**
 * Items are matched to chapters by identity. A chapter that is an equal copy would show its
 * heading without any pages.
 */
function ChapterColumn({ chapters, items, scroller, onShow }: Column<'chapters' | 'items'>) {
  const copy = useStudioCopy()
  return (
    <div ref={onShow} className="mx-auto flex max-w-[900px] flex-col gap-12 py-8">
      {chapters.map(({ chapter }) => (
        <section key={chapter.id} className="flex flex-col gap-6">
          <header>
            <h2 className="text-ui-18">{readerChapterTitle(chapter, copy)}</h2>
            {chapter.description && (
              <p className="mt-1 line-clamp-2 text-ui-13 text-ink-2">{chapter.description}</p>
            )}
          </header>
          {items
            .filter((item) => item.chapter === chapter)
            .map((item) => (
              <ScrolledPage key={item.readerPageIndex} item={item} scroller={scroller} />
            ))}
        </section>
      ))}
    </div>
  )
}

/**
 * The cover stands alone above the pairs. Captions count from 1 by place in the book: items 3 and
 * 4 read 4-5, and a left page without a partner reads 4, beside a blank of its own proportions.
 */
function SpreadColumn({ items, scroller, onShow }: Column<'items'>) {
  const copy = useStudioCopy()
  const ordered = coverFirst(items)
  // Undefined for a book without items; the cover is then left out.
  const [cover] = ordered
  return (
    <div ref={onShow} className="mx-auto flex max-w-[1280px] flex-col gap-12 py-8">
      {cover && (
        <figure className="mx-auto w-full max-w-[620px]">
          <Caption title={copy('Cover')} detail={readerChapterTitle(cover.chapter, copy)} />
          <ScrolledPage item={cover} scroller={scroller} />
        </figure>
      )}
      {pairReaderItems(ordered).map(([left, right], index) => (
        <figure key={left.readerPageIndex}>
          <Caption
            title={copy('Spread {0}', index + 1)}
            detail={[left, right].flatMap((item) => (item ? [item.readerPageIndex + 1] : [])).join('-')}
          />
          <div className="grid gap-1.5 sm:grid-cols-2">
            <ScrolledPage item={left} scroller={scroller} />
            {right ? (
              <ScrolledPage item={right} scroller={scroller} />
            ) : (
              <div
                aria-hidden
                className="bg-ink/4 max-sm:hidden"
                style={{ aspectRatio: left.page.widthPx / left.page.heightPx }}
              />
            )}
          </div>
        </figure>
      ))}
    </div>
  )
}

function Caption({ title, detail }: { title: string; detail: string }) {
  return (
    <figcaption className="mb-2 flex items-baseline justify-between gap-3 text-ui-12 text-ink-2">
      <span className="font-medium text-ink">{title}</span>
      <span className="truncate tabular-nums">{detail}</span>
    </figcaption>
  )
}
