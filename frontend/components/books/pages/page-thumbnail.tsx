import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { ChapterPageCanvas } from './chapter-page-canvas'

interface PageThumbnailProps {
  page: ChapterPage
  /** Gives it a width or a height; the other one follows. */
  className?: string
}

/** A page as a small picture, drawn when it comes near the window. Who can't see it is told of the page elsewhere. */
export function PageThumbnail({ page, className }: PageThumbnailProps) {
  const { ref, isVisible } = useInViewOnce({ rootMargin: '400px' })
  return (
    <div
      ref={ref}
      aria-hidden
      className={cn('shrink-0 overflow-clip bg-white select-none [content-visibility:auto]', className)}
      style={{ aspectRatio: `${page.widthPx} / ${page.heightPx}` }}
    >
      {isVisible && <ChapterPageCanvas page={page} hidePlaceholderLabels isMiniature />}
    </div>
  )
}
