import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { CardTypeMark } from './card-type-mark'
import { PosterCard, type PosterCardProps } from './poster-card'

/** A book's cover with the way back to its writing. */
export function BookCard({
  coverUrl,
  continueHref,
  continueLabel = text('Continue writing'),
  ...card
}: Pick<PosterCardProps, 'title' | 'descriptor' | 'context' | 'videoUrl' | 'focalPoint' | 'priority'> & {
  href: string
  coverUrl?: string | null
  continueHref?: string
  /** Shown as it is. */
  continueLabel?: string
}) {
  const copy = useStudioCopy()
  return (
    <div className="group/book">
      <PosterCard
        {...card}
        imageUrl={coverUrl}
        ratio={2 / 3}
        emptyLabel={copy('No cover yet')}
        emptyType="book"
        overlay={<CardTypeMark type="book" />}
      />
      {/* Its line is there before the chapters have said where the book goes on, so that nothing moves then. */}
      <div className="mt-1 h-4">
        {continueHref && (
          <Link
            href={continueHref}
            className="block w-fit rounded-control text-ui-12 font-medium text-ink transition-opacity duration-150 group-focus-within/book:opacity-100 group-hover/book:opacity-100 hover:underline motion-reduce:transition-none [@media(hover:hover)]:opacity-0"
          >
            {continueLabel} <span aria-hidden>→</span>
          </Link>
        )}
      </div>
    </div>
  )
}
