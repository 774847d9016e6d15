import { BookOpen } from 'lucide-react'
import { PageThumbnail } from '@/frontend/components/books/pages/page-thumbnail'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** Width to height of a poster card. */
const posterRatio = 2 / 3

interface PagePosterProps {
  page?: ChapterPage
  /** Says that there is no page. */
  emptyLabel?: string
}

/** A page as the picture of a poster card, whatever its format. */
export function PagePoster({ page, emptyLabel }: PagePosterProps) {
  return (
    <div className="relative grid aspect-2/3 place-items-center overflow-hidden rounded-surface bg-surface-2 after:pointer-events-none after:absolute after:inset-0 after:rounded-surface after:inset-ring after:inset-ring-hairline">
      {page ? (
        <PageThumbnail
          page={page}
          className={page.widthPx / page.heightPx >= posterRatio ? 'w-full' : 'h-full'}
        />
      ) : (
        <span
          data-media-status="empty"
          className="flex flex-col items-center gap-2 p-3 text-center text-ui-12 text-ink-2"
        >
          <BookOpen aria-hidden className="size-6" />
          {emptyLabel}
        </span>
      )}
    </div>
  )
}
