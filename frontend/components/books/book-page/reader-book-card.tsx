/*
 * Draws an edition of a book as one large link, with the cover on the left and the texts on the
 * right, and a skeleton to show before the card is there. Card and skeleton take their frame and
 * cover width from the same two class constants, so a change to either constant reaches both.
 */
import { ArrowUpRight } from 'lucide-react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { cardClass } from '@/frontend/components/ui/card'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'

interface ReaderBookCardProps {
  href: string
  title: string
  /** Which edition this is. */
  eyebrow: string
  /** How much there is to read. */
  detail: string
  /**
   * Without an address the frame is given its empty type and label to show for the missing cover.
   */
  coverUrl?: string
  /**
   * Null and undefined mean the same here: null is turned into undefined before it reaches the
   * frame.
   */
  focalPoint?: FocalPoint | null
  /** What the card does, for those who hear it. */
  label: string
  /** Leaves room for a button in the upper corner. */
  reserveActionSpace?: boolean
}

const bookClass = cn(cardClass, 'flex gap-4 p-3')
/**
 * The cover keeps its width when space is tight, and the texts beside it wrap or are cut instead.
 */
const coverClass = 'w-24 shrink-0 sm:w-28'

/** An edition of a book that can be opened in the reader. */
export function ReaderBookCard({
  href,
  title,
  eyebrow,
  detail,
  coverUrl,
  focalPoint,
  label,
  reserveActionSpace = false,
}: ReaderBookCardProps) {
  const copy = useStudioCopy()
  // The `aria-label` replaces the texts inside as the name of the link. With the label "Read" and
  // the title "Dawn" a screen reader says "Read: Dawn", so anything else that must be heard
  // belongs in `label`.
  return (
    <Link
      href={href}
      aria-label={`${label}: ${title}`}
      className={cn(
        bookClass,
        'group/reader h-full transition-colors duration-150 hover:border-ink/25 motion-reduce:transition-none',
      )}
    >
      <div className={coverClass}>
        <MediaFrame
          src={coverUrl}
          ratio={2 / 3}
          fit="cover"
          focalPoint={focalPoint ?? undefined}
          emptyType="book"
          emptyLabel={copy('Book cover')}
          className="rounded-control"
        />
      </div>
      <div className="flex min-w-0 grow flex-col py-1">
        <p className={cn('text-ui-12 wrap-anywhere text-ink-2', reserveActionSpace && 'pr-10')}>{eyebrow}</p>
        <h3 className="mt-1 line-clamp-2 text-ui-15 wrap-anywhere">{title}</h3>
        <p className="mt-1 text-ui-12 text-ink-2">{detail}</p>
        <p className="mt-auto flex items-center gap-1 pt-3 text-ui-13 font-medium">
          {copy('Open reader')}
          <ArrowUpRight
            aria-hidden
            className="size-4 transition-transform duration-150 group-hover/reader:translate-x-0.5 group-hover/reader:-translate-y-0.5 motion-reduce:transition-none"
          />
        </p>
      </div>
    </Link>
  )
}

/**
 * Hidden from screen readers, as its gray bars say nothing. The cover block has the ratio of 2 to
 * 3 that the real cover has.
 */
export function ReaderBookCardSkeleton() {
  return (
    <div aria-hidden className={bookClass}>
      <Skeleton className={cn('aspect-[2/3]', coverClass)} />
      <div className="flex grow flex-col gap-2 py-1">
        <Skeleton className="h-3 w-2/5" />
        <Skeleton className="h-5 w-4/5" />
        <Skeleton className="h-3 w-3/5" />
        <Skeleton className="mt-auto h-4 w-24" />
      </div>
    </div>
  )
}
