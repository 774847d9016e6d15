import type { ChapterPage } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { PageThumbnail } from './page-thumbnail'

interface PageStripProps {
  pages: readonly ChapterPage[]
  /** How many are shown; the others are counted. */
  most?: number
  /** How high the pages are. */
  pageClassName?: string
  className?: string
}

/** The first pages of a chapter side by side. */
export function PageStrip({ pages, most = 8, pageClassName = 'h-16', className }: PageStripProps) {
  if (pages.length === 0) return null
  const inOrder = pages.toSorted((one, other) => one.order - other.order)
  return (
    <div aria-hidden className={cn('flex flex-wrap items-center gap-2', className)}>
      {inOrder.slice(0, most).map((page) => (
        <PageThumbnail
          key={page.id}
          page={page}
          className={cn('rounded-[3px] ring-1 ring-hairline', pageClassName)}
        />
      ))}
      {pages.length > most && (
        <span className="text-ui-12 text-ink-2 tabular-nums">+{pages.length - most}</span>
      )}
    </div>
  )
}
