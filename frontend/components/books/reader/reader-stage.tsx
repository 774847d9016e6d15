/*
 * Lays out one unit of the book, a page or a spread, at a given scale, with a strip at either side
 * that turns the page. The strips and the pages share one grid cell and so lie over each other.
 * The layer of strips is sticky and as large as the window, so it stays put while the pages
 * scroll. It lets presses through, and only the strips themselves take them.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/books/pages/chapter-page-canvas'
import {
  type ReaderItem,
  type ReaderUnit,
  readerChapterTitle,
  readerUnitChapter,
  readerUnitItems,
  spreadGap,
} from '@/frontend/lib/books/reading/reader-units'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ReaderStageProps {
  unit: ReaderUnit
  /** The unit's number, from 1. */
  number: number
  /**
   * Only read out in the label, together with number; isFirst and isLast decide whether a strip
   * can be pressed.
   */
  count: number
  /** Pixels of the screen for each pixel of the page. */
  scale: number
  /** A closed one waits unseen for its turn. */
  isOpen: boolean
  /**
   * Disables the strip for going back, which then also lets presses through to the page.
   */
  isFirst: boolean
  isLast: boolean
  previous: () => void
  next: () => void
}

/** The open page or spread. What is larger than the window scrolls beneath the strips that turn the page. */
export function ReaderStage({
  unit,
  number,
  count,
  scale,
  isOpen,
  isFirst,
  isLast,
  previous,
  next,
}: ReaderStageProps) {
  const copy = useStudioCopy()
  // Whole pixels, and at least one: a page 1001 wide at a scale of 0.5 gets 501, and at a scale of
  // 0 it still gets 1. A missing right page is given the width of the left one, so that a spread
  // keeps its shape.
  const widthOf = ({ page }: ReaderItem) => Math.max(1, Math.round(page.widthPx * scale))
  const items = readerUnitItems(unit)
  // A closed unit is made invisible and not removed, so its pages stay mounted and laid out, yet
  // can't be pressed or focused.
  return (
    <section
      aria-label={copy(
        '{0}, page {1} of {2}',
        readerChapterTitle(readerUnitChapter(unit), copy),
        number,
        count,
      )}
      className={cn(
        'absolute inset-0 grid @container-size overflow-auto *:[grid-area:1/1]',
        !isOpen && 'invisible',
      )}
    >
      <div className="pointer-events-none sticky top-0 left-0 z-1 flex h-[100cqh] w-[100cqw] justify-between">
        <TurnStrip label={copy('Previous page')} disabled={isFirst} onClick={previous}>
          <ChevronLeft aria-hidden />
        </TurnStrip>
        <TurnStrip label={copy('Next page')} disabled={isLast} onClick={next} className="justify-end">
          <ChevronRight aria-hidden />
        </TurnStrip>
      </div>
      <div
        // A little less than a fitting page leaves free, so that its rounded size never needs to scroll.
        className="m-auto flex items-start p-7.5 max-sm:flex-col"
        style={{ gap: Math.round(spreadGap * scale) }}
      >
        {items.map((item) => (
          <div key={item.readerPageIndex} className="shadow-raised" style={{ width: widthOf(item) }}>
            <ChapterPageCanvas page={item.page} />
          </div>
        ))}
        {unit.kind === 'spread' && !unit.right && (
          <div
            aria-hidden
            className="bg-ink/4 max-sm:hidden"
            style={{
              width: widthOf(unit.left),
              aspectRatio: unit.left.page.widthPx / unit.left.page.heightPx,
            }}
          />
        )}
      </div>
    </section>
  )
}

interface TurnStripProps {
  label: string
  disabled: boolean
  onClick: () => void
  className?: string
  children: ReactNode
}

/**
 * Switches pointer events on again for itself, as the layer around it has them off. The round sign
 * appears only under a pointer, and not while the strip is disabled.
 */
function TurnStrip({ label, disabled, onClick, className, children }: TurnStripProps) {
  return (
    <button
      type="button"
      // The bar below offers the same.
      tabIndex={-1}
      aria-label={label}
      disabled={disabled}
      onClick={onClick}
      className={cn(
        'group pointer-events-auto flex w-[18%] max-w-40 items-center px-3 disabled:pointer-events-none',
        className,
      )}
    >
      <span className="grid size-11 place-items-center rounded-full bg-glass text-white opacity-0 backdrop-blur-md transition-opacity duration-150 group-not-disabled:group-hover:opacity-100 motion-reduce:transition-none [&_svg]:size-5">
        {children}
      </span>
    </button>
  )
}
